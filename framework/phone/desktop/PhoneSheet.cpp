/*
 * Makes a sheet from a template and turns presses on its buttons into answers that a coroutine can
 * await. OnCreated ties the buttons to Answer, with the name of the button's object as the text;
 * NextAnswer puts a task source into Waiting, and Tell completes it. An answer that comes while
 * nobody waits is lost.
 */
#include "framework/phone/desktop/PhoneSheet.h"

#include "engine/assets/Scenes.h"
#include "engine/assets/Templates.h"
#include "engine/canvas/Canvas.h"
#include "engine/tasks/Tasks.h"
#include "engine/text/Lettering.h"
#include "engine/widgets/Button.h"
#include "framework/phone/ports/IHostedApplication.h"

namespace Kwex::Tamber {

void PhoneSheet::Describe(TypeBuilder<PhoneSheet>& type)
{
    type.Name("Kwex.Tamber.Phone.PhoneSheet");
    type.Base<Component>();
    type.Member("TakesBackKey", &PhoneSheet::TakesBackKey);
    type.Member("ClosesAtAnyAnswer", &PhoneSheet::ClosesAtAnyAnswer);
}
LIST_TYPE(PhoneSheet);

PhoneSheet& PhoneSheet::Open(const std::string& templateKey)
{
    const ObjectRef<IHostedApplication> application = Scenes::Current().Find<IHostedApplication>();
    return *Instantiate(templateKey, application ? &application->Home() : nullptr).Find<PhoneSheet>();
}

void PhoneSheet::OnCreated()
{
    // Inactive ones too, or the buttons on a page that is hidden at first would never answer.
    for (const ObjectRef<Button>& button : Owner().FindAllBelow<Button>(Inactive::Include))
        button->Clicked.Subscribe(*this, [this, name = button->OwnerName()] { Answer(name); });
    if (const auto application = Scenes::Current().Find<IHostedApplication>(); application && TakesBackKey)
        application->GiveBackKey(*this, *Owner().Find<Canvas>());
}

Task<std::string> PhoneSheet::NextAnswer()
{
    if (!IsAlive())
        return CompletedTask(std::string());
    // Calls made before the next answer share one source, and so hear the same answer.
    return (Waiting ? *Waiting : Waiting.emplace()).Task();
}

void PhoneSheet::SetText(std::string_view path, std::string text)
{
    Owner().At(path).Find<Lettering>()->SetText(std::move(text));
}

void PhoneSheet::Answer(const std::string& answer)
{
    Tell(answer);
    // Whoever has just been told may have closed the sheet already.
    if (ClosesAtAnyAnswer && IsAlive())
        Close();
}

void PhoneSheet::Tell(const std::string& answer)
{
    // Emptied before the source is completed, so that a NextAnswer called by the woken code gets a
    // new source and not the one already answered.
    if (const auto waiting = std::exchange(Waiting, std::nullopt))
        waiting->TrySet(answer);
}

} // namespace Kwex::Tamber
