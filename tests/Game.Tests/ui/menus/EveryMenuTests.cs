namespace Felthaven.Game.Tests.Ui.Menus;

/// <summary>What every menu has to bear, whoever wrote it.</summary>
public sealed class EveryMenuTests : LobbyTest
{
    /// <summary>A slow server answers late, and the way back from another menu opens without arguments.</summary>
    [Fact]
    public void Opens_without_data_closes_and_leaves_nothing_behind()
    {
        OpenLobby();
        using Hand hand = new();
        foreach (PreloadUnitAtomic made in ResourceManager.Instant.Made)
        {
            Controller menu = made.obj.Get<Controller>()!;
            menu.ShowView();
            hand.Run(1);
            Assert.True(menu.IsActive, $"{made.path} isn't open.");
            menu.HideView();
            hand.Run(1);
            Assert.False(menu.On, $"{made.path} is still on the screen.");
            Assert.True(Errors.Count == 0, $"{made.path}: {string.Join('\n', Errors)}");
        }
    }
}
