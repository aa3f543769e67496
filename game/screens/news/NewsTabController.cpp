#include "game/screens/news/NewsTabController.h"

#include "engine/animation/CanvasTweens.h"
#include "engine/canvas/Rectangle.h"
#include "engine/widgets/ScrollView.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "game/screens/news/INewsModalListener.h"
#include "game/screens/news/NewsCardController.h"
#include "game/screens/news/NewsContentController.h"

namespace Kwex::Valdor {

static constexpr float ListMoveSeconds = 0.25f;

/// To a place from 0, its lower end, to 1.
static void MoveList(Tween& running, ScrollView& list, float place)
{
    running.Kill();
    running = TweenScroll(list, Axis::Y, place, ListMoveSeconds);
}

void NewsTabController::Describe(TypeBuilder<NewsTabController>& type)
{
    type.Name("Kwex.Valdor.Controller.News.NewsTabController");
    type.Base<Component>();
    type.Required("SocialNetworks", &NewsTabController::SocialNetworks);
    type.Required("Content", &NewsTabController::Content);
    type.Required("List", &NewsTabController::List);
    type.Required("CardTemplate", &NewsTabController::CardTemplate);
}
LIST_TYPE(NewsTabController);

void NewsTabController::Init(const AllNews& allNews, ObjectRef<INewsModalListener> listener)
{
    NewsModalListener = listener;
    SocialNetworks->Init(
        [listener](SocialNetworksPanelController::SocialNetwork network) { listener->OnClickSocialNetwork(network); });
    Content->Init(listener);
    Content->SetLayoutToNoNews();
    for (const Ref<INews>& news : allNews.News) {
        if (news->Extension.RewardCollected)
            continue;
        Content->SetLayoutToNotSelected();
        if (news->Extension.Video || !news->Active)
            continue;
        Cards.push_back(Instantiate(CardTemplate, &List->Content()->Owner()).Find<NewsCardController>());
        Cards.back()->Init(news, [this](NewsCardController& card) { SelectCard(card); });
    }
}

void NewsTabController::Select(const Ref<INews>& news)
{
    for (const ObjectRef<NewsCardController>& card : Cards)
        if (card->News() == news)
            return SelectCard(*card);
}

void NewsTabController::SelectCard(NewsCardController& card)
{
    if (card.News() == Content->News())
        return;
    MoveScrollToCard(card);
    if (SelectedCard)
        SelectedCard->SelectionState(false);
    SelectedCard = ObjectRef(card);
    card.SelectionState(true);
    NewsModalListener->OnClickNewsCard(card);
    Content->UpdateContent(card.News(), card.ImageDownloadTask());
}

void NewsTabController::MoveScrollToCard(const NewsCardController& card)
{
    const float above = Rectangle::Require(card.Owner()).Size().y * float(card.Owner().SiblingIndex());
    MoveList(Scrolling, *List, 1 - above / List->Content()->Size().y);
}

void NewsTabController::ForceScrollBarToTop()
{
    MoveList(Scrolling, *List, 1);
}

void VideosTabController::Describe(TypeBuilder<VideosTabController>& type)
{
    type.Name("Kwex.Valdor.Controller.News.VideosTabController");
    type.Base<Component>();
    type.Required("LayoutChanger", &VideosTabController::LayoutChanger);
    type.Required("List", &VideosTabController::List);
    type.Required("CardTemplate", &VideosTabController::CardTemplate);
}
LIST_TYPE(VideosTabController);

void VideosTabController::Init(const AllNews& allNews, ObjectRef<INewsModalListener> listener)
{
    bool hasVideos = false;
    for (const Ref<INews>& news : allNews.News) {
        if (!news->Extension.Video || news->Extension.RewardCollected)
            continue;
        hasVideos = true;
        if (news->Active)
            Instantiate(CardTemplate, &List->Content()->Owner())
                .Find<NewsVideoCardController>()
                ->Init(news, [listener](NewsVideoCardController& card) { listener->OnClickVideoCard(card); });
    }
    LayoutChanger->ChangeTo(hasVideos ? "HasVideos" : "NoVideos");
}

void VideosTabController::ForceScrollBarToTop()
{
    MoveList(Scrolling, *List, 1);
}

} // namespace Kwex::Valdor
