using Felthaven.Engine.Input;
using static SDL.SDL3;

namespace Felthaven.Engine.Window;

/// <summary>The clipboard that all programs share; it needs an open window.</summary>
public sealed class SystemClipboard : Clipboard
{
    /// <summary>Empty while the clipboard holds a picture, for example.</summary>
    public override string Text
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }
}
