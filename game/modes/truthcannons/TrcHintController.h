#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class PawnController;
class TextController;
class TrcHintView;

/// Puts a statement on the banner, and the verdict of the player whom the screen follows.
class TrcHintController final : public Component {
public:
    static void Describe(TypeBuilder<TrcHintController>& type);

    void ShowHint(const std::string& affirmation);
    void HideHint();

    /// Whether the screen follows that pawn.
    static bool IsAbout(const PawnController& pawn);

private:
    void OnStarted() override;
    void OnPlayerAnswered(bool gotRight, PawnController& pawn);

    ObjectRef<TrcHintView> View;
    ObjectRef<TextController> AffirmationText;
};

} // namespace Kwex::Valdor
