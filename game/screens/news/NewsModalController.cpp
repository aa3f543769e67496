#include "game/screens/news/NewsModalController.h"

#include "engine/widgets/Toggle.h"
#include "framework/motion/KinomatorBase.h"
#include "game/screens/news/INewsModalListener.h"
#include "game/screens/news/NewsCardController.h"
#include "game/screens/news/NewsTabController.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void NewsModalController::Describe(TypeBuilder<NewsModalController>& type)
{
    type.Name("Kwex.Valdor.Controller.News.NewsModalController");
    type.Base<Component>();
    type.Required("NewsTab", &NewsModalController::NewsTab);
    type.Required("VideosTab", &NewsModalController::VideosTab);
    type.Required("NewsPage", &NewsModalController::NewsPage);
    type.Required("VideosPage", &NewsModalController::VideosPage);
    type.Required("VideosToggle", &NewsModalController::VideosToggle);
    type.Required("NewsCounter", &NewsModalController::NewsCounter);
    type.Required("VideosCounter", &NewsModalController::VideosCounter);
    type.Required("ExitButton", &NewsModalController::ExitButton);
}
LIST_TYPE(NewsModalController);

void NewsModalController::Init(Ref<IAllNews> allNews, ObjectRef<INewsModalListener> listener)
{
    Feed = std::move(allNews);
    ExitButton->SetClick([listener] { listener->OnClickExit(); });
    VideosToggle->ValueChanged.Subscribe(*this, [this](bool isOn) { SelectTab(/*videos=*/isOn); }); // the other turns it off
    NewsTab->Init(*Feed, listener);
    VideosTab->Init(*Feed, listener);
    UpdateUnseen();
}

void NewsModalController::SelectTab(bool videos)
{
    if (std::exchange(ShowsVideos, videos) == videos)
        return;
    HasShownVideos |= videos;
    NewsPage->PlayAnimation(videos ? KinomationPreset::Outro : KinomationPreset::Intro);
    VideosPage->PlayAnimation(videos ? KinomationPreset::Intro : KinomationPreset::Outro);
}

void NewsModalController::SelectNews(const Ref<INews>& news)
{
    if (news->Extension.Video)
        VideosToggle->SetIsOn(true);
    else
        NewsTab->Select(news);
}

void NewsModalController::ScrollToTop()
{
    NewsTab->ForceScrollBarToTop();
    VideosTab->ForceScrollBarToTop();
}

void NewsModalController::UpdateCardState(BaseNewsCardController& card)
{
    UpdateUnseen();
    card.UpdateNewLabel();
}

void NewsModalController::UpdateUnseen()
{
    for (const auto& [counter, unseen] :
        {std::pair(NewsCounter, Feed->UnseenNews()), std::pair(VideosCounter, Feed->UnseenVideos())}) {
        counter->Owner().Parent()->SetActive(unseen > 0);
        counter->SetText(fmt::to_string(unseen));
    }
}

} // namespace Kwex::Valdor
