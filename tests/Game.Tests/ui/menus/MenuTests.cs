namespace Felthaven.Game.Tests.Ui.Menus;

/// <summary>Plays in the lobby of plain panels.</summary>
public sealed class MenuTests : GameTest
{
    const string Stay = "22000223";

    readonly Hand hand;

    public MenuTests()
    {
        Assert.True(Felthaven.Game.Places.Places.Open("menus"));
        hand = new Hand();
        hand.Until("the lobby is open", () => hand.Sees("Lobby"), 1);
    }

    [Theory]
    [InlineData("Ranking", "Back")]
    [InlineData("Shop", "Back")]
    [InlineData("Options", "Done")]
    [InlineData("Leave", Stay)]
    public void A_menu_opens_once_closes_and_opens_again(string button, string close)
    {
        for (int turn = 0; turn < 2; turn++)
        {
            hand.Press(button);
            hand.Until($"{button} is open", () => hand.Find(close) != null, 1);
            hand.Run(0.4);
            Assert.Single(Stage.FindAll<ClosableController>(), static menu => menu.Object.Active);
            hand.Press(close);
            hand.Until("the home screen can be pressed", () => hand.Find("Collection") != null, 1);
            hand.Run(0.4);
            Assert.DoesNotContain(Stage.FindAll<ClosableController>(), static menu => menu.Object.Active);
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

        foreach (string next in new[] { "Done", "To the collection", "Ranking", Stay })
        {
            hand.Hit(Key.Escape);
            hand.Until($"\"{next}\" can be pressed", () => hand.Find(next) != null, 1);
            hand.Run(0.5);
        }
    }

    [Fact]
    public void A_menu_left_open_for_a_match_opens_afterwards_and_stays_open()
    {
        hand.Press("Shop");
        hand.Run(0.5);
        ReferenceManager.ShowOptionMenu();
        hand.Run(0.1);
        for (int match = 0; match < 2; match++)
        {
            KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.GameScene);
            hand.Run(0.5);
            Assert.False(hand.Sees("Done"));
            KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.LobbyScene2);
            hand.Run(1);
            Assert.Empty(BackButtonManager.Instant.ActiveMenus);
            hand.Press("Shop");
            hand.Run(2);
            Assert.True(hand.Sees("To the collection"));
            ReferenceManager.ShowOptionMenu();
            hand.Run(2);
            Assert.True(hand.Sees("Done"));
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
