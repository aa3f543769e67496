/*
 * Plots every named Ease on a card of its own, with a dot that rides along the line in an endless
 * loop. OnCreated makes the plots and starts the tweens, which write time and way into each Place.
 * OnLateUpdate sets the dots from these and draws the lines from the eases evaluated directly.
 * Play compares the two, so a tween that strays from its ease is noticed.
 */
#include "engine/animation/CanvasTweens.h"
#include "engine/animation/Sequence.h"
#include "engine/assets/Templates.h"
#include "engine/canvas/Rectangle.h"
#include "engine/effects/Line.h"
#include "tests/scenes/Steps.h"
#include "tests/scenes/gallery/CardGrid.h"

namespace Orbis {
namespace {

constexpr float Seconds = 1.6f;
constexpr float Margin = 0.18f; // of the height, for the eases that overshoot

class EasesSteps final : public Steps {
public:
    static void Describe(TypeBuilder<EasesSteps>& type)
    {
        type.Name("Tests.EasesSteps");
        type.Base<Steps>();
    }

private:
    struct Plot {
        Ease Easing;
        ObjectRef<Rectangle> Area;
        ObjectRef<Rectangle> Dot;
        Vector2 Place{0}; // time and way
    };

    void OnCreated() override
    {
        for (const auto& [name, number] : TypeOf<Ease>().Names) {
            SceneObject& stage = At<CardGrid>("Page/Canvas/Cards").AddCard(std::string(name));
            SceneObject& plot = Instantiate("templates/gallery/Plot.json", &stage);
            Plots.push_back({static_cast<Ease>(number), Rectangle::Of(plot), Rectangle::Of(plot.At("Dot"))});
        }
        // Ride must follow the loop: its tweens work on the Place of the elements in Plots, which
        // another push_back could move elsewhere in memory.
        Sequence::Create(*this).Append(Ride()).AppendInterval(0.4f).SetLoops(Tween::Endless);
    }

    Sequence Ride()
    {
        const Sequence ride = Sequence::Create(*this);
        for (Plot& plot : Plots) {
            const Tween way = TweenValue(*this, plot.Place.y, 1, Seconds);
            // Custom has no formula of its own, so both the tween here and WayAt turn to OwnCurve
            // for it.
            ride.Insert(0, plot.Easing == Ease::Custom ? way.SetEase(OwnCurve) : way.SetEase(plot.Easing));
            // Time runs linearly, so that Place.x is the share of the ride that has passed and can
            // be handed to WayAt in Play.
            ride.Insert(0, TweenValue(*this, plot.Place.x, 1, Seconds).SetEase(Ease::Linear));
        }
        return ride;
    }

    float WayAt(const Plot& plot, float time) const
    {
        return plot.Easing == Ease::Custom ? OwnCurve.Evaluate(time) : Evaluate(plot.Easing, time);
    }

    void OnLateUpdate() override
    {
        constexpr int Pieces = 120;
        // Squeezes the way into the middle of the height: 0 lands at 0.18, 1 at 0.82, and an
        // overshoot to 1.1 at 0.884, still inside the area.
        const auto shareOf = [](Vector2 place) { return Vector2(place.x, std::lerp(Margin, 1 - Margin, place.y)); };
        for (const Plot& plot : Plots) {
            plot.Dot->SetAnchors(shareOf(plot.Place), shareOf(plot.Place));
            std::vector<Vector3>& points = plot.Area->Owner().Find<Line>()->Points;
            points.clear();
            // The end is included: 120 pieces need 121 points, or the line would stop short of
            // time 1.
            for (int piece = 0; piece <= Pieces; ++piece) {
                const float time = float(piece) / Pieces;
                // Points count from the middle of the area: at a width of 200, time 0 lies at -100
                // and time 1 at 100.
                points.emplace_back((shareOf({time, WayAt(plot, time)}) - 0.5f) * plot.Area->Size(), 0);
            }
        }
    }

    Task<> Play() override
    {
        for (const char* name : {"on the way", "again from the start", "and on"}) {
            co_await Step(name);
            for (const Plot& plot : Plots)
                Expect(std::abs(plot.Place.y - WayAt(plot, plot.Place.x)) < 0.01f, "each dot is on its line");
        }
    }

    const Curve OwnCurve{{{0, 0}, {0.3f, 0.8f}, {0.6f, 0.3f}, {1, 1}}, CurveJoin::Smooth};
    std::vector<Plot> Plots;
};

LIST_TYPE(EasesSteps);

} // namespace
} // namespace Orbis
