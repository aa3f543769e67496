#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "engine/tasks/Task.h"
#include "game/Valdor.h"
#include "game/domain/news/News.h"

namespace Orbis {
class Image;
class ScrollView;
class Sprite;
} // namespace Orbis

namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class INewsModalListener;
class NewsActionPanelController;
class OpenLinkInTextController;
class TextController;

/// The page that shows the chosen article.
class NewsContentController final : public Component {
public:
    static void Describe(TypeBuilder<NewsContentController>& type);

    void Init(ObjectRef<INewsModalListener> listener);
    void UpdateContent(Ref<INews> news, Task<Ref<Sprite>> imageDownloadTask);
    void SetLayoutToNotSelected();
    void SetLayoutToNoNews();

    /// Null until one is chosen.
    const Ref<INews>& News() const { return Shown; }

private:
    Task<> ShowPictureOf(Ref<INews> news, Task<Ref<Sprite>> download);

    ObjectRef<NewsActionPanelController> ActionPanel;
    ObjectRef<KinomatorBase> Article;
    ObjectRef<KinomatorBase> PictureFrame;
    ObjectRef<Image> Picture;
    ObjectRef<ScrollView> Words;
    ObjectRef<OpenLinkInTextController> Links;
    ObjectRef<TextController> TitleText;
    ObjectRef<TextController> BodyText;
    ObjectRef<DsLayoutChanger> LayoutChanger;
    ObjectRef<DsLayoutChanger> BannerLayoutChanger;
    Ref<INews> Shown;
};

} // namespace Kwex::Valdor
