#include "game/modes/coins/SupWallLayout.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/objects/SceneObject.h"
#include "game/modes/coins/SupGate.h"

namespace Kwex::Valdor {

static constexpr float SunkenHeight = -2;
static constexpr float WallSeconds = 1;

void SupWall::Describe(TypeBuilder<SupWall>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Sup.SupWall");
    type.Base<Component>();
}
LIST_TYPE(SupWall);

void SupWall::Init()
{
    const Vector3 place = Owner().LocalPosition();
    Owner().SetLocalPosition({place.x, SunkenHeight, place.z});
}

void SupWall::Show()
{
    MoveTo(0);
}

void SupWall::Hide()
{
    MoveTo(SunkenHeight);
}

void SupWall::MoveTo(float height)
{
    Move.Kill();
    Move = TweenLocalPosition(Owner(), Axis::Y, height, WallSeconds).SetEase(Ease::OutQuad);
}

void SupWallLayout::Describe(TypeBuilder<SupWallLayout>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Sup.SupWallLayout");
    type.Base<Component>();
    type.Member("ActiveTeleporters", &SupWallLayout::ActiveTeleporters);
}
LIST_TYPE(SupWallLayout);

void SupWallLayout::Init(SupGameManager& manager)
{
    WallSection = Owner().FindAllBelow<SupWall>(Inactive::Include);
    for (const ObjectRef<SupWall>& wall : WallSection)
        wall->Init();
    Gates = Owner().FindAllBelow<SupGate>(Inactive::Include);
    for (std::uint8_t id = 0; const ObjectRef<SupGate>& gate : Gates)
        gate->Init(manager, id++);
}

void SupWallLayout::ShowSections()
{
    DelayedDeactivation.Stop();
    Owner().SetActive(true);
    for (const ObjectRef<SupWall>& wall : WallSection)
        wall->Show();
}

void SupWallLayout::HideSections()
{
    if (!Owner().IsActive())
        return;
    for (const ObjectRef<SupWall>& wall : WallSection)
        wall->Hide();
    DelayedDeactivation.Stop();
    DelayedDeactivation = CallAfter(WallSeconds, [this] { Owner().SetActive(false); });
}

void SupWallLayout::OpenGates()
{
    for (const ObjectRef<SupGate>& gate : Gates)
        gate->DoorOpen();
}

void SupWallLayout::DeactivateGates()
{
    for (const ObjectRef<SupGate>& gate : Gates)
        gate->DoorInactive();
}

} // namespace Kwex::Valdor
