/*
 * Sets up a ContentChecker with the game's own rules: which type each group of JSON files is read
 * as, which files count as used without a search, and which checks run on finished objects or at
 * the close. Nothing is checked here; the rules are only stored in the checker's lists until it
 * runs. The order of the calls matters, because the table of kinds is assigned as a whole while
 * other rules append to it.
 */
#include "engine/animation/AnimatorMachine.h"
#include "engine/assets/Assets.h"
#include "engine/graphics/Material.h"
#include "engine/input/InputActions.h"
#include "engine/text/Font.h"
#include "framework/effects/layers/VoraFxMaterialsConfig.h"
#include "framework/keyboard/KeyboardTables.h"
#include "game/match/ObjectQualityConfigurer.h"
#include "game/modes/common/tutorial/VoraEventsSequencer.h"
#include "game/pawns/characters/GameModesAnimatorDefinition.h"
#include "game/pawns/looks/PawnVfxConfigManager.h"
#include "game/services/skins/SkinCollection.h"
#include "game/services/skins/SkinColorCollection.h"
#include "game/widgets/TextController.h"
#include "tools/content/CoinBoardRules.h"
#include "tools/content/ContentChecker.h"
#include "tools/content/DesignRules.h"
#include "tools/content/FlagRules.h"
#include "tools/content/MotionRules.h"
#include "tools/content/NameRules.h"
#include "tools/content/PlacementRules.h"
#include "tools/content/PuzzleRules.h"
#include "tools/content/ServerTimeRules.h"
#include "tools/content/SurvivalRules.h"

namespace Orbis {

void AddGameRules(ContentChecker& checker)
{
    checker.NoteUsed("backend/");            // which checks its folder at its own start
    checker.NoteUsed("templates/pictures/"); // the build takes one of each
    // An object may carry several of these components, so each is looked for on its own and an
    // absent one is passed over.
    checker.FinishedObjectRules.push_back([](SceneObject& object) {
        if (const auto text = object.Find<Kwex::Valdor::TextController>())
            text->ValidateTextKey();
        if (const auto script = object.Find<Kwex::Valdor::VoraEventsSequencer>())
            std::ranges::for_each(script->SequencerEvents, &Kwex::Valdor::VoraSequencerEvent::Check);
        if (const auto scenery = object.Find<Kwex::Valdor::ObjectQualityConfigurer>())
            scenery->Validate();
    });
    // The catalogue of effects is no scene object, so the rule above can't reach it; it is loaded
    // and validated once, at the close. Being constexpr, its name can be read in the inner lambda
    // without a capture.
    checker.ClosingRules.emplace_back([](ContentChecker& closing) {
        constexpr auto Catalogue = "pawns/Effects.json";
        closing.Attempt(Catalogue, [] { Assets::Current().Load<Kwex::Valdor::PawnVfxConfigManager>(Catalogue)->Validate(); });
    });
    AddFlagRules(checker);
    Kwex::Tamber::AddDesignRules(checker);
    // Assignment drops whatever the list held, so rules that append their own kinds, as
    // AddMotionRules does, must be added below. A row gives the start and the ending of a key, and
    // the function that returns its type. The skins rows go on into the file name, since one
    // folder holds three types.
    checker.Kinds = {
        {"scenes/", ".json", &TypeOf<SceneObject>},
        {"templates/", ".json", &TypeOf<SceneObject>},
        {"animators/", ".json", &TypeOf<AnimatorMachine>},
        {"materials/", ".json", &TypeOf<Material>},
        {"fonts/", ".json", &TypeOf<Font>},
        {"input/", ".json", &TypeOf<InputActions>},
        {"keyboard/", ".json", &TypeOf<Kwex::Tamber::KeyboardTables>},
        {"effects/", ".json", &TypeOf<Kwex::Tamber::VoraFxMaterialsConfig>},
        {"skins/Animators", ".json", &TypeOf<Kwex::Valdor::GameModesAnimatorDefinition>},
        {"skins/SkinCollection", ".json", &TypeOf<Kwex::Valdor::SkinCollection>},
        {"skins/SkinColorsCollection", ".json", &TypeOf<Kwex::Valdor::SkinColorCollection>},
    };
    AddMotionRules(checker);
    Kwex::Valdor::AddSurvivalRules(checker);
    AddPuzzleRules(checker);
    AddServerTimeRules(checker);
    AddCoinBoardRules(checker);
    AddNameRules(checker);
    AddPlacementRules(checker);
}

} // namespace Orbis
