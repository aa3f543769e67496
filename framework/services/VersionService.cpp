/*
 * Keeps one version record for the session: loaded or newly made at its start, then queued for
 * storing once the boot has ended.
 */
#include "framework/services/VersionService.h"

#include "framework/settings/Settings.h"
#include "framework/storage/DatabaseManager.h"

namespace Kwex::Tamber {

void VersionService::SetCurrentSessionVersion()
{
    Ref<Tamber::Version> record = DatabaseManager->Load<Tamber::Version>();
    if (!record)
        record = MakeRef<Tamber::Version>();
    record->SetCurrentApplicationVersion(TamberSettings->Version);
    Record = std::move(record);
}

void VersionService::UpdateLastBootedVersion()
{
    // Dereferences Record, so SetCurrentSessionVersion must have run.
    Record->UpdateLastBootedVersion();
    DatabaseManager->StoreLater(Record);
}

} // namespace Kwex::Tamber
