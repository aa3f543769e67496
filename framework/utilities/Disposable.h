#pragma once
#include "engine/base/Ref.h"
#include "framework/Tamber.h"

#include <vector>

namespace Kwex::Tamber {

/// Ends when told to, not when its last holder lets go.
class IDisposable {
public:
    virtual ~IDisposable() = default;
    virtual void Dispose() = 0;
};

class CompositeDisposable final : public IDisposable {
public:
    void AddDisposable(Ref<IDisposable> disposable) { Disposables.push_back(std::move(disposable)); }

    /// In the order they were added. They stay in the list.
    void Dispose() override
    {
        for (const Ref<IDisposable>& disposable : std::vector(Disposables))
            disposable->Dispose();
    }

private:
    std::vector<Ref<IDisposable>> Disposables;
};

} // namespace Kwex::Tamber
