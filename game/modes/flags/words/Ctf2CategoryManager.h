#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/modes/flags/keyboard/IValdorKeyboardListener.h"
#include "game/session/Words.h"

#include <string>
#include <vector>

namespace Kwex::Valdor {

class Ctf2AnalyticsManager;
class Ctf2CategoryCardController;
class Ctf2CategoryOverlayController;
class Ctf2PlayerManager;
class IOrbisSyncSystem;
class IServerOutputSystem;
class KeyboardManager;

/// Runs the local player's answering: from the confirmed capture to the right word, the discard or the round's end. The server
/// judges; here the player is only warned of a wrong first letter.
class Ctf2CategoryManager final : public Component, public IValdorKeyboardListener {
public:
    static void Describe(TypeBuilder<Ctf2CategoryManager>& type);

    /// After the keyboard's and the hints'.
    void Init(const Ref<IOrbisSyncSystem>& syncSystem);
    void Sync(
        const Entity& localPlayer, const std::vector<std::string>& names, const std::vector<std::uint8_t>& remainingAnswers);

    void Open(const std::string& letter);
    void Close();
    void ShowWrongLetter();

    void OnCharacterPressed(const std::string& character) override;
    void OnSpacePressed() override;
    void OnBackspacePressed() override;
    void OnEnterPressed() override;

    bool IsOpen = false;
    ObjectRef<Ctf2CategoryOverlayController> CategoryOverlay;
    Event<> OnOpenCategory;
    Event<> OnCloseCategory;

private:
    /// Play may begin only after the screen has opened, for one who has joined anew.
    void OnUpdate() override;
    static void TakeControls();
    const std::string& Letter() const;
    /// None behind the grid, where the player wouldn't see what the keys do.
    Ctf2CategoryCardController* CardForKeys() const;
    void ShowVerdict(bool isCorrect);
    void Discard();
    /// More are open than before: the server has begun them anew.
    void CheckResetCategories(int count);
    void ResetCategoriesIfDue();

    bool EnableResetCategoriesAnswers = false;
    ObjectRef<Ctf2PlayerManager> PlayerManager;
    ObjectRef<Valdor::KeyboardManager> KeyboardManager;
    ObjectRef<Ctf2AnalyticsManager> AnalyticsManager;
    Ref<IServerOutputSystem> Output;
    ObjectRef<Ctf2CategoryCardController> LastSentCard; // the player may turn to another before the verdict
    std::string LastSentAnswer;
    int CategoriesUnanswered = -1;
    bool MustResetCategories = false; // at the next opening or close
};

} // namespace Kwex::Valdor
