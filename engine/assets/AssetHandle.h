#pragma once
#include "engine/tasks/Task.h"

#include <optional>

namespace Orbis {

/// A load in the background. Until it is released, or its last copy goes, it keeps the asset from being unloaded as unused.
template <class T>
class AssetHandle {
public:
    AssetHandle() = default;
    explicit AssetHandle(Orbis::Task<Ref<Shared>> load) : State(MakeRef<Load>()) { State->Loading = std::move(load); }

    /// False if never started, or released through any copy. Nothing else may be asked of it then.
    bool IsValid() const { return State && State->Loading; }

    bool IsDone() const { return Loading().IsDone(); }
    float Fraction() const { return IsDone() ? 1 : 0; }

    /// Null until done, and where it failed or the key was empty.
    Ref<T> Result() const { return IsDone() && !Failure() ? Loading().Result().template As<T>() : nullptr; }

    /// An UnknownAssetError for a key that names nothing.
    std::exception_ptr Failure() const { return Loading().Failure(); }

    /// Gives the asset, or throws the failure.
    Orbis::Task<Ref<T>> Task() const { return Typed(Loading()); }

    void Release() const
    {
        Loading();
        State->Loading.reset();
    }

private:
    struct Load : Shared {
        std::optional<Orbis::Task<Ref<Shared>>> Loading;
    };

    static Orbis::Task<Ref<T>> Typed(Orbis::Task<Ref<Shared>> load)
    {
        const Ref<Shared> asset = co_await load;
        co_return asset.As<T>();
    }

    const Orbis::Task<Ref<Shared>>& Loading() const
    {
        if (!IsValid())
            throw InvalidOperationError("The asset handle is not valid: it was never started, or has been released.");
        return *State->Loading;
    }

    Ref<Load> State;
};

} // namespace Orbis
