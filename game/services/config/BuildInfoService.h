/*
 * Copies the build date and commit hash out of the settings once, at construction, and serves the
 * same two values for as long as the service lives.
 */
#pragma once
#include "framework/settings/Settings.h"
#include "game/services/GameService.h"

namespace Kwex::Valdor {

class IBuildInfoService : public virtual Tamber::IService {
public:
    virtual DateTime BuildDate() const = 0;
    virtual const std::string& CommitHash() const = 0;
};

class BuildInfoService final : public GameService, public IBuildInfoService {
public:
    BuildInfoService(const Tamber::ServiceUtils& utils, const Tamber::IBuildInfoSettings& settings)
        : GameService(utils), Date(settings.BuildDate), Commit(settings.GitHash)
    {
    }

    DateTime BuildDate() const override { return Date; }
    // The reference points into this service, so it must not be kept longer than the service
    // itself.
    const std::string& CommitHash() const override { return Commit; }

private:
    const DateTime Date;
    const std::string Commit;
};

} // namespace Kwex::Valdor
