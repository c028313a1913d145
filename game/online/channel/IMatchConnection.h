#pragma once

#include <optional>
#include <string>

// The way to the match server and back, for whatever protocol it speaks. It may work on other threads; these functions
// are called on the main one, and none of them waits.
class IMatchConnection {
public:
    virtual ~IMatchConnection() = default;

    virtual void Open() = 0;
    virtual void Close() = 0;
    virtual bool IsOpen() const = 0;
    virtual void Send(const std::string& packet) = 0;
    virtual std::optional<std::string> Receive() = 0;  // the next packet that has arrived
};
