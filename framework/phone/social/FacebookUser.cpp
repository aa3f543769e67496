#include "framework/phone/social/FacebookUser.h"

#include "engine/base/Lists.h"
#include "engine/base/Records.h"
#include "engine/base/Text.h"

namespace Kwex::Tamber {

namespace {

/// The Graph wraps pictures and lists in an object with the member "data".
template <class T>
struct GraphData {
    static void Describe(TypeBuilder<GraphData>& type)
    {
        type.Name("Kwex.Tamber.Plugins.Facebook.Service.Model.GraphData");
        type.Member("data", &GraphData::Data);
    }

    T Data;
};

struct FacebookResponsePictureData {
    static void Describe(TypeBuilder<FacebookResponsePictureData>& type)
    {
        type.Name("Kwex.Tamber.Plugins.Facebook.Service.Model.FacebookResponsePictureData");
        type.Member("url", &FacebookResponsePictureData::Url);
    }

    std::string Url;
};

struct FacebookResponseFriend {
    static void Describe(TypeBuilder<FacebookResponseFriend>& type)
    {
        type.Name("Kwex.Tamber.Plugins.Facebook.Service.Model.FacebookResponseFriend");
        type.Member("id", &FacebookResponseFriend::Id);
        type.Member("name", &FacebookResponseFriend::Name);
        type.Member("picture", &FacebookResponseFriend::Picture);
    }

    FacebookProfile ToDomain() const { return FacebookProfile(Id, Name, Picture.Data.Url); }

    std::string Id;
    std::string Name;
    GraphData<FacebookResponsePictureData> Picture;
};

struct FacebookResponseUser : FacebookResponseFriend {
    static void Describe(TypeBuilder<FacebookResponseUser>& type)
    {
        type.Name("Kwex.Tamber.Plugins.Facebook.Service.Model.FacebookResponseUser");
        type.Base<FacebookResponseFriend>();
        type.Member("email", &FacebookResponseUser::Email);
        type.Member("friends", &FacebookResponseUser::Friends);
    }

    std::string Email;
    GraphData<std::vector<FacebookResponseFriend>> Friends;
};

} // namespace

FacebookProfile::FacebookProfile(std::string id, std::string name, std::string pictureUrl)
    : Id(std::move(id)), Name(IsBlank(name) ? "" : std::move(name)), PictureUrl(IsBlank(pictureUrl) ? "" : std::move(pictureUrl))
{
    if (IsBlank(Id))
        throw InvalidOperationError("id nulo/whitespace");
}

FacebookUser FacebookUser::FromGraph(std::string_view json)
{
    const auto model = ReadRecord<FacebookResponseUser>(json);
    FacebookUser user(model.Id, model.Name, model.Picture.Data.Url);
    user.Email = model.Email;
    user.FriendsList = Select(model.Friends.Data, &FacebookResponseFriend::ToDomain);
    user.LoginType = FacebookUserLoginType::Classic;
    return user;
}

const std::vector<FacebookProfile>& FacebookUser::Friends() const
{
    if (LoginType != FacebookUserLoginType::Classic)
        throw InvalidOperationError("A lista de amigos não está disponível em LimitedLogin! Utilize 'FriendIds'.");
    return FriendsList;
}

std::vector<std::string> FacebookUser::FriendIds() const
{
    return Select(FriendsList, &FacebookProfile::Id);
}

} // namespace Kwex::Tamber
