#include "game/screens/productreceivedcontainer/ContainerStand.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/canvas/Rectangle.h"
#include "engine/objects/SceneObject.h"

namespace Kwex::Valdor {

static constexpr float StepAsideSeconds = 0.5f;

void ContainerStand::Describe(TypeBuilder<ContainerStand>& type)
{
    type.Name("Kwex.Valdor.Controller.ProductReceivedContainer.ContainerStand");
    type.Base<Component>();
    type.Required("Aside", &ContainerStand::Aside);
    type.Member("Moved", &ContainerStand::Moved);
}
LIST_TYPE(ContainerStand);

void ContainerStand::StepAside()
{
    Step = TweenValue(*this, Share, 1, StepAsideSeconds).SetEase(Ease::InOutSine);
}

void ContainerStand::Centre()
{
    Step.Kill();
    Share = 0;
}

void ContainerStand::OnLateUpdate()
{
    for (const ObjectRef<Rectangle>& moved : Moved)
        moved->SetAnchoredPosition(Aside->AnchoredPosition() * Share);
}

} // namespace Kwex::Valdor
