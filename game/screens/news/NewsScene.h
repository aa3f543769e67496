#pragma once
#include "game/screens/news/INewsModalListener.h"
#include "game/screens/news/NewsSceneData.h"
#include "game/widgets/BaseValdorOverlayScene.h"

namespace Kwex::Valdor {

class ButtonController;
class INewsService;
class News;
class NewsModalController;

/// Articles, gifts and videos. Closing it marks all as seen that was in the tabs which the player looked at.
class NewsScene final : public BaseValdorOverlayScene<NewsSceneData, NewsSceneDataResult>, public INewsModalListener {
public:
    static void Describe(TypeBuilder<NewsScene>& type);

    void OnBackClick() override { OnClickExit(); }

    void OnClickSocialNetwork(SocialNetworksPanelController::SocialNetwork network) override;
    void OnClickActionPanelButton(NewsActionPanelController& panel) override;
    void OnClickVideoCard(NewsVideoCardController& card) override;
    void OnClickNewsCard(NewsCardController& card) override;
    void OnClickExit() override;
    void OnClickOpenLink(const std::string& stringLink) override;

private:
    Task<> DidLoad() override;
    Task<> DidAppear() override;
    Task<> ValdorWillDisappear() override;

    void OpenLinkOf(const News& news, ExternalNavigationOrigin origin) const;
    Task<> CollectGift(ObjectRef<NewsActionPanelController> panel);

    ObjectRef<NewsModalController> Modal;
    ObjectRef<ButtonController> OverlayButton;
    Ref<INewsService> NewsService;
};

} // namespace Kwex::Valdor
