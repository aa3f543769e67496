/*
 * Turns a toggle into one choice of a group: Init gives it the group, the avatar's icon and a
 * callback, and SetSelected marks it as chosen. Call Init first, as the callback is attached
 * there.
 */
#include "game/widgets/ProfileIconSelectableController.h"

#include "engine/canvas/Image.h"
#include "engine/graphics/Sprite.h"
#include "engine/widgets/Toggle.h"
#include "engine/widgets/ToggleGroup.h"
#include "game/domain/skins/Avatar.h"
#include "game/widgets/tabs/ToggleView.h"

namespace Kwex::Valdor {

void ProfileIconSelectableController::Describe(TypeBuilder<ProfileIconSelectableController>& type)
{
    type.Name("Kwex.Valdor.Controller.ProfileIconSelectableController");
    type.Base<Component>();
    type.Required("Toggle", &ProfileIconSelectableController::Toggle);
    type.Required("Icon", &ProfileIconSelectableController::Icon);
    type.Required("ToggleView", &ProfileIconSelectableController::ToggleView);
}
LIST_TYPE(ProfileIconSelectableController);

ProfileIconSelectableController& ProfileIconSelectableController::Init(
    const Ref<Avatar>& avatar, Action onSelect, ObjectRef<ToggleGroup> group)
{
    Toggle->SetGroup(group);
    Icon->SetSprite(avatar->Sprite);
    // Subscribed after joining the group, so that a change caused by joining does not reach this
    // callback. The closure holds the avatar for as long as it may be reported.
    Choice = Toggle->ValueChanged.Subscribe([avatar, onSelect = std::move(onSelect)](bool isOn) {
        // When the choice moves from one toggle to another, the one going off stays silent.
        if (isOn && onSelect)
            onSelect(avatar);
    });
    return *this;
}

void ProfileIconSelectableController::SetSelected()
{
    Toggle->SetIsOn(true);
    // Set directly, so that the look is right even if the toggle was on already.
    ToggleView->ToggleVisuals(true);
}

} // namespace Kwex::Valdor
