/*
 * Keeps one of two layouts active, wide or upright, as the shape of the screen demands, and tests
 * whichever is in use. Part prefixes each path with the layout for the present shape, so the same
 * steps serve both, and both must name their parts alike.
 */
#include "engine/canvas/Raycaster.h"
#include "engine/canvas/Rectangle.h"
#include "engine/host/Engine.h"
#include "engine/platform/Screen.h"
#include "engine/text/Label.h"
#include "tests/scenes/Steps.h"

namespace Orbis {
namespace {

class HomeSteps final : public Steps {
public:
    static void Describe(TypeBuilder<HomeSteps>& type)
    {
        type.Name("Tests.HomeSteps");
        type.Base<Steps>();
    }

private:
    // A square screen counts as wide.
    static bool IsUpright() { return Engine::Get<Screen>().Width() < Engine::Get<Screen>().Height(); }

    void OnUpdate() override
    {
        At("Wide").SetActive(!IsUpright());
        At("Upright").SetActive(IsUpright());
    }

    Rectangle& Part(std::string_view path) const
    {
        return At<Rectangle>((IsUpright() ? "Upright/Canvas/" : "Wide/Canvas/") + std::string(path));
    }

    Task<> Play() override
    {
        co_await Step("touches find the buttons and pass between them");
        for (const std::string_view name : {"Play", "Invite", "Menus/Shop", "Purses/Gems"})
            Expect(Raycaster::IsTouchable(Part(name)), name);
        // Nothing may take touches in the middle of the screen, between the buttons.
        Expect(!Raycaster::TopmostAt(Engine::Get<Screen>().Size() / 2.f), "the garden is free");

        co_await Step("a purse grows with its amount");
        const float before = Part("Purses").Size().x;
        Part("Purses/Coins/Amount").Owner().Find<Label>()->SetText("1,012,480");
        // Laying out at once lets the next line read the new width without waiting for a frame.
        Part("Purses").LayOutNow();
        Expect(Part("Purses").Size().x > before + 20, "the row is wider");
    }
};

LIST_TYPE(HomeSteps);

} // namespace
} // namespace Orbis
