#pragma once
#include "engine/animation/Tween.h"
#include "engine/assets/Templates.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"
#include "game/domain/news/News.h"

namespace Orbis {
class ScrollView;
} // namespace Orbis

namespace Kwex::Tamber {
class DsLayoutChanger;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class INewsModalListener;
class NewsCardController;
class NewsContentController;
class SocialNetworksPanelController;

/// The cards of the articles, and the page of the chosen one. A gift collected now keeps its card until the next visit.
class NewsTabController final : public Component {
public:
    static void Describe(TypeBuilder<NewsTabController>& type);

    void Init(const AllNews& allNews, ObjectRef<INewsModalListener> listener);

    /// Does nothing for one that has no card.
    void Select(const Ref<INews>& news);
    void ForceScrollBarToTop();
    void MoveScrollToCard(const NewsCardController& card);

private:
    void SelectCard(NewsCardController& card);

    ObjectRef<SocialNetworksPanelController> SocialNetworks;
    ObjectRef<NewsContentController> Content;
    ObjectRef<ScrollView> List;
    Template CardTemplate;

    ObjectRef<INewsModalListener> NewsModalListener;
    std::vector<ObjectRef<NewsCardController>> Cards;
    ObjectRef<NewsCardController> SelectedCard;
    Tween Scrolling;
};

/// The cards of the videos, which open outside the game.
class VideosTabController final : public Component {
public:
    static void Describe(TypeBuilder<VideosTabController>& type);

    void Init(const AllNews& allNews, ObjectRef<INewsModalListener> listener);
    void ForceScrollBarToTop();

private:
    ObjectRef<DsLayoutChanger> LayoutChanger;
    ObjectRef<ScrollView> List;
    Template CardTemplate;
    Tween Scrolling;
};

} // namespace Kwex::Valdor
