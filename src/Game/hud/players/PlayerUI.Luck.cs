using Felthaven.Game.Hud.Look;

namespace Felthaven.Game.Hud.Players;

/// <summary>Points bring luck: a ring fills up beside the portrait, out of the time that was left. When it is full, characters may help.</summary>
public sealed partial class PlayerUI
{
    const float Unknown = -1f;

    float currLuckyGauge = Unknown;
    float goalLuckyGauge = Unknown;
    float gatherTime, gatherSpeed, drainSpeed;

    internal LuckRing Luck { get; set; } = null!;

    /// <summary>His team has done something for him.</summary>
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
        // Meanwhile his character looks out of the frame.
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
            return;
        }

        float added = luck - goalLuckyGauge, percent = added / max * 100f;
        gatherTime = percent < 5f ? 0.5f : percent < 10f ? 1f : 2f;
        gatherSpeed = (luck - currLuckyGauge) / gatherTime;
        drainSpeed = TimeGauge.FillAmount / gatherTime;
        goalLuckyGauge = luck;
    }

    void Gather(float elapsed)
    {
        gatherTime -= elapsed;
        currLuckyGauge = gatherTime > 0f ? currLuckyGauge + gatherSpeed * elapsed : goalLuckyGauge;
        // The next turn has a clock of its own.
        if (MatchHelper.GetMatchState() == MatchState.ShotWait) return;
        TimeGauge.FillAmount = TimeWarning.FillAmount = gatherTime > 0f ? Math.Max(0f, TimeGauge.FillAmount - drainSpeed * elapsed) : 0f;
    }
}
