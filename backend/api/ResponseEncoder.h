#pragma once

#include "backend/net/Http.h"

#include <array>

namespace Kwex::Backend {

struct Encoding {
    bool Gzip = false;
    bool Crypto = false;

    /// From "plain", "gzip", "crypto" or "both".
    static Encoding Named(std::string_view name);
};

/// Compresses, then encrypts, and says so in the header "vexo-response".
class ResponseEncoder {
public:
    /// The key is the GUID that the game has in its settings too.
    explicit ResponseEncoder(std::string_view key);

    void Encode(Response& response, Encoding encoding) const;

private:
    std::string Encrypt(std::string_view plain) const;

    std::string KeyText;
    std::array<unsigned char, 20> DerivedKey{};
};

} // namespace Kwex::Backend
