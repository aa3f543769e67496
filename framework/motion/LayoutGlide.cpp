#include "engine/animation/Sequence.h"
#include "engine/base/Lists.h"
#include "framework/design/layouts/ConfigParameters.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/core/KinomationToTween.h"
#include "framework/motion/core/PlayerConverters.h"

namespace Kwex::Tamber {

namespace {

/// Has the layout changer on its object take things to a new layout bit by bit: what can't be animated changes at once.
///
///     {"_t": "LayoutGlide", "Seconds": 0.2}
///
/// Whoever changes the layout needn't know of it. What only switches objects on and off has nothing to glide: say "Alpha".
class LayoutGlide final : public Component {
public:
    static void Describe(TypeBuilder<LayoutGlide>& type)
    {
        type.Name("Kwex.Tamber.Kelto.Kinom.LayoutGlide");
        type.Base<Component>();
        type.Member("Seconds", &LayoutGlide::Seconds);
        type.Member("Ease", &LayoutGlide::Ease);
    }

private:
    /// The layouts before the first frame were never seen.
    void OnStarted() override { Owner().Find<DsLayoutChanger>()->Changed.Subscribe(*this, &LayoutGlide::Follow); }

    void Follow(const std::string& former)
    {
        DsLayoutChanger& changer = *Owner().Find<DsLayoutChanger>();
        const std::vector<std::string> names = changer.GetLayoutNameList();
        const auto target = std::ranges::find(names, changer.GetCurrentLayoutName());
        if (former == changer.GetCurrentLayoutName() || target == names.end() || !Contains(names, former) || !IsRunning())
            return;

        KinomationSetup step;
        step.AnimationSetupType = AnimationSetupType::DsLayoutChanger;
        step.DsLayoutChanger = changer;
        step.LayoutIndex = int(target - names.begin());
        step.SpDuration = Seconds;
        step.EaseType = Ease;
        step.ForceSetInitialState = true;

        const auto layout = changer.GetConfigParameterByLayoutName(*target);
        std::vector<ObjInfoAndComponents> objects;
        for (const ObjectParameter& entry : layout->ObjectParameterList)
            objects.emplace_back(*entry.Obj, ObjectType::CustomName);
        changer.LayoutName = former; // the step starts from there
        Running.Kill();
        Running = Sequence::Create(Owner());
        PlayerConverterDsLayoutChanger::SetupDsLayoutChanger(KinomationToTween(Running), {step, nullptr, objects});
    }

    float Seconds = 0.2f;
    Orbis::Ease Ease = Orbis::Ease::OutQuad;
    Sequence Running;
};

LIST_TYPE(LayoutGlide);

} // namespace

} // namespace Kwex::Tamber
