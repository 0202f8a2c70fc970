namespace Felthaven.Game.Ui.Menus;

/// <summary>
/// Makes a <see cref="Controller"/> a menu of the lobby: the build puts it into the <see cref="MenuList"/>, the start makes
/// it ahead, and the lobby lets it hear. The path's folder says where it stands: ComponentMenu, FullScreenMenu or above
/// them, with the pop-ups.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class MenuAttribute(string path) : Attribute
{
    public string Path { get; } = path;
}
