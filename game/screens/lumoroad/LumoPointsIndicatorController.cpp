/*
 * Writes experience as "current/maximum", and adds a variant that sits at the left or right edge
 * of the screen and can be clicked. The maximum is remembered from SetXpText, so later changes
 * need just the current value. The edge variant is set up by Init, which places it and plays its
 * intro, and ends with Hide, which destroys its object.
 */
#include "game/screens/lumoroad/LumoPointsIndicatorController.h"

#include "engine/canvas/Rectangle.h"
#include "engine/objects/SceneObject.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomatorBase.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

static constexpr float SideIndicatorMargin = 24;

void LumoPointsIndicatorController::Describe(TypeBuilder<LumoPointsIndicatorController>& type)
{
    type.Name("Kwex.Valdor.Controller.LumoRoad.LumoPointsIndicatorController");
    type.Base<Component>();
    type.Required("XpText", &LumoPointsIndicatorController::XpText);
}
LIST_TYPE(LumoPointsIndicatorController);

// The maximum is stored first because SetCurrentXp reads it: SetXpText(30, 100) writes "30/100",
// and a later SetCurrentXp(0) writes "0/100".
void LumoPointsIndicatorController::SetXpText(int currentXp, int maxXp)
{
    MaxXp = maxXp;
    SetCurrentXp(currentXp);
}

void LumoPointsIndicatorController::SetCurrentXp(int currentXp)
{
    XpText->SetText(fmt::format("{}/{}", currentXp, MaxXp));
}

void LumoPointsSideIndicator::Describe(TypeBuilder<LumoPointsSideIndicator>& type)
{
    type.Name("Kwex.Valdor.Controller.LumoRoad.LumoPointsSideIndicator");
    type.Base<LumoPointsIndicatorController>();
    type.Required("LayoutChanger", &LumoPointsSideIndicator::LayoutChanger);
    type.Required("Button", &LumoPointsSideIndicator::Button);
    type.Required("Kinomator", &LumoPointsSideIndicator::Kinomator);
}
LIST_TYPE(LumoPointsSideIndicator);

void LumoPointsSideIndicator::Init(Side side, std::function<void()> onClick)
{
    ShownSide = side;
    const bool isLeft = side == Side::Left;
    Rectangle& place = Rectangle::Require(Owner());
    // The margin changes sign with the side, 24 at the left and -24 at the right, so that it
    // points inwards from either edge. The vertical offset and the size are passed back as they
    // were.
    place.Put({isLeft ? 0 : 1, 0}, {isLeft ? SideIndicatorMargin : -SideIndicatorMargin, place.OffsetMin().y}, place.Size());
    LayoutChanger->ChangeTo(isLeft ? "Left" : "Right");
    Button->SetClick(std::move(onClick));
    Kinomator->PlayAnimation(KinomationPreset::Intro);
}

void LumoPointsSideIndicator::Hide()
{
    // Destruction waits in the callback, since destroying the object at once would cut the outro
    // off.
    Kinomator->PlayAnimation(KinomationPreset::Outro, *this, [this] { Owner().Destroy(); });
}

} // namespace Kwex::Valdor
