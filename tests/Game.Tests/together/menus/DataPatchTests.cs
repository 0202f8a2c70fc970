/*
 * Spoils the server's data patch, or the folder it is stored in, and checks which message the
 * player reads and that she can go on afterwards. Faults are set with "patch" commands, and
 * reaching the title scene counts as success. Kept reads the stored patch, so a test can tell
 * whether it was replaced.
 */
using Felthaven.Engine.Services.Storage;

namespace Felthaven.Game.Tests.Together.Menus;

/// <summary>The game can't begin without its data, and says so.</summary>
public sealed class DataPatchTests : TogetherTest
{
    const string Title = "TitleScene", NoData = Say.TheGameDataCouldNotBeLoaded,
        NoRoom = Say.TheGameDataCould, OtherBuild = Say.GameAndServerDontMatch, TryAgain = Say.TryAgain;

    [Theory]
    [InlineData("patch fail 99", NoData)]
    [InlineData("patch cut", NoData)]
    [InlineData("patch wrong", NoData)]
    [InlineData("patch foreign", OtherBuild)]
    public void A_useless_patch_leaves_the_old_one_and_can_be_tried_again(string fault, string message)
    {
        Client anna = Enter("Anna");
        Until("the first one is there", () => anna.Ask(Seat.Scene) == Title);
        byte[] kept = anna.Ask(Kept);
        // Makes the server's data differ from the stored patch. Otherwise the last check, that the
        // stored bytes have changed, couldn't succeed.
        Server.RunCommand("patch change");
        Server.RunCommand(fault);
        anna.Do(Seat.StartAgain);
        Until("she reads it", () => anna.Ask(Seat.Reads, message));
        Assert.Equal(kept, anna.Ask(Kept));

        Server.RunCommand("patch fine");
        anna.Do(Seat.Press, TryAgain);
        Until("the game goes on", () => anna.Ask(Seat.Scene) == Title);
        Assert.NotEqual(kept, anna.Ask(Kept));
    }

    [Fact]
    public void A_player_reads_that_a_restarted_server_is_another_build()
    {
        Client anna = EnterLobby("Anna");
        Server.RunCommand("patch foreign");
        WireOf(anna).Cut();
        Until("a message box opens", () => anna.Ask(Seat.Reads, Say.TheConnectionWasLostPressOK));
        anna.Do(Seat.Press, Say.Ok);
        Until("she reads it", () => anna.Ask(Seat.Reads, OtherBuild));
    }

    [Fact]
    public void Two_failed_downloads_of_the_game_data_go_unnoticed()
    {
        Server.RunCommand("patch fail 2");
        Client anna = Enter("Anna");
        // Nobody presses anything here: the game has to repeat the download by itself and reach
        // the title within two seconds.
        Until("the title is there", () => anna.Ask(Seat.Scene) == Title, seconds: 2);
    }

    [Fact]
    public void A_player_reads_that_the_game_data_could_not_be_saved()
    {
        Client anna = Enter("Anna");
        // A file in place of the folder prevents writing, even if the test runs as root.
        anna.Do(static () => File.WriteAllText(Path.Combine(Stage.Folders.Data, "Patch"), ""));
        Until("she reads it", () => anna.Ask(Seat.Reads, NoRoom));
        // The obstacle has to go before she tries again, or saving would fail once more.
        anna.Do(static () => File.Delete(Path.Combine(Stage.Folders.Data, "Patch")));
        anna.Do(Seat.Press, TryAgain);
        Until("the game goes on", () => anna.Ask(Seat.Scene) == Title);
    }

    /// <summary>
    /// Throws if no patch is stored, so the first call comes only after the title scene is reached.
    /// </summary>
    static byte[] Kept() => File.ReadAllBytes(Path.Combine(Stage.Folders.Data, "Patch", DataPatch.StoredName));
}
