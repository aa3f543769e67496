#include "game/widgets/carousel/LoopingMotion.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/host/Engine.h"
#include "engine/platform/Screen.h"
#include "engine/tasks/Clock.h"
#include "framework/logging/Log.h"

#include <cmath>

namespace Kwex::Valdor {

/// How far a strip with ends can be pulled past them.
static constexpr float Overshoot = 0.1f;
static constexpr float ShareOfNewSpeed = 0.2f;

void LoopingMotion::Describe(TypeBuilder<LoopingMotion>& type)
{
    type.Name("Kwex.Valdor.View.LoopingMotion");
    type.Base<Component>();
    type.Member("Spacing", &LoopingMotion::Spacing);
    type.Member("DragSensitivity", &LoopingMotion::DragSensitivity);
    type.Member("Deceleration", &LoopingMotion::Deceleration);
    type.Member("SnapSpeedThreshold", &LoopingMotion::SnapSpeedThreshold);
    type.Member("EaseTime", &LoopingMotion::EaseTime);
}

void LoopingMotion::ResetState()
{
    Snap.Kill();
    LockTarget.reset();
    IsDragging = false;
    Place = Speed = 0;
    Cursor = Over = 0;
}

void LoopingMotion::Advance()
{
    if (ElementCount() == 0)
        return;
    CheckOver();
    if (!IsDragging)
        Coast();
    for (int index = 0; index < ElementCount(); index++)
        PlaceElement(index, -static_cast<float>(SlotOf(index)) * Spacing);
}

/// Halves go to the even one.
int LoopingMotion::NearestSlot() const
{
    return static_cast<int>(std::lrint(Place / Spacing));
}

/// Of those that show the element, the nearest to the middle; of two, the lower.
int LoopingMotion::SlotOf(int index) const
{
    const int count = ElementCount();
    if (!Loop)
        return index - count;
    const int ahead = (index - Over + count) % count;
    return Cursor + (2 * ahead < count ? ahead : ahead - count);
}

void LoopingMotion::CheckOver()
{
    const int count = ElementCount();
    Cursor = Loop ? NearestSlot() : std::clamp(NearestSlot(), -count, -1);
    const int over = (Cursor % count + count) % count;
    if (const int old = std::exchange(Over, over); old != over)
        OnOverChanged(old, over);
}

void LoopingMotion::Coast()
{
    if (std::abs(Speed) >= SnapSpeedThreshold) {
        Speed *= 1 - std::clamp(Deceleration, 0.f, 1.f);
        Place += Clock::Current().FrameSeconds() * Speed;
    } else if (!LockTarget) {
        GoToAbsolute(Cursor);
    }
    ApplyPosition();
}

void LoopingMotion::ApplyPosition()
{
    if (!Loop)
        Place = std::clamp(Place, -static_cast<float>(ElementCount()) * Spacing - Overshoot, Overshoot - Spacing);
    PlaceContainer(Place);
}

void LoopingMotion::GoTo(int index)
{
    const int count = ElementCount();
    if (count == 0)
        return;
    const float rounds = (Place / Spacing - static_cast<float>(index)) / static_cast<float>(count);
    JumpTo(index + count * (Loop ? static_cast<int>(std::ceil(rounds - 0.5f)) : -1));
}

void LoopingMotion::JumpTo(int slot)
{
    Speed = 0;
    GoToAbsolute(slot);
}

void LoopingMotion::GoToAbsolute(int slot)
{
    if (ElementCount() == 0)
        return;
    if (!Loop)
        slot = std::clamp(slot, -ElementCount(), -1);
    if (std::exchange(LockTarget, slot) == slot)
        return;
    const float target = static_cast<float>(slot) * Spacing;
    const bool isHeadingThere = Speed == 0 || (Speed > 0) == (target >= Place);
    Snap.Kill();
    Snap = TweenValue(*this, Place, target, EaseTime)
               .SetEase(isHeadingThere ? Ease::OutCubic : Ease::InOutCubic)
               .OnComplete([this] { Settle(); });
}

void LoopingMotion::Settle()
{
    Speed = 0;
    if (ElementCount() == 0)
        return;
    CheckOver();
    OnSelected(Over);
}

void LoopingMotion::OnDrag(PointerEvent& event)
{
    if (ElementCount() == 0)
        return;
    Snap.Kill();
    LockTarget.reset();
    IsDragging = true;
    const float delta = event.Delta.x * DragSensitivity / static_cast<float>(Engine::Get<Screen>().Height());
    Place += delta;
    ApplyPosition();
    if (const float seconds = Clock::Current().FrameSeconds(); seconds > 0)
        Speed = std::lerp(Speed, delta / seconds, ShareOfNewSpeed);
}

void LoopingMotion::OnEndDrag(PointerEvent&)
{
    IsDragging = false;
}

} // namespace Kwex::Valdor
