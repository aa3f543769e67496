#pragma once
#include "engine/assets/Templates.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

#include <any>

namespace Orbis {
class Toggle;
class ToggleGroup;
} // namespace Orbis

namespace Kwex::Valdor {

class TextController;

/// A row of a list to choose from.
class SelectableScrollItemController final : public Component {
public:
    static void Describe(TypeBuilder<SelectableScrollItemController>& type);

    void Init(const std::string& label, ObjectRef<ToggleGroup> group, bool isOn);
    bool IsOn() const;

private:
    Task<> SelectAndReveal();

    ObjectRef<TextController> Text;
    ObjectRef<Orbis::Toggle> Toggle;
};

template <class T>
struct SelectableItem {
    T Item;
    std::string Label;
};

/// Fills its own object with rows, of which one is chosen.
class SelectableScrollerController final : public Component {
public:
    static void Describe(TypeBuilder<SelectableScrollerController>& type);

    /// In place of the rows it had. Where `current` is none of the items, the first is chosen.
    template <class T>
    void Init(const std::vector<SelectableItem<T>>& items, const T& current)
    {
        Clear();
        const auto found = std::ranges::find(items, current, &SelectableItem<T>::Item);
        for (const SelectableItem<T>& item : items)
            AddRow(item.Item, item.Label, &item == (found == items.end() ? items.data() : &*found));
    }

    /// Throws where none is chosen. Asked for another type than it was given, it logs that and gives an empty T.
    template <class T>
    T GetSelectedItem() const
    {
        if (const T* const item = std::any_cast<T>(&Selected()))
            return *item;
        LogMisuse();
        return {};
    }

private:
    struct Row {
        ObjectRef<SelectableScrollItemController> View;
        std::any Item;
    };

    void Clear();
    void AddRow(std::any item, const std::string& label, bool isOn);
    const std::any& Selected() const;
    void LogMisuse() const;

    Template SelectableItemTemplate;
    ObjectRef<Orbis::ToggleGroup> ToggleGroup;
    std::vector<Row> Rows;
};

} // namespace Kwex::Valdor
