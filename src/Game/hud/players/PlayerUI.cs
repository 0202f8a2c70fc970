using Felthaven.Game.Hud.Look;

namespace Felthaven.Game.Hud.Players;

/// <summary>
/// One player's panel. The match binds its player with <see cref="ownerPlayer"/> and <see cref="SetUserData"/>; from then
/// on the panel follows him by itself.
/// </summary>
public sealed partial class PlayerUI : Component
{
    /// <summary>Chalk and ink fade into each other when the turn passes.</summary>
    const float TurnFade = 0.2f;

    /// <summary>With a whole rack on them the panels stand so much further from the middle.</summary>
    public const float LongRowX = 40f;

    static readonly Colour coverColor = new(130, 130, 130);

    bool firstFrame = true;
    float chalk;

    /// <summary>None until a match seats somebody.</summary>
    public Player? ownerPlayer { get; set; }

    /// <summary>1 on the left, 2 on the right.</summary>
    public int playerIndex { get; init; }

    internal SceneObject Body { get; set; } = null!;
    internal Slab NicknameBg { get; set; } = null!;
    internal Slab NicknameCover { get; set; } = null!;

    /// <summary>Everything that is written on the panel.</summary>
    internal SceneObject Lines { get; set; } = null!;
    internal BallRow Balls { get; set; } = null!;

    /// <summary>In place of the balls, where cards say what is to be potted.</summary>
    public Ball8CardManager CardManager { get; internal set; } = null!;
    internal SceneObject Abacus { get; set; } = null!;
    internal SceneObject Wave { get; set; } = null!;
    internal Label WaveText { get; set; } = null!;

    static ScoreKind ShownScore => Discipline.Current.Score;

    /// <summary>Single-player stages: points, or the wave that is played.</summary>
    public void SetSingleFreePlayMode(bool freeplay)
    {
        Abacus.On = freeplay;
        Wave.On = !freeplay;
    }

    public void SetSingleWave(string wavetext) => WaveText.Text = wavetext;

    protected override void OnCreated()
    {
        if (ShownScore != ScoreKind.SharedBalls) return;
        Balls.PlaceRack();
        // It needs longer rows, so both panels move outwards. PlaceRack has placed the rows themselves.
        Body.Position = new Vector3(playerIndex == 1 ? LongRowX : -LongRowX, 0f, 0f);
    }

    protected override void OnStart()
    {
        if (ShownScore == ScoreKind.None)
        {
            On = false;
            return;
        }

        bool mission = GlobalGameData.Instant.matchType == MatchType.MissionStage;
        Abacus.On = ShownScore == ScoreKind.Points && !mission;
        CardManager.On = MatchHelper.is8BallCardRule();
        Balls.On = ShownScore != ScoreKind.Points && !CardManager.On;
        Wave.On = mission;
    }

    protected override void OnFrame()
    {
        if (firstFrame)
        {
            firstFrame = false;
            InitUserData();
        }

        if (ownerPlayer is not { } player) return;
        UpdateLuckyGauge(player, Clock.Delta);
        if (!mode4BallCushionEnd || CushionAlarm.On) return;
        CushionAlarm.On = MatchHelper.isMode4Ball3CushionFinish(player.arrayIndex);
        // All beads lie at the inner end then, and leave room only for a shorter sentence.
        Chips.On = !CushionAlarm.On;
    }

    protected override void OnFixedStep()
    {
        if (ownerPlayer is not { } player) return;
        if (ShownScore == ScoreKind.Points) UpdateScore(player);
        else UpdateBallSprite(player);
        UpdateTurnMarkSprite(player);
        UpdateTurnOffCoverSprite(player);
        if (!HasTurn) CardManager.CardFocus(0);
    }

    protected override void OnMotion()
    {
        float goal = HasTurn ? 1f : 0f;
        if (chalk == goal) return;
        chalk = Math.Clamp(chalk + MathF.Sign(goal - chalk) * Clock.Delta / TurnFade, 0f, 1f);
        // The upper plane fades, the lower one stays whole: otherwise the table would shine through half-way.
        NicknameBg.Alpha = 1f;
        NicknameCover.Alpha = 1f - chalk;
        NicknameCover.On = chalk < 1f;
        WriteOn(chalk > 0.5f);
    }

    protected override void OnLayout() =>
        // The league stands behind the name, however long that is.
        LevelMark.At = Nickname.At + new Vector2(playerIndex == 1 ? 1f : -1f, 0f) * (Nickname.Writing.Width + 18f);

    void WriteOn(bool isChalk)
    {
        Nickname.Style = isChalk ? Letters.Money.OnChalk() : Letters.Money;
        Gained.Style = isChalk ? Letters.Number.OnChalk() : Letters.Number;
        Score.Style = isChalk ? Letters.Countdown.OnChalk() : Letters.Countdown;
        WaveText.Style = isChalk ? Letters.Item.OnChalk() : Letters.Item;
        CushionAlarm.Style = isChalk ? Letters.Label.OnChalk() : Letters.Label;
        UserMoney.Style = isChalk ? Letters.Value.OnChalk() : Letters.Value;
        WinMoney.Style = isChalk ? Letters.Caption.OnChalk() : Letters.Caption;
        Balls.OnChalk = isChalk;
        // Chalk has a side below, so the middle of its face lies higher.
        Lines.Position = new Vector3(0f, isChalk ? 0f : -2f, 0f);
    }
}
