#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

// Both report each bot that this client takes over. A mode has one or the other.
namespace Kwex::Valdor {

class BaseBotManager;
class IOrbisSyncSystem;
class IValdorAnalyticsService;

/// Needs only to stand on the object of the bot manager.
class BotAnalyticsManager final : public Component {
public:
    static void Describe(TypeBuilder<BotAnalyticsManager>& type);

private:
    void OnCreated() override;
};

/// For a mode that has more to report.
class BaseAnalyticsManager : public Component {
public:
    static void Describe(TypeBuilder<BaseAnalyticsManager>& type);

    virtual void Init(Ref<IOrbisSyncSystem> orbisSyncSystem);

    ObjectRef<BaseBotManager> BotManager;

protected:
    /// After Init, and for one that stands on the object of the player manager.
    void ReportMedalAtVerdict();

    Ref<IValdorAnalyticsService> AnalyticsService;
    Ref<IOrbisSyncSystem> OrbisSyncSystem;
};

} // namespace Kwex::Valdor
