#pragma once
#include "engine/base/Shared.h"
#include "framework/Tamber.h"

#include <string>

namespace Kwex::Tamber {

/// Opens the share sheet.
class IShareNative {
public:
    virtual ~IShareNative() = default;
    virtual void ShareLink(const std::string& subject, const std::string& body) = 0;

    /// The receiving app must be able to read the address itself.
    virtual void ShareImage(const std::string& subject, const std::string& imageUri) = 0;
};

class ShareNative final : public Shared, public IShareNative {
public:
    void ShareLink(const std::string& subject, const std::string& body) override;
    void ShareImage(const std::string& subject, const std::string& imageUri) override;
};

} // namespace Kwex::Tamber
