#include "game/screens/matchpodium/MatchPodiumProfileNameplate.h"

#include "framework/design/layouts/DsLayoutChanger.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void MatchPodiumProfileNameplate::Describe(TypeBuilder<MatchPodiumProfileNameplate>& type)
{
    type.Name("Kwex.Valdor.Controller.MatchPodiumProfileNameplate");
    type.Base<Component>();
    type.Required("TextName", &MatchPodiumProfileNameplate::TextName);
    type.Required("PowerText", &MatchPodiumProfileNameplate::PowerText);
    type.Required("LayoutChanger", &MatchPodiumProfileNameplate::LayoutChanger);
}
LIST_TYPE(MatchPodiumProfileNameplate);

void MatchPodiumProfileNameplate::Init(const std::string& username, int power, TeamDefinition team)
{
    PowerText->SetText(std::to_string(power));
    TextName->SetText(username);
    LayoutChanger->ChangeTo(team == TeamDefinition::TeamA ? "TeamA" : team == TeamDefinition::TeamB ? "TeamB" : "Neutral");
}

} // namespace Kwex::Valdor
