#pragma once
#include "engine/base/Guid.h"
#include "framework/services/IService.h"

namespace Kwex::Tamber {

/// What it takes to find an account again on another device. It has no text form, as the token is a secret.
struct KeychainData {
    Guid Token;
    std::string Country;
    std::string Language;
};

class IKeychainManager : public IPluginManager {
public:
    virtual void Write(const KeychainData& data) = 0;

    /// Nothing without a valid token.
    virtual std::optional<KeychainData> Read() const = 0;
    virtual void ClearAllData() = 0;
    virtual void ForceSynchronize() = 0;
};

class KeychainManager final : public Shared, public IKeychainManager {
public:
    bool Supported() const override;
    void Write(const KeychainData& data) override;
    std::optional<KeychainData> Read() const override;
    void ClearAllData() override;
    void ForceSynchronize() override;
};

} // namespace Kwex::Tamber
