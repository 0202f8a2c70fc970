namespace Felthaven.Game.Rooms.Matching;

/// <summary>Who has won, for the screen that follows the match.</summary>
sealed partial class MatchResultAnswers : Answers
{
    static GlobalGameData Game => GlobalGameData.Instant;

    [Hears]
    void OnResult(rs_pvp_result message)
    {
        Game.winSerialID = message.winnerSerial;
        // A series that is over ends like any other match.
        if (Game.matchType == MatchType.AllIn) Game.matchType = MatchType.OneVSOne;
        Matching1v1Model.Instant.ResultDue = true;
    }

    [Hears]
    void OnRematch(rs_pvp_rematch message)
    {
        Game.winSerialID = message.winnerSerial;
        Game.matchType = MatchType.AllIn;
        Matching1v1Model.Instant.ResultDue = true;
    }
}
