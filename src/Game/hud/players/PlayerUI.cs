using Felthaven.Game.Hud.Look;

namespace Felthaven.Game.Hud.Players;

/// <summary>
/// One player's panel. The match sets <see cref="ownerPlayer"/> and calls <see cref="SetUserData"/>; from then on the panel keeps itself up
/// to date.
/// </summary>
public sealed partial class PlayerUI : Component
{
    /// <summary>Seconds for which the panel fades between light and dark when the turn changes.</summary>
    const float TurnFade = 0.2f;

    /// <summary>For a shared rack, InGameUI moves the panels outwards by this much, and OnCreated moves all that is on them back.</summary>
    public const float LongRowX = 40f;

    static readonly Colour coverColor = new(130, 130, 130);

    bool firstFrame = true;
    float chalk;

    /// <summary>Null until the match has set the panel's player.</summary>
    public Player? ownerPlayer { get; set; }

    /// <summary>1 on the left, 2 on the right.</summary>
    public int playerIndex { get; init; }

    internal SceneObject Body { get; set; } = null!;
    internal Slab NicknameBg { get; set; } = null!;
    internal Slab NicknameCover { get; set; } = null!;

    /// <summary>The panel's texts, balls and cards, without portrait and chat.</summary>
    internal SceneObject Lines { get; set; } = null!;
    internal BallRow Balls { get; set; } = null!;

    /// <summary>The player's cards, shown instead of the balls at 8-ball by cards.</summary>
    public Ball8CardManager CardManager { get; internal set; } = null!;
    internal SceneObject Abacus { get; set; } = null!;
    internal SceneObject Wave { get; set; } = null!;
    internal Label WaveText { get; set; } = null!;

    static ScoreKind ShownScore => Discipline.Current.Score;

    /// <summary>For mission stages: shows either the points or the current wave.</summary>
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
        // InGameUI moves the panel outwards for a shared rack. This puts its contents back where they are in other games.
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
        CushionAlarm.On = MatchHelper.isMode4Ball3CushionFinish(player.arrayIndex);
        // The beads leave no room for the sentence, so they are hidden.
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
        // Only the upper plane fades: if both did, the table would shine through.
        NicknameBg.Alpha = 1f;
        NicknameCover.Alpha = 1f - chalk;
        NicknameCover.On = chalk < 1f;
        WriteOn(chalk > 0.5f);
    }

    protected override void OnLayout() =>
        // The league's mark stands right behind the name, however long that is.
        LevelMark.At = Nickname.At + new Vector2(playerIndex == 1 ? 1f : -1f, 0f) * (Nickname.Writing.Width + 18f);

    void WriteOn(bool isChalk)
    {
        Nickname.Style = isChalk ? TextStyles.Money.OnChalk() : TextStyles.Money;
        Gained.Style = isChalk ? TextStyles.Number.OnChalk() : TextStyles.Number;
        Score.Style = isChalk ? TextStyles.Countdown.OnChalk() : TextStyles.Countdown;
        WaveText.Style = isChalk ? TextStyles.Item.OnChalk() : TextStyles.Item;
        CushionAlarm.Style = isChalk ? TextStyles.Label.OnChalk() : TextStyles.Label;
        UserMoney.Style = isChalk ? TextStyles.Value.OnChalk() : TextStyles.Value;
        WinMoney.Style = isChalk ? TextStyles.Caption.OnChalk() : TextStyles.Caption;
        Balls.OnChalk = isChalk;
        // The light panel has a visible edge at the bottom, so its texts stand a little higher.
        Lines.Position = new Vector3(0f, isChalk ? 0f : -2f, 0f);
    }
}
