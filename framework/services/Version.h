#pragma once
#include "framework/storage/IRoot.h"
#include "framework/storage/Repository.h"

namespace Kwex::Tamber {

class IVersion {
public:
    virtual ~IVersion() = default;
    virtual const std::string& CurrentApplicationVersion() const = 0;

    /// This version, or a later one, has booted to the end before. Throws FormatError unless both are dotted numbers.
    virtual bool CanBePlayedOffline() const = 0;
    virtual bool FirstBoot() const = 0;
    virtual void UpdateLastBootedVersion() = 0;
    virtual void SetCurrentApplicationVersion(std::string versionNumber) = 0;
};

/// Which version of the program runs, and which one last booted to the end.
class Version final : public Shared, public IRoot, public IVersion {
public:
    static void Describe(TypeBuilder<Version>& type);

    Version() = default;
    explicit Version(std::string versionNumber) { SetCurrentApplicationVersion(std::move(versionNumber)); }

    Guid GetId() const override { return Id; }
    const std::string& CurrentApplicationVersion() const override { return Current; }
    bool CanBePlayedOffline() const override;
    bool FirstBoot() const override { return LastBootedVersion == NeverBooted; }
    void UpdateLastBootedVersion() override { LastBootedVersion = Current; }
    void SetCurrentApplicationVersion(std::string versionNumber) override;

private:
    static constexpr const char* NeverBooted = "0.0.0";

    Guid Id;             // always empty, so that there is one record
    std::string Current; // not stored
    std::string LastBootedVersion = NeverBooted;
};

using VersionRepository = SingleRepository<Version>;

} // namespace Kwex::Tamber
