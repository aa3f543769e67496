#include "game/screens/news/NewsCardController.h"

#include "engine/base/Require.h"
#include "engine/canvas/AspectFitter.h"
#include "engine/canvas/Image.h"
#include "engine/graphics/Sprite.h"
#include "framework/application/Lookups.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/logging/Log.h"
#include "framework/motion/KinomatorBase.h"
#include "game/services/profile/IImageFetcherService.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

static TextKey GetCategoryTextKey(NewsCategory newsCategory)
{
    switch (newsCategory) {
    case NewsCategory::Updates:
        return TextKey::news_topic_updates;
    case NewsCategory::TechnicalIssues:
        return TextKey::news_topic_technical_issues;
    case NewsCategory::Events:
        return TextKey::news_topic_events;
    case NewsCategory::Community:
        return TextKey::news_topic_community;
    case NewsCategory::Giveaway:
        return TextKey::news_topic_giveaway;
    default:
        Require::ThrowOutOfRange("newsCategory");
    }
}

void ShowNewsPicture(Image& image, const Ref<Sprite>& picture)
{
    image.SetSprite(picture);
    image.Owner().Find<AspectFitter>()->SetAspectRatio(picture->Size().x / picture->Size().y);
    image.Owner().SetActive(true);
}

void BaseNewsCardController::Describe(TypeBuilder<BaseNewsCardController>& type)
{
    type.Name("Kwex.Valdor.Controller.News.BaseNewsCardController");
    type.Base<Component>();
    type.Required("Picture", &BaseNewsCardController::Picture);
    type.Required("TitleText", &BaseNewsCardController::TitleText);
    type.Required("DateText", &BaseNewsCardController::DateText);
    type.Required("NewLabel", &BaseNewsCardController::NewLabel);
    type.Required("Button", &BaseNewsCardController::Button);
}

void BaseNewsCardController::Show(Ref<INews> news, std::function<void()> onClick)
{
    Shown = std::move(news);
    TitleText->SetText(Shown->Title);
    if (const int days = Shown->GetDaysSinceCreation())
        DateText->SetTextKey(TextKey::news_days_since_creation, {fmt::to_string(days)});
    else
        DateText->SetTextKey(TextKey::news_today);
    Button->SetClick(std::move(onClick));
    UpdateNewLabel();
    Download = FetchPicture();
}

void BaseNewsCardController::UpdateNewLabel()
{
    NewLabel->SetActive(!Shown->HasSeen);
}

Task<Ref<Sprite>> BaseNewsCardController::FetchPicture()
{
    const std::string url = Shown->Image.Url;
    if (url.empty())
        co_return nullptr;
    const auto response = co_await GetService<IImageFetcherService>()->FetchProfileAvatar(url); // it serves for any picture
    if (!IsAlive())
        co_return nullptr;
    if (response.Fail()) {
        Log::I(this, fmt::format(R"(Error downloading image from news "{}". Url: "{}".)", Shown->Id.ToString(), url));
        co_return nullptr;
    }
    ShowNewsPicture(*Picture, response.Data);
    co_return response.Data;
}

void NewsCardController::Describe(TypeBuilder<NewsCardController>& type)
{
    type.Name("Kwex.Valdor.Controller.News.NewsCardController");
    type.Base<BaseNewsCardController>();
    type.Required("CategoryText", &NewsCardController::CategoryText);
    type.Required("CardTypeLayoutChanger", &NewsCardController::CardTypeLayoutChanger);
    type.Required("Selection", &NewsCardController::Selection);
}
LIST_TYPE(NewsCardController);

void NewsCardController::Init(Ref<INews> news, std::function<void(NewsCardController&)> onClick)
{
    CategoryText->SetTextKey(GetCategoryTextKey(news->Category));
    CardTypeLayoutChanger->ChangeTo(NameOf(news->Category));
    Show(std::move(news), [this, onClick = std::move(onClick)] { onClick(*this); });
}

void NewsCardController::SelectionState(bool selected)
{
    Selection->PlayAnimation(selected ? KinomationPreset::Intro : KinomationPreset::Outro);
}

void NewsVideoCardController::Describe(TypeBuilder<NewsVideoCardController>& type)
{
    type.Name("Kwex.Valdor.Controller.News.NewsVideoCardController");
    type.Base<BaseNewsCardController>();
    type.Required("ChannelText", &NewsVideoCardController::ChannelText);
}
LIST_TYPE(NewsVideoCardController);

void NewsVideoCardController::Init(Ref<INews> news, std::function<void(NewsVideoCardController&)> onClickOpenLink)
{
    ChannelText->SetText(news->Extension.ChannelVideo);
    Show(std::move(news), [this, onClick = std::move(onClickOpenLink)] { onClick(*this); });
}

} // namespace Kwex::Valdor
