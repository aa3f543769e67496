#pragma once

namespace Kwex::Valdor {

/// A component that shows something to developers while the screen's debug switch is on.
class IScreenDebugListener {
public:
    virtual ~IScreenDebugListener() = default;
    virtual void OnScreenDebugUpdated(bool isEnabled) = 0;
};

/// The same for the labels and markers on pawns.
class IPawnDebugListener {
public:
    virtual ~IPawnDebugListener() = default;
    virtual void OnPawnDebugUpdated(bool isEnabled) = 0;
};

} // namespace Kwex::Valdor
