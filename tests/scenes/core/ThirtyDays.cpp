/*
 * Lets thirty days pass on the engine's clock to see that repeated calls and delayed destruction
 * keep their times over a long run. DailyGrowth plants and counts, while ThirtyDaysSteps moves the
 * clock and checks the garden after 10, 20 and 30 days.
 */
#include "engine/assets/Scenes.h"
#include "engine/objects/Clone.h"
#include "engine/tasks/Clock.h"
#include "engine/text/Label.h"
#include "tests/scenes/Steps.h"

#include <fmt/format.h>

namespace Orbis {
namespace {

constexpr double Day = TimeSpan::FromDays(1).TotalSeconds();

/// A new plant every day; each lives for a week.
class DailyGrowth final : public Component {
public:
    static void Describe(TypeBuilder<DailyGrowth>& type)
    {
        type.Name("Tests.DailyGrowth");
        type.Base<Component>();
        type.Required("Sprout", &DailyGrowth::Sprout);
    }

    int Planted = 0;

private:
    void OnStarted() override
    {
        // Begins at half a day, so that the checks at whole days fall midway between two
        // plantings.
        CallRepeatedly(Day / 2, Day, [this] {
            SceneObject& plant = Clone(*Sprout, &Owner());
            plant.SetActive(true);
            plant.DestroyAfter(7 * Day);
            Planted++;
            plant.At("Caption").Find<Label>()->SetText(fmt::format("Day {}", Planted));
        });
    }

    ObjectRef<SceneObject> Sprout;
};

class ThirtyDaysSteps final : public Steps {
public:
    static void Describe(TypeBuilder<ThirtyDaysSteps>& type)
    {
        type.Name("Tests.ThirtyDaysSteps");
        type.Base<Steps>();
        type.Required("Garden", &ThirtyDaysSteps::Garden);
    }

private:
    Task<> Play() override
    {
        Clock& clock = Clock::Current();
        const DateTime begin = Clock::UtcNow();
        for (const int days : {10, 20, 30}) {
            co_await Step(fmt::format("to day {}", days));
            // Measured from begin, not from the last check, so the leg to day 20 adds only ten
            // days.
            while (Clock::UtcNow() - begin < TimeSpan::FromDays(days)) {
                clock.Advance(TimeSpan::FromHours(1));
                co_await NextFrame();
            }
            Expect(Garden->Planted == days, "a plant was set each day");
            // By day 10, plants were set at 0.5 to 9.5. The one of 2.5 went at 9.5, so those of
            // 3.5 to 9.5 stand, which makes 7.
            Expect(Scenes::Current().FindTagged("Plant").size() == 7, "those of the last week stand");
        }
    }

    ObjectRef<DailyGrowth> Garden;
};

LIST_TYPE(DailyGrowth, ThirtyDaysSteps);

} // namespace
} // namespace Orbis
