using Felthaven.Game.Table.Cue;

namespace Felthaven.Game.Match;

/// <summary>The clock of matches with a time limit.</summary>
public abstract partial class RunningMatch
{
    const float Endless = 10000;

    /// <summary>Seconds; 0 where a match lasts until somebody has won.</summary>
    public virtual float GetTotalMatchTime => Replay?.MatchTime ?? (isRaceMatch ? RoomUtils.RoomTime() : 0);

    public float GetCurrMatchTime { get; private set; }

    public virtual float RemainMatchTime => GetTotalMatchTime > 0 ? Math.Max(0, GetTotalMatchTime - GetCurrMatchTime) : Endless;

    /// <summary>Sets the clock to this many seconds left. In a match they come from the server, whose clock counts.</summary>
    public void SetRemainTime(float seconds) => GetCurrMatchTime = Math.Clamp(GetTotalMatchTime - seconds, 0, GetTotalMatchTime);

    /// <summary>Time by which the clocks advance: none while a player moves a ball in practice.</summary>
    protected float OnClock(float elapsed) =>
        CurrMatchType == MatchType.Exercise && CueController.Instant is { } cue && cue.isFreeCueBallMove() ? 0f : elapsed;

    /// <summary>In a match of two the clock runs only while somebody has to shoot and the opponent is connected.</summary>
    protected void UpdateClock(float elapsed)
    {
        bool runs = isExerciseMatch || isRaceMatch ? GetMatchState >= MatchState.Start
            : GetMatchState == MatchState.ShotWait && !players[1].NetStatus.netDisconnect;
        if (runs && Replay == null) GetCurrMatchTime = Math.Min(GetCurrMatchTime + OnClock(elapsed), GetTotalMatchTime);
    }
}
