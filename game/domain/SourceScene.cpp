/*
 * Describes the SourceScene enum to the type system, by its name and its values.
 */
#include "game/domain/SourceScene.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<SourceScene>& type)
{
    type.Name("Kwex.Valdor.SourceScene");
    // Listed by hand, so a member added to the enum needs a line here too. The jump from Shop, 5,
    // to Friends, 8, needs no entry.
    type.Value<SourceScene::Unknown>();
    type.Value<SourceScene::Home>();
    type.Value<SourceScene::Reward>();
    type.Value<SourceScene::Party>();
    type.Value<SourceScene::Customization>();
    type.Value<SourceScene::Shop>();
    type.Value<SourceScene::Friends>();
    type.Value<SourceScene::News>();
}

} // namespace Kwex::Valdor
