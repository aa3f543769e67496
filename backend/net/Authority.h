#pragma once

#include <filesystem>
#include <string>

namespace Kwex::Backend {

/// A certificate and its private key, both as PEM.
struct Credentials {
    std::string Certificate;
    std::string Key;
};

/// The certificate authority of one backend folder, made at the first start. Clients trust it by setting, so that
/// verification never has to be switched off.
class Authority {
public:
    explicit Authority(const std::filesystem::path& folder);

    const std::filesystem::path& CertificateFile() const { return File; }

    /// A fresh server certificate for an IPv4 address, and for "localhost".
    Credentials Issue(const std::string& host) const;

private:
    std::filesystem::path File;
    Credentials Root;
};

} // namespace Kwex::Backend
