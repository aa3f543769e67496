/*
 * Queues popups that are timely and have finished Init, and feeds them to the panel. The front of
 * Messages stays there while it shows and leaves only on OnHide, so a size of 1 after adding means
 * that the panel was free.
 */
#include "game/widgets/popups/PopupManager.h"

#include "engine/base/Lists.h"
#include "game/widgets/popups/PopupController.h"

namespace Kwex::Valdor {

void PopupManager::Describe(TypeBuilder<PopupManager>& type)
{
    type.Name("Kwex.Valdor.Controller.PopupManager");
    type.Base<Component>();
    type.Required("PopupController", &PopupManager::PopupController);
}
LIST_TYPE(PopupManager);

void PopupManager::OnCreated()
{
    PopupController->OnHide.Subscribe(*this, [this] {
        Messages.pop_front();
        ShowFirst();
    });
}

Task<> PopupManager::Admit(Ref<BasePopup> popup)
{
    if (!popup->IsTimely() || !co_await popup->Init() || !IsAlive())
        co_return;
    Messages.push_back(popup);
    if (Messages.size() == 1)
        ShowFirst();
}

void PopupManager::ShowTextOnce(TextKey message)
{
    if (!FindBy(Messages, &BasePopup::Message, message))
        ShowText(message);
}

void PopupManager::TryHideCurrentIfShowing()
{
    PopupController->Hide();
}

void PopupManager::ShowFirst()
{
    // Runs only while nothing shows, so even the front may be dropped.
    std::erase_if(Messages, [](const auto& popup) { return !popup->IsTimely(); });
    if (!Messages.empty())
        PopupController->Show(Messages.front());
}

} // namespace Kwex::Valdor
