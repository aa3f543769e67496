#pragma once
#include "engine/base/Shared.h"
#include "framework/Tamber.h"

#include <string>
#include <vector>

namespace Kwex::Tamber {

enum class FacebookUserLoginType { Unknown, Classic, LimitedLogin };

struct FacebookProfile {
    /// Throws for a blank id. A blank name or picture stays empty.
    explicit FacebookProfile(std::string id, std::string name = {}, std::string pictureUrl = {});

    std::string Id;
    std::string Name;
    std::string PictureUrl;
};

struct FacebookUser : FacebookProfile {
    using FacebookProfile::FacebookProfile;

    /// From the answer to "/me". Throws where that is no JSON object with an id.
    static FacebookUser FromGraph(std::string_view json);

    /// Throws unless the login is classic: a limited one tells only ids.
    const std::vector<FacebookProfile>& Friends() const;
    std::vector<std::string> FriendIds() const;

    // Secrets; empty where there is none.
    std::string AccessToken;
    std::string AuthToken;

    std::string Email;
    std::vector<FacebookProfile> FriendsList;
    FacebookUserLoginType LoginType = FacebookUserLoginType::Unknown;
};

} // namespace Kwex::Tamber
