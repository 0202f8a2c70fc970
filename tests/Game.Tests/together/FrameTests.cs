namespace Felthaven.Game.Tests.Together;

/// <summary>Whole frames over the server, from the first turn to the result.</summary>
public sealed class FrameTests : TogetherTest
{
    [Fact]
    public void A_frame_against_the_computer_is_played_to_its_end()
    {
        Client anna = EnterLobby("Anna");
        anna.Do(Seat.OpenRooms);
        Until("the rooms are there", () => anna.Ask(Seat.SeesRooms));
        anna.Do(static () => Seat.Hand.Press("Room 1101"));
        Until("the first turn begins", () => anna.Ask(static () => Seat.Scene() == "GameScene" && MatchHelper.GetMatchState() == MatchState.ShotWait), seconds: 30);
        Assert.True(anna.Ask(static () => MatchHelper.GetPlayer(1)!.aiPlayer));
        // A computer sits in for her, too.
        anna.Do(static () => MatchHelper.GetPlayer(0)!.aiPlayer = true);
        Until("somebody has won", () => anna.Ask(static () => Matching1v1Model.Instant.ResultDue), seconds: 1800);
    }
}
