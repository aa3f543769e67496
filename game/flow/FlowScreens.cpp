#include "game/flow/FlowScreens.h"

#include "engine/base/Console.h"
#include "framework/application/Lookups.h"
#include "game/screens/home/HomeSceneData.h"

namespace Kwex::Valdor {

/// The record that lies there already, if it does.
static Ref<ISceneData> HomeBelow(const SceneManager& navigation)
{
    const std::vector<SceneDataList>& stacks = navigation.SceneDataStacks();
    const auto home = stacks.empty() || stacks.front().empty() ? nullptr : stacks.front().front().As<HomeSceneData>();
    return home ? home : MakeRef<HomeSceneData>(false);
}

void FlowScreens::ShowAboveHome(Ref<ISceneData> sceneData)
{
    Enqueue([sceneData](SceneManager& navigation) { navigation.ReplaceAll({HomeBelow(navigation), sceneData}); });
}

void FlowScreens::ShowHome(Ref<ISceneDataResult> result)
{
    Enqueue([result](SceneManager& navigation) { navigation.ReplaceAll({HomeBelow(navigation)}, result); });
}

void FlowScreens::ShowHomeAfterLaunch()
{
    Enqueue([](SceneManager& navigation) { navigation.ReplaceAll({MakeRef<HomeSceneData>(true)}); });
}

void FlowScreens::Push(Ref<ISceneData> sceneData)
{
    Enqueue([sceneData](SceneManager& navigation) { navigation.Push(sceneData); });
}

void FlowScreens::Replace(Ref<ISceneData> sceneData)
{
    Enqueue([sceneData](SceneManager& navigation) { navigation.Replace(sceneData); });
}

void FlowScreens::Pop(Ref<ISceneDataResult> result)
{
    Enqueue([result](SceneManager& navigation) { navigation.Pop(result); });
}

void FlowScreens::Enqueue(Change change)
{
    Waiting.push_back(std::move(change));
    if (Waiting.size() == 1)
        WorkOff().Forget();
}

/// A change leaves the queue only after it was made, so one that it causes in turn finds this loop at work.
Task<> FlowScreens::WorkOff()
{
    const Ref<SceneManager> navigation(GetManager<SceneManager>().Get());
    const std::function<bool()> mayLeave = [&] { return navigation->MayDismissOverlays(); };
    while (!Waiting.empty()) {
        co_await navigation->WhenIdle(mayLeave);
        if (navigation->HasOverlay()) {
            navigation->DismissOverlay();
            co_await NextFrame();
        } else {
            Guard([&] { Waiting.front()(*navigation); });
            Waiting.pop_front();
        }
    }
}

} // namespace Kwex::Valdor
