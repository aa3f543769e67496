#include "game/screens/persistent/DontDestroyOnLoadScene.h"

#include "engine/canvas/Canvas.h"
#include "engine/tasks/Tasks.h"

namespace Kwex::Valdor {

void DontDestroyOnLoadScene::Describe(TypeBuilder<DontDestroyOnLoadScene>& type)
{
    type.Name("Kwex.Valdor.Controller.DontDestroyOnLoadScene");
    type.Base<BaseValdorScene>();
}

Task<> DontDestroyOnLoadScene::DidLoad()
{
    GetCanvas().SetPlaneDistance(1); // before all that stands in the world
    GetCanvas().SetSortingLayer(SortingLayer::UI);
    return CompletedTask();
}

} // namespace Kwex::Valdor
