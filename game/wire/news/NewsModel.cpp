/*
 * Describes the news messages field by field and turns them into domain objects. The conversions
 * run from the outside in: the list maps its items, and an item maps its extension and its image
 * through Mapped while it copies the plain fields. The names passed to the type builder are
 * literals, so renaming a C++ member does not change the described name, and the string has to be
 * edited separately if both are to move.
 */
#include "game/wire/news/NewsModel.h"

#include "game/wire/Mapping.h"

namespace Kwex::Valdor::Wire {

void ImageModel::Describe(TypeBuilder<ImageModel>& type)
{
    type.Name("Kwex.Valdor.Wire.ImageModel");
    type.Member("Url", &ImageModel::Url);
    type.Member("Width", &ImageModel::Width);
    type.Member("Height", &ImageModel::Height);
}

// Fills NewsImage by position. Width and Height are both int, so swapping them here would still
// compile: an image 640 wide and 360 high must arrive as {Url, 640, 360}.
NewsImage ImageModel::ToDomain() const
{
    return {Url, Width, Height};
}

void NewsExtensionModel::Describe(TypeBuilder<NewsExtensionModel>& type)
{
    type.Name("Kwex.Valdor.Wire.NewsExtensionModel");
    type.Member("Coins", &NewsExtensionModel::Coins);
    type.Member("Gems", &NewsExtensionModel::Gems);
    type.Member("ChannelVideo", &NewsExtensionModel::ChannelVideo);
    type.Member("Video", &NewsExtensionModel::Video);
    type.Member("RewardCollected", &NewsExtensionModel::RewardCollected);
}

// Also positional: Coins and Gems share one type, as do Video and RewardCollected, so the compiler
// cannot notice an exchange within either pair.
NewsExtension NewsExtensionModel::ToDomain() const
{
    return {Coins, Gems, ChannelVideo, Video, RewardCollected};
}

void NewsModel::Describe(TypeBuilder<NewsModel>& type)
{
    type.Name("Kwex.Valdor.Wire.NewsModel");
    type.Member("Extension", &NewsModel::Extension);
    type.Member("Identificador", &NewsModel::Identificador);
    type.Member("Id", &NewsModel::Id);
    type.Member("Action", &NewsModel::Action);
    type.Member("ActionParameters", &NewsModel::ActionParameters);
    type.Member("Active", &NewsModel::Active);
    type.Member("Category", &NewsModel::Category);
    type.Member("Image", &NewsModel::Image);
    type.Member("Important", &NewsModel::Important);
    type.Member("Body", &NewsModel::Body);
    type.Member("Title", &NewsModel::Title);
    type.Member("ReleaseDate", &NewsModel::ReleaseDate);
}

// Builds a new News and fills it member by member, so a field added to both types must be copied
// here by hand or it keeps its default.
Ref<News> NewsModel::ToDomain() const
{
    const auto item = MakeRef<News>();
    item->Extension = Mapped(Extension);
    item->Identificador = Identificador;
    item->Id = Id;
    item->Action = Action;
    item->ActionParameters = ActionParameters;
    item->Active = Active;
    item->Category = Category;
    item->Image = Mapped(Image);
    item->Important = Important;
    item->Body = Body;
    item->Title = Title;
    item->ReleaseDate = ReleaseDate;
    // Runs last, when Category and the other fields hold their received values; called earlier, it
    // would see the defaults of a new News.
    item->CheckCategory();
    return item;
}

void NewsMessageListModel::Describe(TypeBuilder<NewsMessageListModel>& type)
{
    type.Name("Kwex.Valdor.Wire.NewsMessageListModel");
    type.Member("News", &NewsMessageListModel::News);
}

// The list is converted first, and the resulting domain items are handed to AllNews as a whole.
Ref<AllNews> NewsMessageListModel::ToDomain() const
{
    return MakeRef<AllNews>(Mapped(News));
}

void NewsRewardModel::Describe(TypeBuilder<NewsRewardModel>& type)
{
    type.Name("Kwex.Valdor.Wire.NewsRewardModel");
    type.Member("GameContent", &NewsRewardModel::GameContent);
    type.Member("PlayerBank", &NewsRewardModel::PlayerBank);
}

// Both parts are optional on the wire and go through Mapped, content first and bank second.
Ref<NewsReward> NewsRewardModel::ToDomain() const
{
    return MakeRef<NewsReward>(Mapped(GameContent), Mapped(PlayerBank));
}

} // namespace Kwex::Valdor::Wire
