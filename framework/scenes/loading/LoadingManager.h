#pragma once
#include "framework/application/IManager.h"
#include "framework/phone/ports/IBackListener.h"

#include <vector>

namespace Kwex::Tamber {

class BackManager;
class BaseLoadingController;
class LoadingManager;

/// Keeps the loading indicator up, and swallows the back key, until Hide: dropping it is not enough.
class LoadingKey final : public Shared, public IBackListener {
public:
    explicit LoadingKey(ObjectRef<LoadingManager> manager) : Manager(manager) {}

    /// Throws the second time.
    void Hide();
    void OnBackClick() override {}

private:
    ObjectRef<LoadingManager> Manager;
};

/// A component that shows a wait in its own way.
class ILoadingObj {
public:
    virtual ~ILoadingObj() = default;
    virtual void Show() = 0;
    virtual void Hide() = 0;
};

template <std::derived_from<ILoadingObj> T>
struct LoadingKeyWithObj {
    void Hide() const { LoadingObj->Hide(); }

    ObjectRef<T> LoadingObj;
};

/// Shows the one loading indicator while anybody holds a key, so that overlapping waits don't hide it from under each other.
class LoadingManager final : public Component, public IManager {
public:
    using Callback = std::function<void(const Ref<LoadingKey>&)>;

    static void Describe(TypeBuilder<LoadingManager>& type);

    LoadingManager& Init(BackManager& backManager);

    /// Calls back once the indicator can be seen, which may be inside this call.
    [[nodiscard]] Ref<LoadingKey> Show(Callback onShowComplete = nullptr);

    /// Has nothing to do with the indicator or its keys.
    template <std::derived_from<ILoadingObj> T>
    [[nodiscard]] LoadingKeyWithObj<T> Show(T& loadingObj)
    {
        loadingObj.Show();
        return {loadingObj};
    }

    bool IsShowing() const { return !Keys.empty(); }

private:
    friend class LoadingKey;

    void OnCreated() override;
    void OnShown();
    void Release(LoadingKey& key);

    ObjectRef<BaseLoadingController> LoadingController;
    ObjectRef<BackManager> Back;
    std::vector<Ref<LoadingKey>> Keys;
    std::vector<std::function<void()>> WaitingForShown;
    bool IsShown = false;
};

} // namespace Kwex::Tamber
