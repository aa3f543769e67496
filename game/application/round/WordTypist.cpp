/*
 * Plays the word part of the flag rounds by tapping the controls on the screen. Init starts Play
 * only where the scene has a Ctf2CategoryManager. While the answers are open, Play asks the
 * backend for a hint, taps the card that it names and has TypeWord press the letters and then the
 * action key.
 */
#include "game/application/round/WordTypist.h"

#include "engine/assets/Scenes.h"
#include "engine/base/Text.h"
#include "engine/input/Hand.h"
#include "engine/objects/SceneObject.h"
#include "framework/keyboard/KeyboardController.h"
#include "framework/keyboard/KeyboardLayouts.h"
#include "game/modes/flags/words/Ctf2CategoryManager.h"
#include "game/modes/flags/words/Ctf2CategoryOverlayController.h"
#include "game/modes/flags/words/Ctf2CategorySelectionGridController.h"
#include "game/modes/flags/words/parts/OverlayPanels.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

static constexpr double SecondsToThink = 1;
static constexpr double SecondsPerKey = 0.25;

/// The round may end at any time.
static Task<> TapIfReachable(const SceneObject& object)
{
    // A target out of reach is passed over, and the routine goes on with its next step.
    return Hand::CanTap(object) ? Hand::TapAt(Hand::PointOf(object)) : CompletedTask();
}

void WordTypist::Describe(TypeBuilder<WordTypist>& type)
{
    type.Name("Kwex.Valdor.Application.WordTypist");
    type.Base<Component>();
}
LIST_TYPE(WordTypist);

void WordTypist::Init(BackendControl backend, const std::string& playerId)
{
    if (const auto answers = Scenes::Current().Find<Ctf2CategoryManager>())
        StartRoutine(Play(answers, std::move(backend), playerId));
}

// Takes its parameters by value, since the routine outlives the call to Init, and references would
// dangle after the first wait.
Routine WordTypist::Play(ObjectRef<Ctf2CategoryManager> answers, BackendControl backend, std::string playerId)
{
    const ObjectRef<Ctf2CategoryOverlayController> overlay = answers->CategoryOverlay;
    for (;;) {
        // Stands at the top so that each continue below comes through it; otherwise closed answers
        // would be polled without a pause.
        co_await Seconds(SecondsToThink);
        if (!answers->IsOpen)
            continue;
        const std::string hint = backend.Ask("flag-word " + playerId); // the category's number, and the word
        const std::size_t gap = hint.find(' ');
        if (gap == hint.npos)
            continue;
        // Goes back to all the categories and then asks for a new hint, as the one in hand may be
        // out of date.
        if (overlay->IsTyping()) { // a teammate was quicker with the last one
            co_await TapIfReachable(overlay->AllCategoriesController->Owner());
            continue;
        }
        // The hint "2 apple" picks the card at index 2, counted from 0, and leaves "apple" to be
        // typed. A number beyond the cards throws.
        const auto card
            = overlay->CategorySelectionGrid->SelectionCards.at(ParseNumber<std::size_t>(hint.substr(0, gap)).value());
        co_await TapIfReachable(card->Owner());
        co_await Seconds(SecondsToThink);
        co_await TypeWord(hint.substr(gap + 1));
    }
}

Routine WordTypist::TypeWord(std::string word)
{
    const ObjectRef<KeyboardController> keyboard = Scenes::Current().Find<KeyboardController>();
    for (const char letter : word) {
        // A letter without a key is left out, but still takes its quarter of a second.
        if (const auto key = keyboard->FindKey({&letter, 1}))
            co_await TapIfReachable(key->Owner());
        co_await Seconds(SecondsPerKey);
    }
    co_await TapIfReachable(keyboard->FindKey(KeyboardLayouts::ACTION)->Owner());
}

} // namespace Kwex::Valdor
