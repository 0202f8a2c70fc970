namespace Felthaven.Game.Match.Pool;

/// <summary>In a race nobody else gets the turn after a foul. Instead the player has to wait before the next shot.</summary>
public sealed partial class PoolMatch
{
    const float PenaltyTime = 10;

    /// <summary>Seconds that the player still has to wait; 0 for a player who may shoot.</summary>
    float penaltyTime;

    void BeginPenalty()
    {
        penaltyTime = PenaltyTime;
        NotifyDisplayUI.Instant?.ShowPanaltyNotify(penaltyTime);
    }

    void UpdatePenalty(float elapsed)
    {
        if (penaltyTime <= 0 || GetMatchState != MatchState.ShotWait) return;
        penaltyTime -= elapsed;
        if (penaltyTime > 0) NotifyDisplayUI.Instant?.UpdatePanaltyNotify(penaltyTime);
        else EndPenalty();
    }

    /// <summary>Called when the waiting time is over, or the foul was taken back.</summary>
    void EndPenalty()
    {
        penaltyTime = 0;
        NotifyDisplayUI.Instant?.HidePanaltyNotify();
        OfferShot();
    }
}
