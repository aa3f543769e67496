#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"

#include <functional>

namespace Kwex::Valdor {

class ButtonController;
class TextController;

/// The button to the news, with the count of those not yet seen.
class NewsNagController final : public Component {
public:
    static void Describe(TypeBuilder<NewsNagController>& type);

    void Init(std::function<void()> onClick);
    void UpdateNotification();
    void SetInteractable(bool enable);

private:
    ObjectRef<ButtonController> Button;
    ObjectRef<SceneObject> Notification;
    ObjectRef<TextController> NotificationValue;
};

} // namespace Kwex::Valdor
