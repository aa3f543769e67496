/*
 * Opens the news screen in several conditions, either as if it had opened by itself on chosen news
 * or as if the player had clicked. What it shows is prepared in the service's list beforehand.
 */
#include "framework/application/Lookups.h"
#include "game/screens/news/NewsSceneData.h"
#include "game/services/news/INewsService.h"
#include "tests/scenes/samples/ScreenSample.h"

namespace Kwex::Valdor {

static void OpenNewsAt(NewsCategory category)
{
    // Makes the category's news without video important and unseen, so that they are candidates
    // for a screen that opens by itself. Other entries keep their marks.
    for (const Ref<News>& news : GetService<INewsService>()->AllNews()->News)
        if (news->Category == category && !news->Extension.Video) {
            news->Important = true;
            news->HasSeen = false;
        }
    ScreenSample::OpenOverlay(MakeRef<NewsSceneData>(NewsSourceElement::AutomaticallyOpened));
}

SCREEN_SAMPLE(News)
{
    co_return OpenNewsAt(NewsCategory::Giveaway);
}

SCREEN_SAMPLE(NewsWithLinks)
{
    co_return OpenNewsAt(NewsCategory::Updates);
}

SCREEN_SAMPLE(NewsSurvey)
{
    co_return OpenNewsAt(NewsCategory::Community);
}

SCREEN_SAMPLE(NewsVideos)
{
    sample->OpenOverlay(MakeRef<NewsSceneData>(NewsSourceElement::ClickedNag));
    co_await sample->Tap("SafeArea/Sheet/Tabs/VideosToggle");
}

SCREEN_SAMPLE(NewsEmpty)
{
    // Clears the list that the service hands out, before the screen can read it.
    GetService<INewsService>()->AllNews()->News.clear();
    co_return sample->OpenOverlay(MakeRef<NewsSceneData>(NewsSourceElement::ClickedNag));
}

} // namespace Kwex::Valdor
