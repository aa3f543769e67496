#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"
#include "game/pawns/bots/IDynamicAnswer.h"

namespace Kwex::Valdor {
namespace {

/// One way at a fork, as an answer of the checkpoint there: the cleverer a bot is, the more often it takes the short cut.
class ForkWay final : public IDynamicAnswer {
public:
    static void Describe(TypeBuilder<ForkWay>& type)
    {
        type.Name("Kwex.Valdor.ForkWay");
        type.Base<IDynamicAnswer>();
        type.Member("IsShortCut", &ForkWay::IsShortCut);
    }

    bool IsCorrectAnswer() const override { return IsShortCut; }
    Vector3 GetPosition() const override { return Owner().Position(); }

private:
    bool IsShortCut = false;
};
LIST_TYPE(ForkWay);

} // namespace
} // namespace Kwex::Valdor
