#pragma once
#include "engine/host/Engine.h"
#include "engine/platform/Window.h"

#include <SDL2/SDL.h>

namespace Orbis {

/// A tap on a real key: its place on an English keyboard, what the layout has there, what is held, and what that writes.
inline void StrikeKey(SDL_Scancode place, char32_t onKey, SDL_Keymod held, std::string_view written)
{
    SDL_Event event{.key = {.type = SDL_KEYDOWN, .keysym = {.scancode = place, .sym = SDL_Keycode(onKey), .mod = Uint16(held)}}};
    Engine::Get<Window>().EventArrived(event);
    SDL_Event text{.text = {.type = SDL_TEXTINPUT}};
    written.copy(text.text.text, sizeof text.text.text - 1);
    Engine::Get<Window>().EventArrived(text);
    event.type = SDL_KEYUP;
    Engine::Get<Window>().EventArrived(event);
}

} // namespace Orbis
