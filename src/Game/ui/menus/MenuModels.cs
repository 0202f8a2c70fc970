namespace Felthaven.Game.Ui.Menus;

/// <summary>Discards the data of all menus at once.</summary>
public static class MenuModels
{
    static MenuModels() => Stage.Ended += Forget;

    /// <summary>Raised when the data no longer count, because the program ends or another player signs in.</summary>
    public static event Action? Forgotten;

    public static void Forget() => Forgotten?.Invoke();
}
