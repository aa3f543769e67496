#pragma once
#include "engine/tasks/Task.h"
#include "framework/phone/social/FacebookUser.h"
#include "framework/services/BaseService.h"

namespace Kwex::Tamber {

struct GraphResult;

enum class FacebookServiceCode { Unknown = 70000, Audit = 70101 };
enum class FacebookLoginResult { Unknown, Error, Cancelled, InvalidToken, Success };

/// What is asked for besides the gaming profile.
struct FacebookPermissions {
    bool GamingUserPicture = false;
    bool Email = false;
    bool UserFriends = false;
};

struct FacebookLoginResponse {
    FacebookLoginResult Result = FacebookLoginResult::Unknown;
    std::optional<FacebookUser> User; // after a success
};

class IFacebookService : public virtual IService {
public:
    virtual bool FacebookConnected() const = 0;
    virtual bool LimitedLogin() const = 0;
    virtual bool Initialized() const = 0;

    /// Once. Gives the user of an earlier run's login, or else Unknown.
    virtual Task<FacebookLoginResponse> Initialize(std::string nonce, FacebookPermissions permissions, bool enableAudit) = 0;
    virtual Task<FacebookLoginResponse> Login() = 0;
    virtual void Logout() = 0;

    // While it is on, the backend gets a copy of each call to the Graph.
    virtual void EnableAudit() = 0;
    virtual void DisableAudit() = 0;
};

class FacebookService final : public BaseService, public IFacebookService {
public:
    explicit FacebookService(const ServiceUtils& utils) : BaseService(utils) {}

    bool FacebookConnected() const override;
    bool LimitedLogin() const override { return IsLimited; }
    bool Initialized() const override { return IsInitialized; }
    Task<FacebookLoginResponse> Initialize(std::string nonce, FacebookPermissions permissions, bool enableAudit) override;
    Task<FacebookLoginResponse> Login() override;
    void Logout() override;
    void EnableAudit() override { AuditEnabled = true; }
    void DisableAudit() override { AuditEnabled = false; }

private:
    Task<FacebookLoginResponse> RetrieveUser();
    Task<FacebookLoginResponse> GetUser(std::string accessToken, std::string authToken);
    Task<> Audit(std::string query, GraphResult result);

    FacebookPermissions Permissions;
    std::string Nonce; // for a limited login
    bool IsInitialized = false;
    bool IsLimited = false;
    bool AuditEnabled = false;
};

} // namespace Kwex::Tamber
