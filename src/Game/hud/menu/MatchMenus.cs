namespace Felthaven.Game.Hud.Menu;

/// <summary>Menus that open over the table. The lobby has separate copies of some of them.</summary>
sealed class MatchMenus : Component
{
    readonly Controller[] menus;

    public MatchMenus(params Controller[] menus) => Children = [.. this.menus = menus];

    protected override void OnCreated()
    {
        foreach (Controller menu in menus) menu.Subscribe();
    }

    protected override void OnDestroyed()
    {
        foreach (Controller menu in menus) menu.Unsubscribe();
    }
}
