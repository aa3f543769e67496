/*
 * Shows a time or a score with its label, and marks it when it is a record. Init fills in the
 * texts and the record layout, and TryShowDisplay then plays the entrance that suits the record
 * type. Initialized and Showing tie the two together: nothing appears before an Init, and nothing
 * appears twice until the next one. A banner also sets a timer that plays its exit.
 */
#include "game/match/display/PerformanceDisplayController.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/objects/SceneObject.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomatorBase.h"
#include "game/widgets/TextController.h"
#include "game/widgets/TimeFormatter.h"

namespace Kwex::Valdor {

void PerformanceDisplayController::Describe(TypeBuilder<PerformanceDisplayController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.PerformanceDisplayController");
    type.Base<Component>();
    type.Required("Label", &PerformanceDisplayController::Label);
    type.Required("TextController", &PerformanceDisplayController::TextController);
    type.Required("KinomatorSequencer", &PerformanceDisplayController::KinomatorSequencer);
    type.Required("Kinomator", &PerformanceDisplayController::Kinomator);
    type.Required("LayoutChangerRecord", &PerformanceDisplayController::LayoutChangerRecord);
    type.Member("IsBannerDisplay", &PerformanceDisplayController::IsBannerDisplay);
    type.Required("CGRecordBanner", &PerformanceDisplayController::CGRecordBanner);
    type.Member("AnimationDuration", &PerformanceDisplayController::AnimationDuration);
}
LIST_TYPE(PerformanceDisplayController);

void PerformanceDisplayController::Init(const BaseComponent& component, const PerformanceInfo& performanceInfo)
{
    // Allows TryShowDisplay to play again with the new values.
    Showing = false;
    Label->SetTextKey(performanceInfo.PerformanceText);
    if (performanceInfo.PerformanceType == PerformanceType::Time) {
        // A component of another type gives null here, and the text and record type stay as they
        // were. Init still finishes, and the display may be shown.
        if (const auto* const time = dynamic_cast<const Ecs::TimeRecord*>(&component))
            SetDuration(time->Value, time->RecordType);
    } else if (performanceInfo.PerformanceType == PerformanceType::Points) {
        if (const auto* const score = dynamic_cast<const Ecs::ScoreRecord*>(&component))
            SetScore(score->Value, score->RecordType);
    } else if (performanceInfo.PerformanceType != PerformanceType::None) {
        // Thrown before Initialized is set, so a display whose first Init fails stays hidden. None
        // does not throw: it sets the label and no value.
        throw ArgumentError("PerformanceType is out of range.");
    }
    Initialized = true;
}

void PerformanceDisplayController::SetDuration(TimeSpan time, Valdor::RecordType recordType)
{
    TextController->SetText(TimeFormatter::FormatTime(time, true));
    SetLayoutRecord(recordType);
}

void PerformanceDisplayController::SetScore(int points, Valdor::RecordType recordType)
{
    TextController->SetText(std::to_string(points));
    SetLayoutRecord(recordType);
}

void PerformanceDisplayController::SetLayoutRecord(Valdor::RecordType recordType)
{
    // Kept because PlayIntro and TryShowDisplay choose by it later.
    RecordType = recordType;
    // Unknown and NoRecord share the layout NoRecords; the difference between them shows in
    // TryShowDisplay, through the alpha.
    if (recordType == RecordType::Weekly)
        LayoutChangerRecord->ChangeTo("RecordWeek");
    else
        LayoutChangerRecord->ChangeTo(recordType == RecordType::AllTime ? "RecordAllTime" : "NoRecords");
}

void PerformanceDisplayController::TryShowDisplay()
{
    // Showing is cleared by Init and not by AutoCloseDisplay, so a banner that has closed does not
    // open again for the same result.
    if (!Initialized || Showing)
        return;
    PlayIntro();
    if (IsBannerDisplay) {
        // The time runs from the start of the intro, not from its end.
        CallAfter(AnimationDuration, [this] { AutoCloseDisplay(); });
    } else {
        CGRecordBanner->Owner().SetLocalScale(Vector3(1));
        // Unknown makes the record banner transparent, while NoRecord leaves it visible with its
        // own layout.
        CGRecordBanner->SetAlpha(RecordType == RecordType::Unknown ? 0 : 1);
    }
    // Set last, so that an exception from PlayIntro does not leave the display marked as shown.
    Showing = true;
}

void PerformanceDisplayController::PlayIntro()
{
    switch (RecordType) {
    case RecordType::Unknown:
    case RecordType::NoRecord:
        return Kinomator->PlayAnimation(KinomationPreset::Intro);
    case RecordType::Weekly:
    case RecordType::AllTime:
        // A record goes through the sequencer and gets the Action animation as soon as its intro
        // ends; other results play a single intro on Kinomator.
        return KinomatorSequencer->PlayAnimation(
            KinomationPreset::Intro, *this, [this] { KinomatorSequencer->PlayAnimation(KinomationPreset::Action); });
    }
    // Each enumerator above returns, so this is reached by a value outside the enum.
    throw ArgumentError("RecordType is out of range.");
}

void PerformanceDisplayController::AutoCloseDisplay()
{
    KinomatorSequencer->PlayAnimation(KinomationPreset::Outro);
}

} // namespace Kwex::Valdor
