/*
 * Hands an account pieces through server orders and then works the menus as a player would, up to
 * the cue being in use. The pauses between presses give each menu time to open.
 */
namespace Felthaven.Game.Tests.Together;

/// <summary>What a player owns, and what he makes of it.</summary>
public sealed class EquipmentTests : TogetherTest
{
    const int SaltLine = 1303;

    [Fact]
    public void Enough_pieces_become_a_cue_that_is_presented_and_can_be_used_at_once()
    {
        Client anna = EnterLobby("Anna");
        long account = anna.Ask(Seat.Account);
        Server.Order($"piece {account} 5303 20");
        // Room for both outcomes: 20 pieces are just enough for 5303, while 13 leave 5304 short.
        Server.Order($"piece {account} 5304 13");

        anna.Do(static () => ReferenceManager.ShowMyEquipmentMenu());
        Run(0.5);
        anna.Do(Seat.Press, "71290003");
        Run(0.5);
        // The card of the other pieces.
        anna.Do(static () => Seat.Hand.Press("875304"));
        anna.Do(static () => Seat.Hand.Press("Make 5303"));
        Until("the cue is presented", () => anna.Ask(Seat.Reads, "22000131"), seconds: 2);
        Run(0.5);
        anna.Do(Seat.Press, "12300000");
        Run(0.5);
        // The 20 pieces are used up, so 20/20 is gone, and 13/20 shows that the others weren't
        // touched.
        Assert.Equal((false, true), (anna.Ask(Seat.ReadsWords, "20/20"), anna.Ask(Seat.ReadsWords, "13/20")));

        anna.Do(Seat.Press, "70100004");
        Run(0.5);
        anna.Do(static () => Seat.Hand.Press($"Use {SaltLine}"));
        Until("it is in use", () => anna.Ask(static () => CueModel.MyCue.ThisCueData is { Index: SaltLine, Grade: 2 }), seconds: 1);
    }
}
