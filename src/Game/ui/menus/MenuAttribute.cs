namespace Felthaven.Game.Ui.Menus;

/// <summary>
/// Makes a <see cref="Controller"/> a menu of the lobby: it is created soon after the program starts, and its handlers run in every lobby.
/// The folder in its path decides where it belongs: ComponentMenu, FullScreenMenu, or any other for pop-ups.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class MenuAttribute(string path) : Attribute
{
    public string Path { get; } = path;
}
