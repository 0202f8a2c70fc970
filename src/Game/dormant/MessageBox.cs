// Dormant until a tool has to ask something; players are asked by the PopupManager.
using Felthaven.Game.App.Workbench;

namespace Felthaven.Game.Dormant;

/// <summary>
/// A plain box above every scene, for tools. Players get those of the <see cref="PopupManager"/>, which wait for each other.
/// <code>MessageBox.Show(answer => LogFile.WriteConsole(answer), "Once more?", "No", "Yes");</code>
/// </summary>
public static class MessageBox
{
    /// <param name="callBack">Hears which button was pressed.</param>
    /// <param name="message">A sentence.</param>
    /// <param name="buttons">What stands on them, from left to right.</param>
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
