/*
 * Joins a toggle, its icon and its look into one entry of a list of avatars. Init returns the
 * entry itself, so that SetSelected can be chained to it.
 */
#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/Valdor.h"

#include <functional>

namespace Orbis {
class Image;
class Toggle;
class ToggleGroup;
} // namespace Orbis

namespace Kwex::Valdor {

class Avatar;
class ToggleView;

/// One avatar to choose from.
class ProfileIconSelectableController final : public Component {
public:
    using Action = std::function<void(const Ref<Avatar>&)>;

    static void Describe(TypeBuilder<ProfileIconSelectableController>& type);

    ProfileIconSelectableController& Init(const Ref<Avatar>& avatar, Action onSelect, ObjectRef<ToggleGroup> group);
    void SetSelected();

private:
    ObjectRef<Orbis::Toggle> Toggle;
    ObjectRef<Image> Icon;
    // Qualified because the member has the same name as its type.
    ObjectRef<Valdor::ToggleView> ToggleView;
    // Set by Init; empty before that.
    Subscription Choice;
};

} // namespace Kwex::Valdor
