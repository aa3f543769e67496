#pragma once
#include "framework/services/BaseService.h"
#include "framework/services/Version.h"

namespace Kwex::Tamber {

class IVersionService : public virtual IService {
public:
    /// Null until SetCurrentSessionVersion.
    virtual Ref<IVersion> Version() const = 0;

    /// Reads the record and notes the running version in it. Stores nothing.
    virtual void SetCurrentSessionVersion() = 0;

    /// Stores that this version has booted to the end.
    virtual void UpdateLastBootedVersion() = 0;
};

class VersionService final : public BaseService, public IVersionService, public virtual IBootable {
public:
    explicit VersionService(const ServiceUtils& utils) : BaseService(utils) {}

    Ref<IVersion> Version() const override { return Record; }
    void SetCurrentSessionVersion() override;
    void UpdateLastBootedVersion() override;

private:
    Ref<Tamber::Version> Record;
};

} // namespace Kwex::Tamber
