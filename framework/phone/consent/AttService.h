#pragma once
#include "engine/tasks/Task.h"
#include "framework/services/BaseService.h"

namespace Kwex::Tamber {

/// The last two tell that the prompt was shown just now.
enum class AttResult { Unknown, Unsupported, Restricted, Denied, Authorized, ShownAuthorized, ShownDenied };

/// The system's prompt for leave to track the player across apps.
class IAttService : public virtual IService {
public:
    virtual Task<AttResult> ShowAttModalIfNecessary() = 0;
};

/// For systems that have no such prompt.
class AttService final : public BaseService, public IAttService {
public:
    explicit AttService(const ServiceUtils& utils) : BaseService(utils) {}

    Task<AttResult> ShowAttModalIfNecessary() override { co_return AttResult::Unsupported; }
};

} // namespace Kwex::Tamber
