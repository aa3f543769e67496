#include "game/domain/SourceScene.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<SourceScene>& type)
{
    type.Name("Kwex.Valdor.SourceScene");
    type.Value("Unknown", SourceScene::Unknown);
    type.Value("Home", SourceScene::Home);
    type.Value("Reward", SourceScene::Reward);
    type.Value("Party", SourceScene::Party);
    type.Value("Customization", SourceScene::Customization);
    type.Value("Shop", SourceScene::Shop);
    type.Value("Friends", SourceScene::Friends);
    type.Value("News", SourceScene::News);
}

} // namespace Kwex::Valdor
