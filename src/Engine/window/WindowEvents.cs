using System.Numerics;
using Felthaven.Engine.Frame;
using Felthaven.Engine.Input;
using SDL;
using static SDL.SDL3;

namespace Felthaven.Engine.Window;

/// <summary>Turns the events of the window, the mouse and the keyboard into touches, keys and letters for the stage.</summary>
sealed unsafe class WindowEvents(GameWindow window, TextEntry entry)
{
    /// <summary>What each held key was when it went down. The player may change the keyboard's layout before it is up again.</summary>
    readonly Dictionary<SDL_Scancode, Key> held = [];

    /// <summary>Where the pointer is, as SDL names it.</summary>
    Vector2 place;

    /// <summary>The mouse button that is down. Until it is up, the others do nothing.</summary>
    SDLButton? button;
    bool wantsOtherScreen;

    /// <summary>Closing was asked for, by the window's button or the system.</summary>
    public bool CloseAsked { get; private set; }

    /// <summary>Takes in all that has happened since the last call.</summary>
    public void Read()
    {
        SDL_Event next;
        while (SDL_PollEvent(&next)) Take(next);
        LateKeys.LetGo();
        if (window.Minimised != Stage.Paused)
        {
            window.Renderer.DrawAnew();
            Stage.Pause(window.Minimised);
        }

        // Not during a drag: the picture would move under the pointer, and what is dragged would jump.
        if (!wantsOtherScreen || button != null) return;
        wantsOtherScreen = false;
        window.FillScreen();
    }

    void Take(in SDL_Event next)
    {
        switch (next.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
                CloseAsked = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                window.Fit();
                Report(place);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_LEAVE_FULLSCREEN:
                window.Shrink();
                window.ScreenChanged?.Invoke();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_ENTER_FULLSCREEN or SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_CHANGED:
                window.ScreenChanged?.Invoke();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                // Another window has left its own picture in this one.
                window.Renderer.DrawAnew();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                EndPress();
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                Report(new Vector2(next.motion.x, next.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN
                when button == null && next.button.Button is SDLButton.SDL_BUTTON_LEFT or SDLButton.SDL_BUTTON_RIGHT:
                button = next.button.Button;
                Report(new Vector2(next.button.x, next.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when next.button.Button == button:
                button = null;
                Report(new Vector2(next.button.x, next.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                // To the left is like up.
                Report(place, next.wheel.y != 0f ? next.wheel.y : -next.wheel.x);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when !next.key.repeat:
                Press(next.key);
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP when held.Remove(next.key.scancode, out Key key):
                Keys.Report(key, false);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                entry.Type(next.text.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                entry.ShowUnfinished(next.edit.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                entry.Finish();
                break;
        }
    }

    /// <summary>A minimised window isn't told that a mouse button has been released.</summary>
    void EndPress()
    {
        if (button == null) return;
        button = null;
        Pointer.Interrupt();
    }

    void Report(Vector2 newPlace, float wheel = 0f)
    {
        place = newPlace;
        Pointer.Report(window.ToPicture(place), button != null, wheel, button == SDLButton.SDL_BUTTON_RIGHT);
    }

    void Press(in SDL_KeyboardEvent pressed)
    {
        bool isEnter = pressed.key is SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER;
        // Many games use one of these keys for the whole screen.
        if (pressed.key == SDL_Keycode.SDLK_F11 || (isEnter && (pressed.mod & SDL_Keymod.SDL_KMOD_ALT) != 0))
            wantsOtherScreen = !wantsOtherScreen;
        else if (Meaning(pressed.key) is { } key) Keys.Report(held[pressed.scancode] = key, true);
    }

    /// <summary>
    /// SDL names a key after what is written on it; where that is no Latin letter, after the letter in its place on an English keyboard.
    /// </summary>
    static Key? Meaning(SDL_Keycode written) => written switch
    {
        >= SDL_Keycode.SDLK_A and <= SDL_Keycode.SDLK_Z => Key.A + (int)(written - SDL_Keycode.SDLK_A),
        SDL_Keycode.SDLK_SPACE => Key.Space,
        SDL_Keycode.SDLK_ESCAPE => Key.Escape,
        SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => Key.Enter,
        SDL_Keycode.SDLK_TAB => Key.Tab,
        SDL_Keycode.SDLK_BACKSPACE => Key.Backspace,
        SDL_Keycode.SDLK_DELETE => Key.Delete,
        SDL_Keycode.SDLK_RIGHT => Key.Right,
        SDL_Keycode.SDLK_LEFT => Key.Left,
        SDL_Keycode.SDLK_DOWN => Key.Down,
        SDL_Keycode.SDLK_UP => Key.Up,
        SDL_Keycode.SDLK_HOME => Key.Home,
        SDL_Keycode.SDLK_END => Key.End,
        SDL_Keycode.SDLK_LSHIFT => Key.LeftShift,
        SDL_Keycode.SDLK_RSHIFT => Key.RightShift,
        SDL_Keycode.SDLK_LCTRL => Key.LeftControl,
        SDL_Keycode.SDLK_RCTRL => Key.RightControl,
        _ => null,
    };
}
