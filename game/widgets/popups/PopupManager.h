#pragma once
#include "engine/objects/Component.h"
#include "game/services/texts/TextKey.h"
#include "game/widgets/popups/Popups.h"

#include <deque>

namespace Kwex::Valdor {

class BasePopup;
class PopupController;

/// Shows popups one at a time, in the order in which they became ready. A persistent object.
class PopupManager final : public Component {
public:
    static void Describe(TypeBuilder<PopupManager>& type);

    void Show(Ref<BasePopup> popup) { Admit(std::move(popup)).Forget(); }
    void ShowText(TextKey message) { Show(MakeRef<TextPopup>(message)); }
    /// For what the player hears at each tap: not again while it still shows or waits, or else it would go on long after.
    void ShowTextOnce(TextKey message);
    void TryHideCurrentIfShowing();

    /// The first is on the screen.
    const std::deque<Ref<BasePopup>>& Queue() const { return Messages; }

private:
    void OnCreated() override;
    Task<> Admit(Ref<BasePopup> popup);
    void ShowFirst();

    ObjectRef<Valdor::PopupController> PopupController;
    std::deque<Ref<BasePopup>> Messages;
};

} // namespace Kwex::Valdor
