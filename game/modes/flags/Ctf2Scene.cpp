/*
 * Brings a letter-flag match to life once the common multiplayer loading is done: it hands the
 * match's services, session and sync system to managers that can't work before their Init. Both
 * game types share this wiring through the base scene, and one adds its grass on top. The static
 * rows tie each session type to its scene data. Developers' score buttons are wired by a separate
 * call and send their points through the same sync system.
 */
#include "game/modes/flags/Ctf2Scene.h"

#include "engine/assets/Scenes.h"
#include "engine/objects/SceneObject.h"
#include "framework/application/Lookups.h"
#include "framework/locale/LocaleService.h"
#include "game/domain/config/Config.h"
#include "game/domain/match/SessionType.h"
#include "game/match/GameSceneFactory.h"
#include "game/modes/flags/Ctf2AnalyticsManager.h"
#include "game/modes/flags/Ctf2OnboardingManager.h"
#include "game/modes/flags/DebugScoreButtonController.h"
#include "game/modes/flags/field/Ctf2FlagManager.h"
#include "game/modes/flags/field/Ctf2GrassManager.h"
#include "game/modes/flags/field/Ctf2TeamBaseManager.h"
#include "game/modes/flags/keyboard/ValdorKeyboardController.h"
#include "game/modes/flags/words/Ctf2CategoryManager.h"
#include "game/services/config/IConfigService.h"
#include "game/services/texts/ITextService.h"
#include "game/session/GameSession.h"
#include "game/session/components/CommandType.h"
#include "game/session/output/ServerOutputSystem.h"
#include "game/session/systems/SyncSystems.h"

namespace Kwex::Valdor {

static const GameSceneFactory::Row<Ctf2SceneData> Ctf2Row{SessionType::Ctf2};
static const GameSceneFactory::Row<CtfsSceneData> CtfsRow{SessionType::Ctfs};

void BaseFlagsScene::Describe(TypeBuilder<BaseFlagsScene>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctf2.BaseFlagsScene");
    type.Base<BaseMultiplayerGameScene>();
}

// Inactive buttons are wired too, so one that is shown later already works. The sync system is
// read at each press, not now, and the lambda holds a bare pointer to this scene, so the scene
// must outlive the buttons' use.
void BaseFlagsScene::InitDebugScoreButtons()
{
    const auto sendScore = [this](std::uint32_t serverId) {
        OrbisSyncSystem->GetSystem<ServerOutputSystem>()->SendCommand(CommandType::Score, serverId);
    };
    for (const ObjectRef<DebugScoreButtonController>& button :
        Scenes::Current().FindAll<DebugScoreButtonController>(Inactive::Include))
        button->Init(sendScore);
}

// Everything below the await relies on the base load having finished. A manager added to this mode
// that needs the session or the server belongs in this list.
Task<> BaseFlagsScene::GameDidLoad()
{
    co_await BaseMultiplayerGameScene::GameDidLoad();
    const SceneObject& managers = GameManager->Owner();
    managers.Find<KeyboardManager>()->Init(*GetService<ITextService>(), *GetService<ILocaleService>());
    managers.Find<Ctf2FlagManager>()->Init(OrbisSyncSystem);
    managers.Find<Ctf2TeamBaseManager>()->Init(OrbisSyncSystem);
    managers.Find<Ctf2AnalyticsManager>()->Init(GameSession, OrbisSyncSystem);
    managers.Find<Ctf2OnboardingManager>()->Init(GetService<IConfigService>()->Config()->Ctf);
    managers.Find<Ctf2CategoryManager>()->Init(OrbisSyncSystem);
}

void Ctf2Scene::Describe(TypeBuilder<Ctf2Scene>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctf2.Ctf2Scene");
    type.Base<BaseFlagsScene>();
}
LIST_TYPE(Ctf2Scene);

// The grass patches come from the loaded environment, not from the managers' object, so this
// follows the awaited base load.
Task<> Ctf2Scene::GameDidLoad()
{
    co_await BaseFlagsScene::GameDidLoad();
    GameManager->Owner().Find<Ctf2GrassManager>()->Init(EnvironmentLoaded->FindAllBelow<Ctf2GrassController>());
}

void CtfsScene::Describe(TypeBuilder<CtfsScene>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctfs.CtfsScene");
    type.Base<BaseFlagsScene>();
}
LIST_TYPE(CtfsScene);

} // namespace Kwex::Valdor
