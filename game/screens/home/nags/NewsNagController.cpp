/*
 * Runs the news button: Init gives it its click, and UpdateNotification sets the count of unseen
 * news. The two are independent, so setting the click doesn't fill in the count.
 */
#include "game/screens/home/nags/NewsNagController.h"

#include "framework/application/Lookups.h"
#include "game/services/news/INewsService.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void NewsNagController::Describe(TypeBuilder<NewsNagController>& type)
{
    type.Name("Kwex.Valdor.Controller.Home.NewsNagController");
    type.Base<Component>();
    type.Required("Button", &NewsNagController::Button);
    type.Required("Notification", &NewsNagController::Notification);
    type.Required("NotificationValue", &NewsNagController::NotificationValue);
}
LIST_TYPE(NewsNagController);

void NewsNagController::Init(std::function<void()> onClick)
{
    Button->SetClick(std::move(onClick));
}

void NewsNagController::UpdateNotification()
{
    // The count is read at the moment of the call and nothing here listens for changes, so the
    // caller must call again once news has been seen.
    const int unseen = GetService<INewsService>()->AllNews()->AllUnseen();
    Notification->SetActive(unseen > 0);
    NotificationValue->SetText(fmt::to_string(unseen));
}

void NewsNagController::SetInteractable(bool enable)
{
    Button->SetInteractable(enable);
}

} // namespace Kwex::Valdor
