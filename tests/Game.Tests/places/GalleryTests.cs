using System.Numerics;
using Felthaven.Engine.Driver;
using Felthaven.Engine.Input;
using Felthaven.Game.Places;
using Felthaven.Game.Ui.Pieces;

namespace Felthaven.Game.Tests.Places;

/// <summary>The gallery holds every widget and piece, so playing with it plays with all of them.</summary>
public sealed class GalleryTests : GameTest
{
    [Theory]
    [InlineData("gallery")]
    [InlineData("gallery-lists")]
    [InlineData("gallery-cards")]
    [InlineData("gallery-popups")]
    [InlineData("gallery-text")]
    public void A_page_that_stands_still_allocates_nothing(string page)
    {
        using Player player = Open(page);
        player.Run(2);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 50; i++) Stage.RunFrame(0.02);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void Pieces_answer_to_hands()
    {
        using Player player = Open("gallery");
        Tabs tabs = Stage.Find<Tabs>()!;
        player.Press("Requests");
        Assert.Equal(1, tabs.Index);

        Switch first = Stage.Find<Switch>()!;
        player.PressAt(Player.OnScreen(first, first.Area.Centre));
        Assert.False(first.Value);

        SliderRail slider = Stage.Find<SliderRail>()!;
        Vector2 ball = Player.OnScreen(slider.Bar.Thumb!);
        player.Drag(ball, ball + new Vector2(600, 0));
        Assert.Equal(1f, slider.Value);

        player.Press("Nickname");
        player.Type("Zola");
        Assert.True(player.Sees("Zola"));
    }

    [Fact]
    public void A_player_chooses_writes_and_turns_the_page()
    {
        using Player player = Open("gallery-lists");
        player.Press("English");
        player.Press("Español");
        Assert.True(player.Sees("Español"));
        Assert.False(player.Sees("Português"));

        player.Press("Say something");
        player.Type("Hello [b]");
        player.Hit(Key.Enter);
        Assert.True(player.Sees("Hello"));

        player.Press("4");
        Vector2 row = Player.OnScreen(Stage.FindAll<ListRow>().Single(row => row.Chosen));
        player.Drag(row, row + new Vector2(0, 300), seconds: 0.1);
        player.Run(1);
        Assert.DoesNotContain(Stage.FindAll<ListRow>(), row => row.Chosen);

        player.Press("Close");
        player.Until("the cards show", () => player.Sees("3-Cushion"), seconds: 1);
    }

    static Player Open(string page)
    {
        Assert.True(Felthaven.Game.Places.Places.Open(page));
        Player player = new();
        player.Run(0.1);
        return player;
    }
}
