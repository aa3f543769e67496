#pragma once
#include "engine/base/Guid.h"
#include "engine/base/Shared.h"
#include "framework/Tamber.h"

namespace Kwex::Tamber {

/// Any thread may use it.
class ICrypto {
public:
    virtual ~ICrypto() = default;
    virtual std::string Encrypt(std::string_view plainBytes) const = 0;

    /// Throws FormatError for what was not encrypted with this key.
    virtual std::string Decrypt(std::string_view cipherBytes) const = 0;
};

/// The cipher of the backend's answers: AES-128 in CBC mode with PKCS #7 padding. Key and initialisation vector both follow
/// from one Guid, in the way that the backend fixes; TLS is what keeps the exchange private.
class BaseCrypto : public Shared, public ICrypto {
public:
    explicit BaseCrypto(Guid key);

    std::string Encrypt(std::string_view plainBytes) const override;
    std::string Decrypt(std::string_view cipherBytes) const override;

private:
    std::string Transform(std::string_view bytes, bool encrypts) const;

    std::string InitVectorBytes;
    std::string CipherKey; // derived once: it takes 4,096 rounds
};

} // namespace Kwex::Tamber
