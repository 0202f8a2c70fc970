// Dormant until a tool has to ask something; players are asked by the PopupManager.
using Felthaven.Game.App.Workbench;

namespace Felthaven.Game.Dormant;

/// <summary>
/// A plain box above every scene, for tools. Players get the boxes of the <see cref="PopupManager"/>, of which only the newest is visible.
/// <code>MessageBox.Show(answer => LogFile.WriteConsole(answer), "Once more?", "No", "Yes");</code>
/// </summary>
public static class MessageBox
{
    /// <param name="callBack">Called with the text of the button that was pressed.</param>
    /// <param name="buttons">The buttons' texts, from left to right.</param>
    public static void Show(Action<string>? callBack, string message, params string[] buttons)
    {
        BoxPlane box = new();
        SceneObject overlay = Overlays.Add(box);
        box.Buttons.Children = [.. buttons.Select(NewButton)];
        box.Speak(message);

        SceneObject NewButton(string text) => new MenuButton(text, ButtonKind.OnChalk)
        {
            Clicked = () =>
            {
                overlay.Destroy();
                callBack?.Invoke(text);
            },
        };
    }
}
