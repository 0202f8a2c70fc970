using Felthaven.Engine.Driver;
using Felthaven.Engine.Input;
using Felthaven.Game.Ui.Menus;
using Felthaven.Game.Ui.Navigation;
using Felthaven.Game.Ui.Pieces;
using Felthaven.Game.Ui.Popups;

namespace Felthaven.Game.Tests.Ui.Menus;

/// <summary>Plays in the lobby of plain panels.</summary>
public sealed class MenuTests : GameTest
{
    readonly Player player;

    public MenuTests()
    {
        Assert.True(Felthaven.Game.Places.Places.Open("menus"));
        player = new Player();
        player.Run(0.1);
    }

    [Fact]
    public void Each_menu_opens_from_its_button_and_closes_again()
    {
        foreach ((string button, string shown, string close) in new[]
        {
            ("Ranking", "Ranking", "Back"), ("Shop", "To the collection", "Back"), ("Options", "Done", "Done"), ("Leave", "22000223", "22000223"),
        })
        {
            player.Press(button);
            player.Until($"{button} is open", () => player.Find(close) != null, 1);
            player.Run(0.4);
            player.Press(close);
            player.Until("the home screen is back", () => player.Find("Collection") != null, 1);
        }
    }

    [Fact]
    public void The_back_key_closes_box_pop_up_and_menu_in_this_order_and_then_asks_whether_to_leave()
    {
        player.Press("Shop");
        player.Run(0.5);
        ReferenceManager.ShowOptionMenu();
        player.Run(0.5);
        player.Press("Say something");
        player.Run(0.5);
        PopupManager.Instant.BlockInput();
        player.Hit(Key.Escape);
        Assert.Single(BackButtonManager.Instant.GlobalPopups);
        PopupManager.Instant.AllowInput();

        foreach (string next in new[] { "Done", "To the collection", "Ranking", "22000223" })
        {
            player.Hit(Key.Escape);
            player.Until($"\"{next}\" can be pressed", () => player.Find(next) != null, 1);
            player.Run(0.5);
        }
    }

    [Fact]
    public void A_long_list_comes_page_by_page_while_it_is_pulled()
    {
        player.Press("Ranking");
        player.Until("the first page has come", () => player.Sees("Zola"), 1);
        RowList<ListRow> list = Stage.Find<RowList<ListRow>>()!;
        Assert.Equal(50, list.Count);
        while (list.Count < 1000)
        {
            int before = list.Count;
            player.Drag(new(640, 200), new(640, 600), seconds: 0.1);
            player.Run(0.3);
            Assert.InRange(list.Count - before, 0, 50);
        }
    }
}
