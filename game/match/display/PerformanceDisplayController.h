#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/session/components/ResultComponents.h"
#include "game/widgets/modes/GameModeConfig.h"

namespace Orbis {
class CanvasGroup;
}

namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class TextController;

/// The player's time or points in this round, and whether that is a record.
class PerformanceDisplayController final : public Component {
public:
    static void Describe(TypeBuilder<PerformanceDisplayController>& type);

    /// Takes the value from a TimeRecord or a ScoreRecord, whichever the mode measures; any other component is passed over.
    void Init(const BaseComponent& component, const PerformanceInfo& performanceInfo);
    /// Once after each Init.
    void TryShowDisplay();
    void AutoCloseDisplay();

    void SetDuration(TimeSpan time, Valdor::RecordType recordType);
    void SetScore(int points, Valdor::RecordType recordType);
    void SetLayoutRecord(Valdor::RecordType recordType);

    /// One on the banner closes by itself.
    bool IsBannerDisplay = false;

private:
    void PlayIntro();

    ObjectRef<Valdor::TextController> Label;
    ObjectRef<Valdor::TextController> TextController;
    ObjectRef<KinomatorBase> KinomatorSequencer;
    ObjectRef<KinomatorBase> Kinomator;
    ObjectRef<DsLayoutChanger> LayoutChangerRecord;
    ObjectRef<CanvasGroup> CGRecordBanner;
    float AnimationDuration = 2;

    Valdor::RecordType RecordType = Valdor::RecordType::Unknown;
    bool Showing = false;
    bool Initialized = false;
};

} // namespace Kwex::Valdor
