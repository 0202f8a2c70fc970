namespace Felthaven.Game.Hud.Players;

/// <summary>Shows whose turn it is, how much time is left, and what the player has to pot.</summary>
public sealed partial class PlayerUI
{
    /// <summary>Below this share of the turn's time the clock blinks.</summary>
    const float WarningShare = 0.4f;
    const float BlinkTime = 0.4f;

    readonly ElapsedTimer timer = new();
    bool warned;
    int currBallCount;

    /// <summary>A ring that shows the time left. When little is left, it blinks in turn with TimeWarning.</summary>
    internal Sprite TimeGauge { get; set; } = null!;
    internal Sprite TimeWarning { get; set; } = null!;
    internal Slab TurnOffImage { get; set; } = null!;

    bool HasTurn => ownerPlayer is { CurrPlayTurn: PlayTurn.TurnOn or PlayTurn.TurnShot };

    void UpdateTurnMarkSprite(Player player)
    {
        TurnOffImage.On = !HasTurn;
        if (!HasTurn)
        {
            TimeGauge.On = TimeWarning.On = false;
            return;
        }

        float remain = player.PlayTurnTime > 0f ? (player.PlayTurnTime - player.CurrPlayTurnTime) / player.PlayTurnTime : 0f;
        // After the stroke the ring keeps the time that was left.
        if (MatchHelper.GetMatchState() == MatchState.ShotWait) TimeGauge.FillAmount = TimeWarning.FillAmount = remain;
        if (remain >= WarningShare)
        {
            warned = false;
            timer.Active(false);
        }
        else if (!timer.isActive)
        {
            timer.StartTimer(BlinkTime);
        }
        else
        {
            timer.UpdateFrame(Clock.FixedStep);
            if (timer.isFinish)
            {
                warned = !warned;
                timer.StartTimer(BlinkTime);
            }
        }

        TimeGauge.On = !warned;
        TimeWarning.On = warned;
    }

    void UpdateTurnOffCoverSprite(Player player)
    {
        bool off = player.CurrPlayTurn == PlayTurn.TurnOff;
        foreach (Slab cover in Balls.Covers) cover.On = off;
        LevelMark.Colour = off ? coverColor : Colour.White;
    }

    void UpdateBallSprite(Player player)
    {
        if (ShownScore == ScoreKind.SharedBalls)
        {
            if (player.HaveBalls.Count != currBallCount) Balls.ShowRack(player.HaveBalls, player.HaveHoleinBalls);
            currBallCount = player.HaveBalls.Count;
            return;
        }

        if (player.HaveBalls.Count != currBallCount)
        {
            currBallCount = player.HaveBalls.Count;
            Balls.ShowGroup(player.HaveBalls);
        }

        if (MatchHelper.isBreakCueBall() || currBallCount > 0) return;
        Balls.ShowBlack(player.CurrPlayBallType != PlayBallType.None && player.Have8Ball);
    }
}
