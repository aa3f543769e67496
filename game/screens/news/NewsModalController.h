#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/domain/news/News.h"

namespace Orbis {
class Toggle;
} // namespace Orbis

namespace Kwex::Tamber {
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class BaseNewsCardController;
class ButtonController;
class INewsModalListener;
class NewsTabController;
class TextController;
class VideosTabController;

/// The sheet of the news: its two tabs, and how much is unseen in each.
class NewsModalController final : public Component {
public:
    static void Describe(TypeBuilder<NewsModalController>& type);

    /// It begins with the articles.
    void Init(Ref<IAllNews> allNews, ObjectRef<INewsModalListener> listener);
    void SelectNews(const Ref<INews>& news);
    void ScrollToTop();

    /// After its item was marked as seen.
    void UpdateCardState(BaseNewsCardController& card);

    bool OpenedVideosTabAtLeastOnce() const { return HasShownVideos; }

private:
    void SelectTab(bool videos);
    void UpdateUnseen();

    ObjectRef<NewsTabController> NewsTab;
    ObjectRef<VideosTabController> VideosTab;
    ObjectRef<KinomatorBase> NewsPage;
    ObjectRef<KinomatorBase> VideosPage;
    ObjectRef<Toggle> VideosToggle;
    ObjectRef<TextController> NewsCounter; // the parent of each is its badge
    ObjectRef<TextController> VideosCounter;
    ObjectRef<ButtonController> ExitButton;

    Ref<IAllNews> Feed;
    bool ShowsVideos = false;
    bool HasShownVideos = false;
};

} // namespace Kwex::Valdor
