namespace Felthaven.Game.Rooms.Matching.Steps;

/// <summary>Two who meet in a cup are on their way to the table.</summary>
sealed partial class RoundMeeting : RoundAhead
{
    /// <summary>The other one sits there already.</summary>
    public bool IsLate { get; init; }

    public override bool IsOnTheWay => true;

    public override void Begin()
    {
        Matching.Own.HidePrize();
        Matching.Board.ForgetLastRound();
        if (IsLate) MatchDoor.Open();
        else Run(Matching.Introduce());
    }

    public override void GoBack() { }

    [Hears] void OnResult(rs_pvp_result message) => WinWithoutTable(message);
}
