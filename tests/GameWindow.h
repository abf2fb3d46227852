#pragma once

#include <SDL.h>

/// The one window of a running game. The number that it goes by depends on what else the system has counted.
inline SDL_Window *gameWindow()
{
	Uint32 number = 1;
	while (!SDL_GetWindowFromID(number))
		++number;
	return SDL_GetWindowFromID(number);
}
