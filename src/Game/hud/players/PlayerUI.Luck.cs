using Felthaven.Game.Hud.Look;

namespace Felthaven.Game.Hud.Players;

/// <summary>
/// Points fill the luck ring beside the portrait, while the ring for the turn's time empties. When the luck ring is full, characters may
/// help.
/// </summary>
public sealed partial class PlayerUI
{
    const float Unknown = -1f;

    float currLuckyGauge = Unknown;
    float goalLuckyGauge = Unknown;
    float gatherTime, gatherSpeed, drainSpeed;

    internal LuckRing Luck { get; set; } = null!;

    /// <summary>Called when the player's luck ring was full: the portrait pulses once.</summary>
    public void ActiveSkill() => ProfileRoot.RestartTweens();

    void UpdateLuckyGauge(Player player, float elapsed)
    {
        int max = NetData.Instant.MaxLuckyGauge;
        if (max <= 0 || MatchHelper.isExerciseMatch() || MatchHelper.isMissionStage()) return;
        if (gatherTime > 0f) Gather(elapsed);
        TakeLuck(player.luckyGauge, max);
        Luck.Share = currLuckyGauge / max;
        if (Luck.IsFull == currLuckyGauge >= max) return;
        Luck.IsFull = !Luck.IsFull;
        // While the ring is full, the portrait shows one of the player's characters.
        ProfileImage.Face = Luck.IsFull ? GetCharacterPicture() : ownFace;
        if (ProfileUser.Picture != null) (ProfileUser.On, ProfileImage.On) = (!Luck.IsFull, Luck.IsFull);
    }

    void TakeLuck(int luck, int max)
    {
        if (luck == goalLuckyGauge) return;
        if (luck == 0 || currLuckyGauge < 0f || luck < goalLuckyGauge)
        {
            currLuckyGauge = goalLuckyGauge = luck;
            gatherTime = 0f;
            Luck.IsLegendary = false;
            return;
        }

        float added = luck - goalLuckyGauge, percent = added / max * 100f;
        gatherTime = percent < 5f ? 0.5f : percent < 10f ? 1f : 2f;
        gatherSpeed = (luck - currLuckyGauge) / gatherTime;
        drainSpeed = TimeGauge.FillAmount / gatherTime;
        goalLuckyGauge = luck;
        Luck.IsLegendary = MatchHelper.isCurrentLegendCue();
    }

    void Gather(float elapsed)
    {
        gatherTime -= elapsed;
        currLuckyGauge = gatherTime > 0f ? currLuckyGauge + gatherSpeed * elapsed : goalLuckyGauge;
        if (gatherTime <= 0f) Luck.IsLegendary = false;
        // Once the next turn has begun, TimeGauge shows the time of that turn.
        if (MatchHelper.GetMatchState() == MatchState.ShotWait) return;
        TimeGauge.FillAmount = TimeWarning.FillAmount = gatherTime > 0f ? Math.Max(0f, TimeGauge.FillAmount - drainSpeed * elapsed) : 0f;
    }
}
