namespace Felthaven.Game.Lobby.Home;

/// <summary>Hides its button while there is no menu that the button could open.</summary>
sealed class MenuLink(Delegate open) : Component
{
    public bool IsOpen => ReferenceManager.IsHeard(open);

    /// <summary>Called whenever a screen opens, since the menus of each lobby subscribe anew.</summary>
    public static void Refresh(SceneObject screen)
    {
        foreach (MenuLink link in screen.GetAllInChildren<MenuLink>(inactiveToo: true)) link.On = link.IsOpen;
    }
}
