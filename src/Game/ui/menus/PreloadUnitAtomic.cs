namespace Felthaven.Game.Ui.Menus;

/// <summary>A menu that was made ahead.</summary>
/// <param name="path">What it was made from.</param>
/// <param name="obj">Below the store, or in the lobby while there is one.</param>
public sealed class PreloadUnitAtomic(string path, SceneObject obj)
{
    public string path { get; } = path;

    public SceneObject obj { get; } = obj;
}
