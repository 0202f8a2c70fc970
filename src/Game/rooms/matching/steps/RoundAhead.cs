namespace Felthaven.Game.Rooms.Matching.Steps;

/// <summary>
/// A step that leads to a cup's next round. A player who misses the round is out, but after a lost connection it is announced again.
/// </summary>
abstract partial class RoundAhead : MatchingStep
{
    public override Matching1v1Model.MatchState Phase => Matching1v1Model.MatchState.Tournament;

    /// <summary>Does nothing: an opponent who leaves loses the round, and the server sends that as a result.</summary>
    protected override void LoseOpponent() { }

    /// <summary>Called when the player is out for having missed the round.</summary>
    protected override void LoseMatch()
    {
        MissedEnd.Forget();
        PopupManager.Instant.AddMsgBoxOk(null, Texts.Get(Say.YouWerentThereForYourNextMatch), Wording.OK);
        Matching.Close();
    }

    protected override void ComeBack() => Matching.Begin(new BetweenRounds());

    protected override void BeginMatch() => Matching.Begin(new RoundMeeting());

    /// <summary>Called when the round has begun without the player, whose connection was lost on the way to the table.</summary>
    [Hears]
    void OnRejoin(rs_pvp_rejoin_match message)
    {
        if (NetData.Instant.matchRejoin != null) Matching.Begin(new RoundMeeting { IsLate = true });
    }
}
