/*
 * Reads stored builders back, either the full list or those with one trigger, as a thin layer over
 * the repository it inherits; it neither builds nor schedules notifications itself.
 */
#pragma once
#include "framework/phone/notifications/NotificationBuilder.h"
#include "framework/storage/Repository.h"

namespace Kwex::Tamber {

/// The builders whose notifications were scheduled, also in earlier runs.
class NotificationBuilderRepository final : public BaseRepository<NotificationBuilder> {
public:
    using BaseRepository::BaseRepository;

    std::vector<Ref<NotificationBuilder>> List() const { return Repository.ListAll(); }

    std::vector<Ref<NotificationBuilder>> ListByTrigger(NotificationTrigger trigger) const
    {
        // A trigger that no stored builder has matches nothing.
        return Repository.Where([trigger](const NotificationBuilder& builder) { return builder.Trigger == trigger; });
    }
};

} // namespace Kwex::Tamber
