namespace Felthaven.Game.Rooms.Matching.Steps;

/// <summary>The two players of a cup's round are on their way to the table.</summary>
sealed partial class RoundMeeting : RoundAhead
{
    /// <summary>Whether the match has begun already, so that the table opens at once.</summary>
    public bool IsLate { get; init; }

    public override bool IsOnTheWay => true;

    public override void Begin()
    {
        MissedEnd.WaitForGame();
        Matching.Own.HidePrize();
        Matching.Board.ForgetLastRound();
        if (IsLate) MatchEntry.Open();
        else Run(Matching.Introduce());
    }

    public override void GoBack() { }

    /// <summary>Shows the result, unless the table is about to open: there a returning player sees it.</summary>
    [Hears]
    void OnResult(rs_pvp_result message)
    {
        if (!IsLate) WinWithoutTable(message);
    }
}
