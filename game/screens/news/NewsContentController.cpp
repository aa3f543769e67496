#include "game/screens/news/NewsContentController.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/Rectangle.h"
#include "engine/graphics/Sprite.h"
#include "engine/widgets/ScrollView.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomatorBase.h"
#include "game/screens/news/INewsModalListener.h"
#include "game/screens/news/NewsActionPanelController.h"
#include "game/screens/news/NewsCardController.h"
#include "game/widgets/TextController.h"
#include "game/widgets/small/OpenLinkInTextController.h"

namespace Kwex::Valdor {

void NewsContentController::Describe(TypeBuilder<NewsContentController>& type)
{
    type.Name("Kwex.Valdor.Controller.News.NewsContentController");
    type.Base<Component>();
    type.Required("ActionPanel", &NewsContentController::ActionPanel);
    type.Required("Article", &NewsContentController::Article);
    type.Required("PictureFrame", &NewsContentController::PictureFrame);
    type.Required("Picture", &NewsContentController::Picture);
    type.Required("Words", &NewsContentController::Words);
    type.Required("Links", &NewsContentController::Links);
    type.Required("TitleText", &NewsContentController::TitleText);
    type.Required("BodyText", &NewsContentController::BodyText);
    type.Required("LayoutChanger", &NewsContentController::LayoutChanger);
    type.Required("BannerLayoutChanger", &NewsContentController::BannerLayoutChanger);
}
LIST_TYPE(NewsContentController);

void NewsContentController::Init(ObjectRef<INewsModalListener> listener)
{
    ActionPanel->Init([listener](NewsActionPanelController& panel) { listener->OnClickActionPanelButton(panel); });
    Links->Init([listener](const std::string& link) { listener->OnClickOpenLink(link); });
}

void NewsContentController::SetLayoutToNotSelected()
{
    LayoutChanger->ChangeTo("NotSelected");
}

void NewsContentController::SetLayoutToNoNews()
{
    LayoutChanger->ChangeTo("NoNews");
}

void NewsContentController::UpdateContent(Ref<INews> news, Task<Ref<Sprite>> imageDownloadTask)
{
    Shown = news;
    const bool hasRoomForAction = news->Category == NewsCategory::Community || news->Category == NewsCategory::Giveaway;
    LayoutChanger->ChangeTo(hasRoomForAction ? "TextAndAction" : "TextOnly");
    BannerLayoutChanger->ChangeTo(NameOf(news->Category));
    PictureFrame->Owner().SetActive(false);
    TitleText->SetText(news->Title);
    BodyText->SetText(news->Body);
    Words->JumpTo(Vertical, 0);
    ActionPanel->UpdatePanel(news);
    Article->PlayAnimation(KinomationPreset::Intro);
    ShowPictureOf(news, imageDownloadTask).Forget();
}

Task<> NewsContentController::ShowPictureOf(Ref<INews> news, Task<Ref<Sprite>> download)
{
    const Ref<Sprite> picture = co_await download;
    if (!picture || !IsAlive() || Shown != news) // the player may have gone on to another meanwhile
        co_return;
    PictureFrame->Owner().SetActive(true);
    ShowNewsPicture(*Picture, picture);
    PictureFrame->PlayAnimation(KinomationPreset::Intro);
}

} // namespace Kwex::Valdor
