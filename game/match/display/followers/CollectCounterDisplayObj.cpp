/*
 * Shows a count over a player, with an icon for the session type and a ground for whether the
 * count is enough. UpdateNumber compares its input with the last values shown and returns early
 * when both match. The first value brings in the whole holder, and later changes animate the
 * number.
 */
#include "game/match/display/followers/CollectCounterDisplayObj.h"

#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomatorBase.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void CollectCounterDisplayObj::Describe(TypeBuilder<CollectCounterDisplayObj>& type)
{
    type.Name("Kwex.Valdor.Controller.UiInfoDisplay.CollectCounterDisplayObj");
    type.Base<DisplayObjBase>();
    type.Required("CounterLabel", &CollectCounterDisplayObj::CounterLabel);
    type.Required("IconLayoutChanger", &CollectCounterDisplayObj::IconLayoutChanger);
    type.Required("BackgroundLayoutChanger", &CollectCounterDisplayObj::BackgroundLayoutChanger);
    type.Required("NumberKinomator", &CollectCounterDisplayObj::NumberKinomator);
    type.Required("HolderKinomator", &CollectCounterDisplayObj::HolderKinomator);
}
LIST_TYPE(CollectCounterDisplayObj);

void CollectCounterDisplayObj::UpdateNumber(int number, bool qualified, SessionType sessionType)
{
    // The session type is not compared, so the icon is chosen anew only along with a new number or
    // state.
    if (number == CurrentNumber && qualified == LastClassifiedState)
        return;
    LastClassifiedState = qualified;
    // The count starts at -1, so a first value of 0 already plays the holder's intro, and going
    // from 0 to 1 plays the number's action. A change of qualified alone plays that action too.
    if (std::exchange(CurrentNumber, number) == NothingShown)
        HolderKinomator->PlayAnimation(KinomationPreset::Intro);
    else
        NumberKinomator->PlayAnimation(KinomationPreset::Action);
    CounterLabel->SetText(std::to_string(number));
    IconLayoutChanger->ChangeTo(sessionType == SessionType::Sup ? "SplitUp" : "Default");
    BackgroundLayoutChanger->ChangeTo(qualified ? "Qualified" : "Warning");
}

} // namespace Kwex::Valdor
