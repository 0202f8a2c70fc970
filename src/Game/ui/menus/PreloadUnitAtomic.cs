namespace Felthaven.Game.Ui.Menus;

/// <summary>A menu that was created before it is needed.</summary>
/// <param name="path">Path of the template that the menu was created from.</param>
/// <param name="obj">The menu's tree; part of the lobby while there is one.</param>
public sealed class PreloadUnitAtomic(string path, SceneObject obj)
{
    public string path { get; } = path;

    public SceneObject obj { get; } = obj;
}
