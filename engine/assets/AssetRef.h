#pragma once
#include "engine/base/AssetKey.h"
#include "engine/base/Type.h"

namespace Orbis {

/// Loads what the key names, once. Where that fails it is logged, once, unless `mustLoad`, which throws instead.
void ResolveAsset(const AssetKey& asset, const Type& type, bool mustLoad);
/// Null, and logged, where it can't be loaded.
Ref<Shared> CopyAsset(const AssetKey& asset, const Type& type);

/// A member that names an asset by its key, and loads it when first asked; or that holds something made at run time.
/// A template is an AssetRef<SceneObject>.
template <class T>
struct AssetRef : AssetKey {
    AssetRef() = default;
    AssetRef(std::nullptr_t) {}
    explicit AssetRef(std::string key) : AssetKey{std::move(key)} {}
    AssetRef(const Ref<T>& made) : AssetKey{{}, made} {}

    bool IsEmpty() const { return Key.empty() && !Loaded; }

    /// Null where the reference is empty or the asset broken, so that the rest of a screen still works.
    Ref<T> Get() const { return Ref<T>(Peek()); }

    /// The same without counting an owner, for hot paths.
    T* Peek() const
    {
        if (!Loaded && !HasFailed && !Key.empty())
            ResolveAsset(*this, TypeOf<T>(), false);
        return static_cast<T*>(Loaded.Get());
    }

    /// One that nobody shares, and that goes with its last holder: for what is large and seldom seen. Null where Get is.
    Ref<T> Copy() const { return CopyAsset(*this, TypeOf<T>()).template As<T>(); }

    /// These throw where Get gives null.
    T& operator*() const
    {
        if (!Loaded && !Key.empty())
            ResolveAsset(*this, TypeOf<T>(), true);
        return static_cast<T&>(*Loaded);
    }
    T* operator->() const { return &**this; }

    bool operator==(const AssetRef& other) const { return Key == other.Key && (!Key.empty() || Loaded == other.Loaded); }
};

template <class T>
struct TypeMaker<AssetRef<T>> {
    static void Make(Type& type) { MakeValueType<AssetRef<T>>(type, "Asset", TypeKind::Asset, &TypeOf<T>); }
};

} // namespace Orbis
