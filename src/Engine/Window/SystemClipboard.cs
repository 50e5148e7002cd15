/*
 * Passes text to and from the system clipboard through SDL, giving null out as empty text.
 */
using static SDL.SDL3;

namespace Ruzizezare.Engine;

internal sealed class SystemClipboard : IClipboard
{
    public string Text
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }
}
