#pragma once
#include "engine/assets/Templates.h"
#include "framework/application/IManager.h"
#include "framework/application/Registry.h"
#include "framework/scenes/tooltips/BaseTooltipController.h"

namespace Kwex::Tamber {

/// Keeps at most one tooltip open: another one ends it at once, a press anywhere with its animation.
class TooltipManager final : public Component, public IManager {
public:
    static void Describe(TypeBuilder<TooltipManager>& type);

    /// The template has a T on its top object.
    template <std::derived_from<BaseTooltipController> T>
    void RegisterTooltipControllerPrefab(Template prefab)
    {
        RegisteredTooltips.Add(typeid(T), std::move(prefab));
    }

    /// A child of the anchor, not shown yet. Absent where the anchor's tooltip is still there.
    template <std::derived_from<BaseTooltipController> T>
    ObjectRef<T> Create(SceneObject& anchor)
    {
        return Create(typeid(T), anchor).template As<T>();
    }

private:
    void OnUpdate() override;
    ObjectRef<BaseTooltipController> Create(const std::type_info& type, SceneObject& anchor);
    static Task<> HideAndDestroy(ObjectRef<BaseTooltipController> tooltip);

    Registry<Template> RegisteredTooltips;
    ObjectRef<BaseTooltipController> Active;
    std::uint64_t CreatedInFrame = 0;
};

} // namespace Kwex::Tamber
