/*
 * Shows one round as a medal tile and sends its icons on request. The round is reduced to a look,
 * a text that picks the layout, the effect and the sound alike, and to a number of stars. Init
 * fixes both, Show plays the arrival and records whether a real medal was shown, and Send relies
 * on that record. So Init must come first, and icons fly after Show, not after the immediate way.
 */
#include "game/screens/matchresult/MedalResultController.h"

#include "engine/sound/AudioClip.h"
#include "engine/tasks/Tasks.h"
#include "framework/application/Lookups.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/effects/flying/VoraFxUfoGenerator.h"
#include "framework/motion/KinomationPreset.h"
#include "framework/motion/KinomatorBase.h"
#include "game/audio/AudioManager.h"
#include "game/domain/config/Config.h"
#include "game/domain/match/MatchResult.h"
#include "game/domain/match/Medal.h"
#include "game/domain/match/PlayerMatchResult.h"
#include "game/domain/ranking/RankingConfig.h"
#include "game/screens/matchresult/RecordTagController.h"
#include "game/services/config/IConfigService.h"
#include "game/services/texts/TextKey.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"
#include "game/widgets/effects/Vfx.h"
#include "game/widgets/ranking/RankingEventTheme.h"

namespace Kwex::Valdor {

// A missing round, an elimination and a missing reward all give None. Elimination wins over a
// reward: an eliminated round that carries one still counts as having no medal.
static MedalType MedalOf(const Ref<EndRoundResult>& round)
{
    const bool hasReward = round && round->RoundResult != RoundResultType::Eliminated && round->MedalReward;
    return hasReward ? round->MedalReward->MedalType : MedalType::None;
}

// Takes the first entry for this medal in the config. Without a ranking config, or without such an
// entry, the medal is worth 0.
static int StarsFor(MedalType medal)
{
    if (const auto& ranking = GetService<IConfigService>()->Config()->RankingConfig)
        for (const MedalItem& item : ranking->MedalPoints)
            if (item.MedalType == medal)
                return item.Stars;
    return 0;
}

void MedalResultController::Describe(TypeBuilder<MedalResultController>& type)
{
    type.Name("Kwex.Valdor.Controller.MedalResultController");
    type.Base<Component>();
    type.Required("RoundNumber", &MedalResultController::RoundNumber);
    type.Required("Button", &MedalResultController::Button);
    type.Required("Kinomator", &MedalResultController::Kinomator);
    type.Required("LayoutChanger", &MedalResultController::LayoutChanger);
    type.Required("TooltipPivot", &MedalResultController::TooltipPivot);
    type.Member("Effects", &MedalResultController::Effects);
    type.Member("Sounds", &MedalResultController::Sounds);
    type.Required("UfoGenerator", &MedalResultController::UfoGenerator);
    type.Required("UfoCloudDropGenerator", &MedalResultController::UfoCloudDropGenerator);
    type.Required("RecordTagController", &MedalResultController::RecordTagController);
}
LIST_TYPE(MedalResultController);

// Null is tested first, since the elimination test reads the round. The texts returned are keys: a
// layout, effect or sound for a round must be registered under exactly this name.
std::string MedalResultController::LookOf(const Ref<EndRoundResult>& round)
{
    if (!round)
        return "NoParticipation";
    return round->RoundResult == RoundResultType::Eliminated ? "Eliminated" : std::string(NameOf(MedalOf(round)));
}

void MedalResultController::Init(const MatchResult& matchResult, int roundIndex, const RankingEventTheme& theme)
{
    Round = matchResult.GetRoundResult(roundIndex);
    // Worked out once and kept: it is both the number of icons to send and the points the counter
    // gains.
    Stars = StarsFor(MedalOf(Round));
    // What flies is what the counter counts: moons or ducks, in their events.
    UfoGenerator->VoraFxUfoCustomizer.VoraFxCustomizePropertiesList.at(0).SpriteSetupList.at(0).Sprite = theme.IconCurrency;
    // Round and pivot are read at the click, so the tooltip opens where the tile stands at that
    // moment.
    Button->SetClick([this] { OnShowTooltip(Round, TooltipPivot->Position()); });
    // The last round has a caption of its own without a number. Others count from one: index 0 is
    // shown as 1.
    if (matchResult.IsFinalRound(roundIndex))
        RoundNumber->SetTextKey(TextKey::reward_screen_round_final_label);
    else
        RoundNumber->SetTextKey(TextKey::reward_screen_round_label, {std::to_string(roundIndex + 1)});
    LayoutChanger->ChangeTo(LookOf(Round));
    // A round not reached has no record to read, so its tag is left as it is.
    if (Round)
        RecordTagController->Init(*Round);
}

Task<> MedalResultController::Show()
{
    const std::string look = LookOf(Round);
    // Opens the gate for Send and for HasMedal, and so must be set here, before icons are asked
    // for.
    ShowsMedal = MedalOf(Round) != MedalType::None;
    // A look without an entry is simply played without an effect; the sounds below work the same
    // way.
    if (const auto effect = Effects.find(look); effect != Effects.end())
        effect->second->Play();
    if (const auto sound = Sounds.find(look); sound != Sounds.end())
        AudioManager::Instance()->PlaySfx(sound->second.Get());
    // A medal comes in with IntroPositive; "Eliminated" and "NoParticipation" come in with
    // IntroNegative. In both cases the caller can wait for the end.
    if (look != "None")
        return Kinomator->PlayAndWait(ShowsMedal ? KinomationPreset::IntroPositive : KinomationPreset::IntroNegative);
    // The look "None" gets the plain intro and a finished task, so this tile doesn't hold up the
    // row.
    ShowMedalImmediately();
    return CompletedTask();
}

void MedalResultController::ShowMedalImmediately()
{
    // Leaves ShowsMedal untouched. If Show never ran, the flag stays false and Send does nothing.
    Kinomator->PlayAnimation(KinomationPreset::Intro);
}

void MedalResultController::Send(VoraFxUfoGenerator& generator, int amount, std::function<void()> collected)
{
    if (!ShowsMedal)
        return;
    // Subscribed before the start, so that the first arrival can't be missed.
    generator.OnFirstTargetReached.Subscribe(*this, std::move(collected));
    generator.StartUfos(amount);
}

} // namespace Kwex::Valdor
