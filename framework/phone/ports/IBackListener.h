#pragma once

namespace Kwex::Tamber {

/// Answers the back key while it lies topmost of those on the BackManager's list.
class IBackListener {
public:
    virtual ~IBackListener() = default;
    virtual void OnBackClick() = 0;
};

} // namespace Kwex::Tamber
