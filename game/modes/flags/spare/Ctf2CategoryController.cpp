#include "game/modes/flags/spare/Ctf2CategoryController.h"

#include "game/audio/AudioManager.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void Ctf2InputFieldController::Describe(TypeBuilder<Ctf2InputFieldController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctf2.Ctf2InputFieldController");
    type.Base<BaseWordField>();
}
LIST_TYPE(Ctf2InputFieldController);

void Ctf2InputFieldController::ClearText()
{
    BaseWordField::ClearText();
    AudioManager::PlayFeedback(SoundEffect::ClearAnswer);
}

void Ctf2CategoriesView::Describe(TypeBuilder<Ctf2CategoriesView>& type)
{
    type.Name("Kwex.Valdor.View.UiCtf.Ctf2CategoriesView");
    type.Base<Component>();
}
LIST_TYPE(Ctf2CategoriesView);

void Ctf2CategoryView::Describe(TypeBuilder<Ctf2CategoryView>& type)
{
    type.Name("Kwex.Valdor.View.UiCtf.Ctf2CategoryView");
    type.Base<Component>();
}
LIST_TYPE(Ctf2CategoryView);

void Ctf2CategoryController::Describe(TypeBuilder<Ctf2CategoryController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctf2.Ctf2CategoryController");
    type.Base<Component>();
    type.Required("CategoryLabel", &Ctf2CategoryController::CategoryLabel);
    type.Required("View", &Ctf2CategoryController::View);
}
LIST_TYPE(Ctf2CategoryController);

void Ctf2CategoryController::Init(std::uint8_t serverIndex, const std::string& category)
{
    ServerIndex = serverIndex;
    Category = category;
    CategoryLabel->SetText(category);
}

} // namespace Kwex::Valdor
