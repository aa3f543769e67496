/*
 * Declares a component with one method per message, so callers don't need to know the text keys.
 * The popup messages share ShowPopup, which also takes a key directly.
 */
#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/services/texts/TextKey.h"

namespace Kwex::Valdor {

class TooltipController;

/// Explains why the party's mode can't be changed, or has changed.
class MatchModeMessageController final : public Component {
public:
    static void Describe(TypeBuilder<MatchModeMessageController>& type);

    void ShowNotAllowedChangeMatchMode();
    void ShowLockedTooltip();
    void ShowHostChangeMatchMode() const { ShowPopup(TextKey::game_mode_change_feedback); }
    void ShowInvalidMatchMode() const { ShowPopup(TextKey::game_mode_invalid_feedback); }
    void ShowPopup(TextKey key) const;

private:
    // The type is qualified because the field has the same name and would otherwise hide it.
    ObjectRef<Valdor::TooltipController> TooltipController;
};

} // namespace Kwex::Valdor
