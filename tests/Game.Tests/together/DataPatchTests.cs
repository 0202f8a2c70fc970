/*
 * Starts the game against a server told to spoil its data patch in some way, and checks what the
 * player reads and what stays stored. Server orders come before the start or restart they are
 * meant for. Recovery is tested by mending the cause, pressing the button to try again, and
 * waiting for the title scene.
 */
using Felthaven.Engine.Services.Storage;

namespace Felthaven.Game.Tests.Together;

/// <summary>Without its data the game can't begin, and says so.</summary>
public sealed class DataPatchTests : TogetherTest
{
    const string Title = "TitleScene", NoData = Say.TheGameDataCouldNotBeLoaded, NoRoom = Say.TheGameDataCould, TryAgain = Say.TryAgain;

    [Theory]
    [InlineData("patch fail 99")]
    [InlineData("patch cut")]
    [InlineData("patch wrong")]
    public void A_broken_patch_leaves_the_old_one_and_can_be_tried_again(string trouble)
    {
        Client anna = Enter("Anna");
        Until("the first one is there", () => anna.Ask(Seat.Scene) == Title);
        byte[] kept = anna.Ask(Kept);
        // The server now offers different data, so equal bytes below prove that the broken
        // download replaced nothing, and unequal ones at the end that the good one did.
        Server.Order("patch change");
        Server.Order(trouble);
        anna.Do(Seat.StartAgain);
        Until("she reads it", () => anna.Ask(Seat.Reads, NoData));
        Assert.Equal(kept, anna.Ask(Kept));

        Server.Order("patch fine");
        anna.Do(Seat.Press, TryAgain);
        Until("the game goes on", () => anna.Ask(Seat.Scene) == Title);
        Assert.NotEqual(kept, anna.Ask(Kept));
    }

    [Fact]
    public void Another_builds_server_asks_for_an_update()
    {
        Server.Order("patch foreign");
        Client anna = Enter("Anna");
        Until("she reads it", () => anna.Ask(Seat.Reads, Say.ANewVersionIsReadyPlease));
        // The game must not go past the splash scene with a server it doesn't fit.
        Assert.Equal("SplashScene", anna.Ask(Seat.Scene));
    }

    [Fact]
    public void A_server_that_comes_back_as_another_build_does_so_too()
    {
        Client anna = EnterLobby("Anna");
        Server.Order("patch foreign");
        // The first connection was made to a fitting server, so only the reconnection after the
        // box can notice the other build.
        WireOf(anna).Cut();
        Until("a box tells", () => anna.Ask(Seat.Reads, Say.TheConnectionWasLostPressOK));
        anna.Do(Seat.Press, Say.Ok);
        Until("she reads it", () => anna.Ask(Seat.Reads, Say.ANewVersionIsReadyPlease));
    }

    [Fact]
    public void Two_failures_go_by_unnoticed()
    {
        Server.Order("patch fail 2");
        Client anna = Enter("Anna");
        // The game has to repeat the download by itself, and soon enough to reach the title within
        // two seconds.
        Until("the title is there", () => anna.Ask(Seat.Scene) == Title, seconds: 2);
    }

    [Fact]
    public void Where_nothing_can_be_kept_the_player_reads_it()
    {
        Client anna = Enter("Anna");
        // A file where the folder should be stops everybody, also a test that may write everywhere.
        anna.Do(static () => File.WriteAllText(Path.Combine(Stage.Folders.Data, "Patch"), ""));
        Until("she reads it", () => anna.Ask(Seat.Reads, NoRoom));
        // The obstacle has to go before the next attempt, which would otherwise fail in the same
        // way.
        anna.Do(static () => File.Delete(Path.Combine(Stage.Folders.Data, "Patch")));
        anna.Do(Seat.Press, TryAgain);
        Until("the game goes on", () => anna.Ask(Seat.Scene) == Title);
    }

    /// <summary>
    /// Has to run through Ask, so that the folder is that of the player's own copy of the game.
    /// </summary>
    static byte[] Kept() => File.ReadAllBytes(Path.Combine(Stage.Folders.Data, "Patch", DataPatch.StoredName));
}
