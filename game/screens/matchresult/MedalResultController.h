#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"

#include <functional>
#include <map>

namespace Orbis {
class AudioClip;
}

namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorBase;
class VoraFxUfoGenerator;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class ButtonController;
class EndRoundResult;
class MatchResult;
class RecordTagController;
class TextController;
class Vfx;
struct RankingEventTheme;

/// How one round went: a medal, a pass without one, the end, or a round not reached.
class MedalResultController final : public Component {
public:
    static void Describe(TypeBuilder<MedalResultController>& type);

    /// The name of the layout, here and in the tooltip.
    static std::string LookOf(const Ref<EndRoundResult>& round);

    void Init(const MatchResult& matchResult, int roundIndex, const RankingEventTheme& theme);
    Task<> Show();
    /// Without its effect, and it sends no icons.
    void ShowMedalImmediately();

    // Only for a medal that was shown. `collected` comes with the first icon's arrival.
    void PlayRankingPointsAnimation(std::function<void()> collected) { Send(*UfoGenerator, Stars, std::move(collected)); }
    void PlayDailyMedalPointsAnimation(int amount, std::function<void()> collected)
    {
        Send(*UfoCloudDropGenerator, amount, std::move(collected));
    }

    bool HasMedal() const { return ShowsMedal; }
    int RankingPoints() const { return Stars; }

    /// The round, null where it wasn't reached, and the place in the world.
    Event<const Ref<EndRoundResult>&, Vector3> OnShowTooltip;

private:
    void Send(VoraFxUfoGenerator& generator, int amount, std::function<void()> collected);

    ObjectRef<TextController> RoundNumber;
    ObjectRef<ButtonController> Button;
    ObjectRef<KinomatorBase> Kinomator;
    ObjectRef<DsLayoutChanger> LayoutChanger;
    ObjectRef<SceneObject> TooltipPivot;
    std::map<std::string, ObjectRef<Vfx>> Effects;     // by look
    std::map<std::string, AssetRef<AudioClip>> Sounds; // by look
    ObjectRef<VoraFxUfoGenerator> UfoGenerator;
    ObjectRef<VoraFxUfoGenerator> UfoCloudDropGenerator;
    ObjectRef<Valdor::RecordTagController> RecordTagController;

    Ref<EndRoundResult> Round;
    int Stars = 0;
    bool ShowsMedal = false;
};

} // namespace Kwex::Valdor
