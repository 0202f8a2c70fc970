namespace Felthaven.Game.Lobby.Home;

/// <summary>A button that shows only while somebody hears what it opens, so that each new menu brings its own way in.</summary>
sealed class Door(Delegate open) : Component
{
    public bool IsOpen => ReferenceManager.IsHeard(open);

    /// <summary>Menus hear from one lobby to the next, so a screen looks for them when it shows.</summary>
    public static void Refresh(SceneObject screen)
    {
        foreach (Door door in screen.AllBelow<Door>(inactiveToo: true)) door.On = door.IsOpen;
    }
}
