#include "game/modes/triviadoors/obstacles/AnimationLoopToggle.h"

#include "engine/objects/SceneObject.h"
#include "engine/physics/Touch.h"
#include "game/pawns/bots/AnyOf.h"

namespace Kwex::Valdor {

void AnimationLoopToggle::GoComposition::Describe(TypeBuilder<GoComposition>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Trv.AnimationLoopToggle.GoComposition");
    type.Required("Objects", &GoComposition::Objects);
}

void AnimationLoopToggle::Describe(TypeBuilder<AnimationLoopToggle>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Trv.AnimationLoopToggle");
    type.Base<Component>();
    type.Required("Groups", &AnimationLoopToggle::Groups);
    type.Method("OnLoopStart", &AnimationLoopToggle::OnLoopStart);
}
LIST_TYPE(AnimationLoopToggle);

void AnimationLoopToggle::OnLoopStart()
{
    for (const GoComposition& group : Groups)
        for (const ObjectRef<SceneObject>& object : group.Objects)
            object->SetActive(false);
    const GoComposition drawn = AnyOf(Groups);
    for (const ObjectRef<SceneObject>& object : drawn.Objects)
        object->SetActive(true);
}

void RandomizeTrigger::Describe(TypeBuilder<RandomizeTrigger>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Trv.RandomizeTrigger");
    type.Base<Component>();
}
LIST_TYPE(RandomizeTrigger);

void RandomizeTrigger::OnTriggerEnter(const Touch& touch)
{
    if (const auto toggle = touch.Other.IsAlive() ? touch.Other.Owner().Find<AnimationLoopToggle>() : nullptr)
        toggle->OnLoopStart();
}

} // namespace Kwex::Valdor
