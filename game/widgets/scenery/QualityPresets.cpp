/*
 * Applies the stored preset when created, and on each CycleQuality steps to the next one, stores
 * its index and applies it.
 */
#include "game/widgets/scenery/QualityPresets.h"

#include "engine/assets/StoredSettings.h"
#include "engine/base/Checked.h"
#include "engine/host/Engine.h"

namespace Kwex::Valdor {
namespace {

constexpr std::string_view StoredPreset = "ctf_quality";
constexpr int DefaultPreset = 1;

} // namespace

void QualityPresets::Describe(TypeBuilder<QualityPresets>& type)
{
    type.Name("Kwex.Valdor.Vfx.Performance.QualityPresets");
    type.Base<Component>();
    type.Required("Presets", &QualityPresets::Presets);
    type.Method("CycleQuality", &QualityPresets::CycleQuality);
}
LIST_TYPE(QualityPresets);

void QualityPresets::OnCreated()
{
    const int stored = StoredSettings::Current().GetInt(StoredPreset, DefaultPreset);
    // An index that the list doesn't have falls back to the default: with three presets, a stored
    // 3 gives preset 1.
    Apply(stored >= 0 && stored < std::ssize(Presets) ? stored : DefaultPreset);
}

void QualityPresets::CycleQuality()
{
    // The count starts from the field's own 2, not from the stored preset. With three presets the
    // first call reaches 3 and wraps to 0.
    if (++CyclePosition >= std::ssize(Presets))
        CyclePosition = 0;
    StoredSettings::Current().SetInt(StoredPreset, CyclePosition);
    Apply(CyclePosition);
}

void QualityPresets::Apply(int index)
{
    Engine::Get<Quality>().SetPreset(At(Presets, index));
}

} // namespace Kwex::Valdor
