/*
 * Lets a group fade its subtree and forbid interaction in it. An enabled group enters itself in
 * its Rectangle as OwnGroup, which is where AllowsInteraction looks on its way up, so a disabled
 * one has no say. Changes of opacity only mark the rectangle as moved, while those that can alter
 * the answer also go through Announce.
 */
#include "engine/canvas/CanvasGroup.h"

#include "engine/canvas/CanvasSystem.h"
#include "engine/canvas/Rectangle.h"

namespace Orbis {

void CanvasGroup::Describe(TypeBuilder<CanvasGroup>& type)
{
    type.Name("Orbis.CanvasGroup");
    type.Base<CanvasPart>();
    type.Member("Alpha", &CanvasGroup::Opacity);
    type.Member("Interactable", &CanvasGroup::Interactable);
    type.Member("BlocksRaycasts", &CanvasGroup::Blocks);
    type.Member("IgnoreParentGroups", &CanvasGroup::StandsAlone);
}
LIST_TYPE(CanvasGroup);

bool CanvasGroup::AllowsInteraction(const SceneObject& object)
{
    for (const SceneObject* above = &object; above; above = above->Parent()) {
        const Rectangle* const place = Rectangle::Of(*above);
        const CanvasGroup* const group = place ? place->OwnGroup : nullptr;
        // The nearest group that forbids or stands alone decides. An interactable one that stands
        // alone thus allows it even below a locked group.
        if (group && (!group->Interactable || group->StandsAlone))
            return group->Interactable;
    }
    return true;
}

void CanvasGroup::SetAlpha(float alpha)
{
    alpha = std::clamp(alpha, 0.f, 1.f);
    if (std::exchange(Opacity, alpha) == alpha)
        return;
    if (Rectangle* const place = RunningPlace())
        place->MarkMoved();
}

void CanvasGroup::SetInteractable(bool isInteractable)
{
    if (std::exchange(Interactable, isInteractable) != isInteractable && IsRunning())
        Announce();
}

void CanvasGroup::SetIgnoreParentGroups(bool ignores)
{
    if (std::exchange(StandsAlone, ignores) != ignores && IsRunning())
        Announce();
}

void CanvasGroup::Announce()
{
    Place().MarkMoved();
    CanvasSystem::Current().GroupsChanged();
}

void CanvasGroup::OnMembersChanged()
{
    CanvasPart::OnMembersChanged();
    // Members are written past SetAlpha, so the range is restored here.
    Opacity = std::clamp(Opacity, 0.f, 1.f);
    if (IsRunning())
        Announce();
}

void CanvasGroup::OnEnabled()
{
    Rectangle& place = Place();
    place.OwnGroup = this;
    place.MarkMoved();
    if (!Interactable || StandsAlone)
        Announce();
}

void CanvasGroup::OnDisabled()
{
    Rectangle* const place = Rectangle::Of(Owner());
    if (!place || place->OwnGroup != this)
        return;
    // Cleared before Announce, so that whoever asks again no longer finds this group.
    place->OwnGroup = nullptr;
    place->MarkMoved();
    if (!Interactable || StandsAlone)
        Announce();
}

} // namespace Orbis
