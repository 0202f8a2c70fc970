namespace Felthaven.Game.Ui.Menus;

/// <summary>All models at once.</summary>
public static class MenuModels
{
    static MenuModels() => Stage.Ended += Forget;

    /// <summary>Whatever a model knows is about somebody who has left: the run has ended, or another player signs in.</summary>
    public static event Action? Forgotten;

    public static void Forget() => Forgotten?.Invoke();
}
