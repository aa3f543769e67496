#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "engine/tasks/Task.h"
#include "game/Valdor.h"
#include "game/domain/news/News.h"

#include <functional>
#include <optional>

namespace Orbis {
class Image;
class Sprite;
} // namespace Orbis

namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class ButtonController;
class TextController;

/// What the cards of articles and of videos share. Each fetches its picture once.
class BaseNewsCardController : public Component {
public:
    static void Describe(TypeBuilder<BaseNewsCardController>& type);

    const Ref<INews>& News() const { return Shown; }
    void UpdateNewLabel();

    /// Gives null where there is no picture to be had.
    Task<Ref<Sprite>> ImageDownloadTask() const { return Download.value(); }

protected:
    void Show(Ref<INews> news, std::function<void()> onClick);

private:
    Task<Ref<Sprite>> FetchPicture();

    ObjectRef<Image> Picture;
    ObjectRef<TextController> TitleText;
    ObjectRef<TextController> DateText;
    ObjectRef<SceneObject> NewLabel;
    ObjectRef<ButtonController> Button;
    Ref<INews> Shown;
    std::optional<Task<Ref<Sprite>>> Download;
};

class NewsCardController final : public BaseNewsCardController {
public:
    static void Describe(TypeBuilder<NewsCardController>& type);

    /// Throws ArgumentError for a category that has no name.
    void Init(Ref<INews> news, std::function<void(NewsCardController&)> onClick);
    void SelectionState(bool selected);

private:
    ObjectRef<TextController> CategoryText;
    ObjectRef<DsLayoutChanger> CardTypeLayoutChanger;
    ObjectRef<KinomatorBase> Selection;
};

class NewsVideoCardController final : public BaseNewsCardController {
public:
    static void Describe(TypeBuilder<NewsVideoCardController>& type);

    void Init(Ref<INews> news, std::function<void(NewsVideoCardController&)> onClickOpenLink);

private:
    ObjectRef<TextController> ChannelText;
};

/// Fills the image's frame with a picture of any shape. The image needs an AspectFitter.
void ShowNewsPicture(Image& image, const Ref<Sprite>& picture);

} // namespace Kwex::Valdor
