#include "game/screens/matchpodium/MatchPodiumProfileNameplate.h"

#include "engine/canvas/Rectangle.h"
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

void MatchPodiumProfileNameplate::GrowUpTo(float width)
{
    const Rectangle& name = Rectangle::Require(TextName->Owner());
    Rectangle& plate = Rectangle::Require(Owner());
    const float least = plate.Size().x;
    const float margins = least - name.Size().x;
    plate.SetSize(Horizontal, std::clamp(name.PreferredSize().x + margins, least, width));
}

} // namespace Kwex::Valdor
