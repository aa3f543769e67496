#pragma once

namespace Kwex::Tamber {

/// Answers the back key while it is the newest on the BackManager's list.
class IBackListener {
public:
    virtual ~IBackListener() = default;
    virtual void OnBackClick() = 0;
};

} // namespace Kwex::Tamber
