#pragma once

// Stands above items, and tells whether fingers reach them.
class ITouchGate {
public:
    virtual ~ITouchGate() = default;
    virtual bool IsOpenToTouches() const = 0;
};
