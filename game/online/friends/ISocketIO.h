#pragma once

#include <functional>
#include <string>

#include "Value.h"

// A connection on which both sides send named events.
class ISocketIO {
public:
    using Handler = std::function<void(const std::string& payload)>;

    virtual ~ISocketIO() = default;
    virtual void On(const std::string& event, const Handler& handler) = 0;
    // The other side acknowledges each event.
    virtual void Emit(const std::string& event, const Value::List& arguments, const Handler& onAcknowledged) = 0;
};
