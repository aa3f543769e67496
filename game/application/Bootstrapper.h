/*
 * Fills in the hooks of BaseBootstrapper for this game, so that the framework's start-up can ask
 * it for types, plug-ins, services and the first scene. The templates are the prefabs it works
 * with, the debug ones in a group of their own. The three manager references are shared state:
 * RegisterServices in ServiceList.cpp hands them to services.
 */
#pragma once
#include "framework/application/BaseBootstrapper.h"
#include "game/Valdor.h"

namespace Kwex::Tamber {
class AddressablesManager;
class AppsFlyerManager;
class FirebaseManager;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

/// What this game is made of: its plug-ins, services (ServiceList.cpp), managers and persistent objects, each in the order in
/// which they are built.
class Bootstrapper final : public BaseBootstrapper {
public:
    static void Describe(TypeBuilder<Bootstrapper>& type);

private:
    const Type& ApplicationType() const override;
    const Type& DdolSceneType() const override;
    void Setup() override;
    Ref<ICrypto> GetCrypto() override;
    // Empty, as this game brings no migrations of its own.
    std::vector<Ref<IDatabaseMigration>> GetDatabaseMigrations() override { return {}; }
    PluginManagerMap GetPluginManagers() override;
    Ref<IBaseApplicationService> RegisterServices(const ServiceUtils& utils) override;
    void SetupConcreteManagers() override;
    void SetupPersistentObjects(BaseScene& ddolScene) override;
    Ref<ISceneData> GetFirstSceneData() override;
    std::vector<const Type*> GetServiceCodeEnumTypes() const override;

    void RegisterDebugServices(const ServiceUtils& utils);
    void RegisterDebugObjects(BaseScene& ddolScene);

    Template AudioManagerPrefab;
    Template PopupManagerPrefab;
    Template TopBarPrefab;
    Template OnboardingControllerPrefab;
    Template PartyManagerPrefab;
    Template FriendshipManagerPrefab;
    Template MatchFlowPrefab;
    Template TouchKeyboardPrefab;
    Template DebugScreenManagerPrefab;
    Template DebugPawnStateManagerPrefab;
    Template DebugGameInfoManagerPrefab;
    Template DebugRoundToolsPrefab;
    Template DebugToolsTabPrefab;

    // These have to be set before RegisterServices runs: it dereferences FirebaseManager and
    // passes the other two on to constructors.
    Ref<Tamber::AddressablesManager> AddressablesManager;
    Ref<Tamber::AppsFlyerManager> AppsFlyerManager;
    Ref<Tamber::FirebaseManager> FirebaseManager;
};

} // namespace Kwex::Valdor
