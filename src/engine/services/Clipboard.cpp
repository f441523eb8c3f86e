/*
 * Passes text between SDL's clipboard and std::string; SDL's buffer belongs to the caller and must
 * be freed, and null becomes empty text.
 */
#include "engine/services/Clipboard.h"

#include <SDL_clipboard.h>
#include <SDL_stdinc.h>

namespace engine {

std::string Clipboard::text() {
    char* copied = SDL_GetClipboardText();
    std::string text = copied ? copied : "";
    SDL_free(copied);
    return text;
}

void Clipboard::setText(const std::string& text) {
    SDL_SetClipboardText(text.c_str());
}

}  // namespace engine
