#include "game/match/ObjectQualityConfigurer.h"

#include "engine/objects/SceneObject.h"
#include "engine/physics/Collider.h"
#include "framework/logging/Log.h"
#include "game/match/GameWorldEssentials.h"
#include "game/quality/GlobalQualitySettings.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void ObjectQualityConfigurer::Describe(TypeBuilder<ObjectQualityConfigurer>& type)
{
    type.Name("Kwex.Valdor.Controller.ObjectQualityConfigurer");
    type.Base<Component>();
    type.Member("ObjectsActiveInMedium", &ObjectQualityConfigurer::ObjectsActiveInMedium);
    type.Member("ObjectsActiveInHigh", &ObjectQualityConfigurer::ObjectsActiveInHigh);
    type.Member("LowExclusives", &ObjectQualityConfigurer::LowExclusives);
}
LIST_TYPE(ObjectQualityConfigurer);

void ObjectQualityConfigurer::Validate() const
{
    for (const auto* const objects : {&LowExclusives, &ObjectsActiveInMedium, &ObjectsActiveInHigh})
        for (const ObjectRef<SceneObject>& object : *objects)
            if (object->FindBelow<Collider>(Inactive::Include))
                throw InvalidOperationError(
                    fmt::format("{} has a collider, and so can't depend on the quality.", object->Path()));
}

void ObjectQualityConfigurer::OnStarted()
{
    if (!GameWorldEssentials::Essentials)
        return;
    Apply(GlobalQualitySettings::GetShownQuality());
    GameWorldEssentials::Essentials->QualitySettings->OnGlobalQualityChanged.Subscribe(
        *this, [this](GlobalQuality, GlobalQuality) { Apply(GlobalQualitySettings::GetShownQuality()); });
}

void ObjectQualityConfigurer::Apply(GlobalQuality quality) const
{
    if (!GameWorldEssentials::Essentials) {
        Log::E(this, InvalidOperationError("Essentials não está configurado!"));
        return;
    }
    const auto setActive = [](const std::vector<ObjectRef<SceneObject>>& objects, bool active) {
        for (const ObjectRef<SceneObject>& object : objects)
            object->SetActive(active);
    };
    setActive(LowExclusives, quality == GlobalQuality::Low);
    setActive(ObjectsActiveInMedium, quality != GlobalQuality::Low);
    setActive(ObjectsActiveInHigh, quality == GlobalQuality::High);
}

} // namespace Kwex::Valdor
