using Felthaven.Engine.Driver;

namespace Felthaven.Game.Tests.Ui.Menus;

/// <summary>Plays in the lobby of plain panels.</summary>
public sealed class MenuTests : GameTest
{
    readonly Hand hand;

    public MenuTests()
    {
        Assert.True(Felthaven.Game.Places.Places.Open("menus"));
        hand = new Hand();
        hand.Run(0.1);
    }

    [Fact]
    public void Each_menu_opens_from_its_button_and_closes_again()
    {
        foreach ((string button, string shown, string close) in new[]
        {
            ("Ranking", "Ranking", "Back"), ("Shop", "To the collection", "Back"), ("Options", "Done", "Done"), ("Leave", "22000223", "22000223"),
        })
        {
            hand.Press(button);
            hand.Until($"{button} is open", () => hand.Find(close) != null, 1);
            hand.Run(0.4);
            hand.Press(close);
            hand.Until("the home screen is back", () => hand.Find("Collection") != null, 1);
        }
    }

    [Fact]
    public void The_back_key_closes_box_pop_up_and_menu_in_this_order_and_then_asks_whether_to_leave()
    {
        hand.Press("Shop");
        hand.Run(0.5);
        ReferenceManager.ShowOptionMenu();
        hand.Run(0.5);
        hand.Press("Say something");
        hand.Run(0.5);
        PopupManager.Instant.BlockInput();
        hand.Hit(Key.Escape);
        Assert.Single(BackButtonManager.Instant.GlobalPopups);
        PopupManager.Instant.AllowInput();

        foreach (string next in new[] { "Done", "To the collection", "Ranking", "22000223" })
        {
            hand.Hit(Key.Escape);
            hand.Until($"\"{next}\" can be pressed", () => hand.Find(next) != null, 1);
            hand.Run(0.5);
        }
    }

    [Fact]
    public void A_long_list_comes_page_by_page_while_it_is_pulled()
    {
        hand.Press("Ranking");
        hand.Until("the first page has come", () => hand.Sees("Zola"), 1);
        RowList<ListRow> list = Stage.Find<RowList<ListRow>>()!;
        Assert.Equal(50, list.Count);
        while (list.Count < 1000)
        {
            int before = list.Count;
            hand.Drag(new(640, 200), new(640, 600), seconds: 0.1);
            hand.Run(0.3);
            Assert.InRange(list.Count - before, 0, 50);
        }
    }
}
