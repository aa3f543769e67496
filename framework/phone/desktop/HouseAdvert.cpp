/*
 * Opens the game's own advert or banner as a phone sheet, and times the advert. Show prepares the
 * sheet and starts Run, which waits for its first answer, while OnUpdate adds up Elapsed frame by
 * frame. The two meet in Elapsed: when the answer comes, Run compares it with Seconds and reports
 * the result through `end`.
 */
#include "framework/phone/desktop/HouseAdvert.h"

#include "engine/base/Random.h"
#include "engine/host/Engine.h"
#include "engine/objects/SceneObject.h"
#include "engine/sound/AudioSource.h"
#include "engine/tasks/Task.h"
#include "engine/text/Lettering.h"

#include <cmath>

namespace Kwex::Tamber {

void HouseAdvert::Describe(TypeBuilder<HouseAdvert>& type)
{
    type.Name("Kwex.Tamber.Phone.HouseAdvert");
    type.Base<Component>();
    type.Member("Seconds", &HouseAdvert::Seconds);
    type.Required("Motifs", &HouseAdvert::Motifs);
    type.Required("Countdown", &HouseAdvert::Countdown);
    type.Required("Progress", &HouseAdvert::Progress);
    type.Required("WhileRunning", &HouseAdvert::WhileRunning);
    type.Required("AtTheEnd", &HouseAdvert::AtTheEnd);
    type.Required("RewardNotice", &HouseAdvert::RewardNotice);
    type.Required("Tune", &HouseAdvert::Tune);
    type.Required("Fanfare", &HouseAdvert::Fanfare);
}
LIST_TYPE(HouseAdvert);

PhoneSheet& HouseAdvert::Show(bool givesReward, bool isMuted, TaskSource<bool> end)
{
    PhoneSheet& sheet = PhoneSheet::Open("templates/phone/HouseAdvert.json");
    HouseAdvert& advert = *sheet.Owner().Find<HouseAdvert>();
    // Nothing here hides the other motifs, so the template must have them inactive.
    advert.Motifs->Child(Random::Range(0, advert.Motifs->ChildCount())).SetActive(true);
    advert.RewardNotice->SetActive(givesReward);
    advert.SetMuted(isMuted);
    advert.Tune->Play();
    advert.Run(end).Forget();
    return sheet;
}

PhoneSheet& HouseAdvert::ShowBanner(BannerPosition position)
{
    PhoneSheet& sheet = PhoneSheet::Open("templates/phone/HouseBanner.json");
    sheet.Owner().At(position == BannerPosition::BottomCenter ? "Safe/Bottom" : "Safe/Top").SetActive(true);
    return sheet;
}

void HouseAdvert::SetMuted(bool isMuted)
{
    // Both are set, as the fanfare follows the tune and a change may come before or after that.
    Tune->Mute = isMuted;
    Fanfare->Mute = isMuted;
}

Task<> HouseAdvert::Run(TaskSource<bool> end)
{
    co_await Owner().Find<PhoneSheet>()->NextAnswer();
    // With 5 seconds to run, an answer after 3 gives false; once the countdown has ended it gives
    // true.
    end.TrySet(Elapsed >= Seconds);
}

/// In real time, whatever the game has done to its own; but not while nobody can see it.
void HouseAdvert::OnUpdate()
{
    if (Elapsed >= Seconds || Engine::Current().IsPaused())
        return;
    // Capped, so that Elapsed ends at exactly Seconds: the scale below stays within 1, and the
    // checks against Seconds hold.
    Elapsed = std::min(Elapsed + Clock::Current().RealFrameSeconds(), Seconds);
    // Rounded up: 3.2 seconds left reads as 4, and 0 appears only at the end.
    Countdown->SetText(std::to_string(std::lround(std::ceil(Seconds - Elapsed))));
    Progress->SetLocalScale({Elapsed / Seconds, 1, 1});
    if (Elapsed < Seconds)
        return;
    // Reached once, as the check at the top returns in every later frame.
    WhileRunning->SetActive(false);
    AtTheEnd->SetActive(true);
    Tune->Stop();
    Fanfare->Play();
}

} // namespace Kwex::Tamber
