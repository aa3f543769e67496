#pragma once

namespace Kwex::Valdor {

/// Hears of every screen and overlay, in no certain order with other listeners.
class ISceneListener {
public:
    virtual ~ISceneListener() = default;
    virtual void OnSceneAppeared() = 0;
    virtual void OnSceneDisappeared() = 0;
};

} // namespace Kwex::Valdor
