namespace Felthaven.Game.Tests.Together.Matches;

/// <summary>Whole frames over the server, from the first turn to the result.</summary>
public sealed class FrameTests : TogetherTest
{
    [Theory]
    [InlineData(1101)]
    // 3-cushion, where all balls first roll to random places.
    [InlineData(2102)]
    public void A_frame_against_the_computer_is_played_to_its_end(int room)
    {
        Client anna = EnterLobby("Anna");
        // Two beginners would miss at 3-cushion for an hour.
        Server.RunCommand($"level {anna.Ask(Seat.Account)} 30");
        anna.Do(room < 2000 ? Seat.OpenRooms : Seat.OpenCaromRooms);
        Until("the rooms are there", () => anna.Ask(Seat.SeesRooms));
        // Until a player has won at carom, 4-ball is in the middle of the list; the first press moves 3-cushion there.
        if (room == 2102)
        {
            anna.Do(static () => Seat.Hand.Press("Room 2102"));
            Run(1);
        }

        anna.Do(room < 2000 ? static () => Seat.Hand.Press("Room 1101") : static () => Seat.Hand.Press("Room 2102"));
        Until(
            "the first turn begins",
            () => anna.Ask(static () => Seat.Scene() == "GameScene" && MatchHelper.GetMatchState() == MatchState.ShotWait),
            seconds: 30);
        Assert.True(anna.Ask(static () => MatchHelper.GetPlayer(1)!.aiPlayer));
        // The computer plays for Anna, too.
        anna.Do(static () => MatchHelper.GetPlayer(0)!.aiPlayer = true);
        Until("somebody has won", () => anna.Ask(static () => Matching1v1Model.Instant.ResultDue), seconds: 1800);
    }
}
