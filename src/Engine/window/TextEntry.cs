using System.Numerics;
using Felthaven.Engine.Cameras;
using Felthaven.Engine.Input;
using Felthaven.Engine.Objects;
using Felthaven.Engine.Widgets.Controls;
using SDL;
using static SDL.SDL3;

namespace Felthaven.Engine.Window;

/// <summary>
/// Asks for letters only while the player writes, so that an input method keeps off all other keys. Its own window then stands beside the
/// field.
/// </summary>
sealed unsafe class TextEntry(GameWindow window)
{
    /// <summary>
    /// Milliseconds in which an input method may still bring a text that it was told to forget; ibus does. If letters aren't asked for
    /// until then, the next word begins with a Latin one.
    /// </summary>
    const int LongestEcho = 500;

    /// <summary>
    /// Milliseconds for which an input method that has cleared its text hears nothing about the caret. It may be ending, as ibus does when
    /// it is set up anew, and Xlib would wait forever for the answer of one that is gone.
    /// </summary>
    const int LongestEnd = 500;

    /// <summary>The text that the input method may still change.</summary>
    string unfinished = "";
    long clearedAt;

    /// <summary>An unfinished text that has stayed in its field when the player went on elsewhere.</summary>
    string kept = "";
    long keptAt;

    bool MayBeEnding => unfinished == "" && Environment.TickCount64 - clearedAt < LongestEnd;

    bool MayEcho => Environment.TickCount64 - keptAt < LongestEcho;

    /// <summary>Looks where the player writes now.</summary>
    public void Follow()
    {
        if (Keys.Unfinished != unfinished) Forget();
        if (Pointer.Selected.IsAlive() && Pointer.Selected.Get<TextInput>() is { Focused: true } field) Begin(field);
        else if (SDL_TextInputActive(window.Handle) && !MayEcho) SDL_StopTextInput(window.Handle);
    }

    public void Type(string text)
    {
        if (MayEcho && text == kept) kept = "";
        else Keys.Type(text);
    }

    public void ShowUnfinished(string text)
    {
        if (text == "") clearedAt = Environment.TickCount64;
        Keys.Unfinished = unfinished = text;
    }

    /// <summary>
    /// Writes the unfinished text as it is. Called when the window loses the keyboard, because the input method drops the text then.
    /// </summary>
    public void Finish()
    {
        Keys.Type(unfinished);
        ShowUnfinished("");
    }

    /// <summary>Makes the input method forget its unfinished text, since the field has kept it.</summary>
    void Forget()
    {
        (kept, keptAt, unfinished) = (unfinished, Environment.TickCount64, Keys.Unfinished);
        SDL_StopTextInput(window.Handle);
        SDL_StartTextInput(window.Handle);
    }

    void Begin(TextInput field)
    {
        if (!MayBeEnding && field.Object.Get<HitArea>() is { Area: var box }
            && field.Label is { } label && Camera.Of(field.Object.Layer) is { } camera)
        {
            Vector2 corner = Place(field.Object, new Vector2(box.Left, box.Top)),
                opposite = Place(field.Object, new Vector2(box.Right, box.Bottom));
            Vector2 caret = Place(label.Object, new Vector2(label.Area.Left + field.CaretPlace, label.Area.Bottom));
            SDL_Rect area = new()
            {
                x = (int)corner.X,
                y = (int)corner.Y,
                w = (int)(opposite.X - corner.X),
                h = (int)(opposite.Y - corner.Y),
            };
            SDL_SetTextInputArea(window.Handle, &area, (int)(caret.X - corner.X));

            Vector2 Place(SceneObject sceneObject, Vector2 local)
            {
                Vector3 pixel = camera.ToScreen(sceneObject.ToScenePoint(new Vector3(local, 0f)));
                return window.FromPicture(new Vector2(pixel.X, pixel.Y));
            }
        }

        if (!SDL_TextInputActive(window.Handle)) SDL_StartTextInput(window.Handle);
    }
}
