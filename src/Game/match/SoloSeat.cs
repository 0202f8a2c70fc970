namespace Felthaven.Game.Match;

/// <summary>The server knows that the player sits at a table by himself, so that no friend waits for him. It forgets that with the line.</summary>
sealed partial class SoloSeat
{
    readonly int kind, stage;

    /// <param name="kind">By this number the server tells practices and stages from each other.</param>
    /// <param name="stage">0 in a practice.</param>
    public SoloSeat(int kind, int stage = 0)
    {
        (this.kind, this.stage) = (kind, stage);
        Listen();
        Tell();
    }

    public void Leave()
    {
        StopListening();
        if (NetworkSession.Verify) NetworkSession.Instant.On_rq_leave_single_play();
    }

    [Hears]
    void OnLogin(rs_login message)
    {
        if (message.result == 1) Tell();
    }

    void Tell() => NetworkSession.Instant.On_rq_enter_single_play(kind, stage);
}
