#include "engine/platform/Clipboard.h"

#include "engine/base/Console.h"
#include "engine/host/Engine.h"
#include "engine/platform/Window.h"

#include <SDL2/SDL.h>
#include <fmt/format.h>

#include <memory>

namespace Orbis {

std::string Clipboard::Text() const
{
    if (!Engine::Get<Window>().IsShown())
        return Own;
    const std::unique_ptr<char, void (*)(void*)> text(SDL_GetClipboardText(), SDL_free);
    return text ? text.get() : "";
}

void Clipboard::SetText(std::string text)
{
    if (!Engine::Get<Window>().IsShown())
        Own = std::move(text);
    else if (SDL_SetClipboardText(text.c_str()) != 0)
        Console::Warning(fmt::format("The clipboard can't be written: {}", SDL_GetError()));
}

} // namespace Orbis
