/*
 * Checks that a figure stands in depth between two canvases, then has it play each move of its
 * kind, changing the look from move to move. Moves and looks come from the ToyBox, so new ones
 * there are shown without a change here.
 */
#include "engine/graphics/Camera.h"
#include "engine/host/Engine.h"
#include "engine/toys/Figure.h"
#include "engine/toys/ToyBox.h"
#include "tests/scenes/Steps.h"

namespace Orbis {
namespace {

class CharacterSteps final : public Steps {
public:
    static void Describe(TypeBuilder<CharacterSteps>& type)
    {
        type.Name("Tests.CharacterSteps");
        type.Base<Steps>();
    }

private:
    Task<> Play() override
    {
        co_await Step("between the canvases");
        Expect(DepthOf("Before") < DepthOf("Fellow") && DepthOf("Fellow") < DepthOf("Behind"), "the fellow stands between them");

        const FigureKind& kind = Engine::Get<ToyBox>().Fellow();
        auto look = kind.Looks.begin();
        // Looks start over when they run out: two looks and three moves give first, second, first.
        // There must be at least one look, as the iterator is read before it is compared with the
        // end.
        for (const auto& move : kind.Moves) {
            co_await Step(look->first + " plays " + move.first);
            At<Figure>("Fellow").SetLook(look->first);
            At<Figure>("Fellow").Play(move.first);
            if (++look == kind.Looks.end())
                look = kind.Looks.begin();
        }
    }

    float DepthOf(std::string_view name) const { return At<Camera>("Camera").WorldToScreen(At(name).Position()).z; }
};

LIST_TYPE(CharacterSteps);

} // namespace
} // namespace Orbis
