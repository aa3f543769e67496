/*
 * Joins two buttons with a typed list: Init binds the callbacks and then fills the scroller. The
 * callbacks carry no argument, so the handler of the select button reads the choice through
 * GetSelectedItem.
 */
#pragma once
#include "engine/objects/Component.h"
#include "game/widgets/selection/SelectableScrollerController.h"

#include <functional>

namespace Kwex::Valdor {

class ButtonController;
class SelectableScrollerController;

/// A list to choose from, between a button that closes it and one that takes the choice.
class ItemSelectionController final : public Component {
public:
    using Action = std::function<void()>;

    static void Describe(TypeBuilder<ItemSelectionController>& type);

    template <class T>
    void Init(const std::vector<SelectableItem<T>>& items, const T& current, Action onClose, Action onSelect)
    {
        BindButtons(std::move(onClose), std::move(onSelect));
        SelectableScrollerController->Init(items, current);
    }

    // T has to be the type that Init was given, as the rows hold their items without a static
    // type. After an Init with an empty list there is no choice, and this throws.
    template <class T>
    T GetSelectedItem() const
    {
        return SelectableScrollerController->GetSelectedItem<T>();
    }

private:
    void BindButtons(Action onClose, Action onSelect);

    ObjectRef<ButtonController> CloseButton;
    ObjectRef<ButtonController> SelectButton;
    // The type is qualified because the field of the same name hides it inside the class.
    ObjectRef<Valdor::SelectableScrollerController> SelectableScrollerController;
};

} // namespace Kwex::Valdor
