#include "game/screens/news/NewsActionPanelController.h"

#include "engine/base/Require.h"
#include "engine/objects/SceneObject.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomatorBase.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void NewsActionPanelController::Describe(TypeBuilder<NewsActionPanelController>& type)
{
    type.Name("Kwex.Valdor.Controller.News.NewsActionPanelController");
    type.Base<Component>();
    type.Required("QuantityText", &NewsActionPanelController::QuantityText);
    type.Required("ButtonSurvey", &NewsActionPanelController::ButtonSurvey);
    type.Required("ButtonCollect", &NewsActionPanelController::ButtonCollect);
    type.Required("LayoutChanger", &NewsActionPanelController::LayoutChanger);
    type.Required("Gift", &NewsActionPanelController::Gift);
}
LIST_TYPE(NewsActionPanelController);

void NewsActionPanelController::Init(const std::function<void(NewsActionPanelController&)>& onClickButton)
{
    for (const ObjectRef<ButtonController>& button : {ButtonSurvey, ButtonCollect})
        button->SetClick([this, onClickButton] { onClickButton(*this); });
}

void NewsActionPanelController::UpdatePanel(Ref<INews> news)
{
    Shown = std::move(news);
    Owner().SetActive(Shown->Action != NewsAction::None);
    switch (Shown->Action) {
    case NewsAction::None:
        return;
    case NewsAction::ExternalLink:
        return LayoutChanger->ChangeTo("Survey");
    case NewsAction::RewardCollect:
        return SetUpGiveaway();
    }
    Require::ThrowOutOfRange("Action");
}

void NewsActionPanelController::SetUpGiveaway()
{
    const NewsExtension& gift = Shown->Extension;
    LayoutChanger->ChangeTo(gift.Coins > 0 ? "Coins" : gift.Gems > 0 ? "Gems" : "Skin");
    QuantityText->SetText(fmt::to_string(gift.Coins > 0 ? gift.Coins : gift.Gems));
    UpdateActionButton();
}

void NewsActionPanelController::UpdateActionButton()
{
    const bool isCollected = Shown->Action == NewsAction::RewardCollect && Shown->Extension.RewardCollected;
    ButtonCollect->SetInteractable(!isCollected);
    ButtonCollect->MainText->SetTextKey(isCollected ? TextKey::news_collected_giveaway_button : TextKey::news_giveaway_button);
    Gift->PlayAnimation(isCollected ? KinomationPreset::Action : KinomationPreset::IdlePositive);
}

} // namespace Kwex::Valdor
