namespace Felthaven.Game.Rooms.Matching.Steps;

/// <summary>The next round of a cup. Whoever isn't there for it is out, and a lost line only means that it is called once more.</summary>
abstract partial class RoundAhead : MatchingStep
{
    public override Matching1v1Model.MatchState Phase => Matching1v1Model.MatchState.Tournament;

    /// <summary>Who goes gives his round away, and the server tells it.</summary>
    protected override void LoseOpponent() { }

    /// <summary>The player was called, and didn't come.</summary>
    protected override void LoseMatch()
    {
        MissedEnd.Forget();
        PopupManager.Instant.AddMsgBoxOk(null, Texts.Get(Say.YouWerentThereForYourNextMatch), Wording.OK);
        Matching.Close();
    }

    protected override void ComeBack() => Matching.Begin(new BetweenRounds());

    protected override void BeginMatch() => Matching.Begin(new RoundMeeting());

    /// <summary>His line was lost on the way to the table, and the match has begun without him.</summary>
    [Hears]
    void OnRejoin(rs_pvp_rejoin_match message)
    {
        if (NetData.Instant.matchRejoin != null) Matching.Begin(new RoundMeeting { IsLate = true });
    }
}
