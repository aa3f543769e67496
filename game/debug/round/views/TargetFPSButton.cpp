#include "game/debug/round/views/TargetFPSButton.h"

#include "engine/graphics/Quality.h"
#include "engine/host/Engine.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/Button.h"

namespace Kwex::Valdor {

void TargetFPSButton::Describe(TypeBuilder<TargetFPSButton>& type)
{
    type.Name("Kwex.Valdor.Debug.TargetFPSButton");
    type.Base<Component>();
    type.Member("TargetFPS", &TargetFPSButton::TargetFPS);
}
LIST_TYPE(TargetFPSButton);

void TargetFPSButton::OnStarted()
{
    Owner().Find<Button>()->Clicked.Subscribe(*this, &TargetFPSButton::OnClick);
}

void TargetFPSButton::OnClick()
{
    Engine::Get<Quality>().FrameCap = TargetFPS;
}

} // namespace Kwex::Valdor
