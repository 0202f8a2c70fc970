namespace Felthaven.Game.Match;

/// <summary>
/// Reports to the server that the player practises or plays a mission stage, so that friends can't ask for a match. The server forgets it
/// when the connection is lost, so it is reported again after each login.
/// </summary>
sealed partial class SoloSeat
{
    readonly int kind, stage;

    /// <param name="kind">Number in the message for the game that is practised, or for mission stages.</param>
    /// <param name="stage">0 in a practice.</param>
    public SoloSeat(int kind, int stage = 0)
    {
        (this.kind, this.stage) = (kind, stage);
        Listen();
        Report();
    }

    public void Leave()
    {
        StopListening();
        if (NetworkSession.Verify) NetworkSession.Instant.On_rq_leave_single_play();
    }

    [Hears]
    void OnLogin(rs_login message)
    {
        if (message.result == 1) Report();
    }

    void Report() => NetworkSession.Instant.On_rq_enter_single_play(kind, stage);
}
