/*
 * Shows the new level with a short animation and counts up its reward. InitData reads the level
 * from LevelupPopupModel, looks up the reward and sets the tweens for both balls; when the roll
 * finishes, Widen brings in the rings. Meanwhile OnFrame raises the number until CountTime has
 * passed. The reward is only displayed here, and closing the popup moves the after-match queue on.
 */
namespace Felthaven.Game.Rewards.Levels;

/// <summary>Congratulates on a new level after a match: the new level's ball knocks the old one into a pocket.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/LevelUpPopup")]
public sealed partial class LevelUpPopupController : PopupController
{
    const float RollTime = 0.5f, DropTime = 0.3f, RingTime = 0.7f, CountTime = 0.6f;

    static readonly PlaneStyle ring = new() { Radius = PlaneStyle.Round, Edge = new EdgeLine(3f, new GradientStop(0f, Palette.Chalk)) };
    static readonly PlaneStyle pocketStyle = new()
    {
        Radius = PlaneStyle.Round,
        Face = Palette.Ink0,
        Edge = new EdgeLine(4f, new GradientStop(0f, Palette.Ink3)),
    };
    /// <summary>
    /// Measured from the middle of the window. Children of the clipped panel, which itself lies at
    /// the cloth, have to take the cloth's place off again.
    /// </summary>
    static readonly Vector2 cloth = new(0f, 124f), ballPlace = new(0f, 120f), pocket = new(296f, 256f);

    readonly LevelBall newBall = new(248) { At = ballPlace }, oldBall = new(54) { At = pocket };
    readonly PositionTween roll = new() { Enabled = false }, push = new() { Enabled = false };
    readonly RotationTween turn = new() { Enabled = false };
    readonly SceneObject rings;
    /// <summary>
    /// Stays disabled until Widen plays it, so that the rings don't grow while the ball is still
    /// rolling.
    /// </summary>
    readonly ScaleTween widening = new() { From = new(0.8f), To = new(1.08f), Duration = RingTime, Curve = Curve.EaseOut, Enabled = false };
    readonly Sprite coin = new("", 60, 60);
    readonly Label prize = new("", TextStyles.Reward.OnChalk());

    int amount;
    /// <summary>
    /// Seconds since the count began, not the amount shown.
    /// </summary>
    float counted;

    public LevelUpPopupController()
    {
        newBall.With = [roll, turn];
        oldBall.With = [push];
        MainButton = new MenuButton(Say.Ok, ButtonKind.Primary, ButtonSize.Large) { Width = 240, At = new(0f, -236f), Clicked = HideView };
        Window =
        [
            new PopUpPlane(704, 616) { At = new(0f, 4f) },
            new TableBed(Palette.EightBall, 664, 336) { At = cloth },
            new Slab(pocketStyle, 90, 90) { At = pocket },
            oldBall,
            new Panel
            {
                Depth = 1,
                At = cloth,
                Clip = Rect.Centred(664, 336),
                Children =
                [
                    rings = new SceneObject("Rings")
                    {
                        Position = new(ballPlace - cloth, 0f),
                        Components = [widening],
                        Children = [new Slab(ring, 282, 282) { Alpha = 0.6f }, new Slab(ring, 318, 318) { Alpha = 0.3f }],
                    },
                    new SceneObject("Ball") { Position = new(-cloth, 0f), Children = [newBall] },
                ],
            },
            new Label("", TextStyles.Item.Quiet()) { Key = Say.NewLevel, At = new(0f, -84f) },
            coin, prize, MainButton,
        ];
    }

    protected override void AfterClose() => QueueManager.IterateAfterMatchQueue();

    protected override void InitData()
    {
        // The old ball shows one level less, but at least 1, so a new level of 1 puts the same
        // number on both balls.
        int level = LevelupPopupModel.Instant.NewLevel;
        (newBall.Level, oldBall.Level) = (level, Math.Max(1, level - 1));
        // Without a row for this level the popup still opens, with an amount of 0 beside the gold
        // coin.
        BS_LVLTABLE? row = TableUtil.Find<BS_LVLTABLE>(level);
        amount = row?.lvl_LvLUpRewardValue ?? 0;
        coin.Picture = row?.lvl_LvLUpRewardType == BS_DATA.ELVL_LVLUP_REWARD_TYPE.ELVL_LVLUP_REWARD_TYPE_CASH
            ? "diamond_single"
            : "gold_single";
        JukeBox.Instant.Play(UIDefine.SFX_UserLvlUp, false);
        counted = 0f;
        ShowPrize(amount);
        rings.On = false;
        // The ball starts out of sight: its middle is at -480 and its radius is 124, so its right
        // edge is at -356, while the clipped cloth begins at -332.
        TweenUtils.Set(roll, new Vector3(ballPlace - new Vector2(480f, 0f), 0f), new Vector3(ballPlace, 0f), RollTime, Curve.EaseOut);
        // Lasts as long as the roll and ends at zero, so the ball comes to rest with its number
        // the right way up.
        TweenUtils.Set(turn, new Vector3(0f, 0f, 220f), Vector3.Zero, RollTime, Curve.EaseOut);
        TweenUtils.Set(push, new Vector3(ballPlace + new Vector2(90f, 30f), 0f), new Vector3(pocket, 0f), DropTime, Curve.EaseIn);
        roll.Finished.AddOnce(Widen);
    }

    protected override void OnFrame()
    {
        if (counted >= CountTime) return;
        counted += Clock.Delta;
        // The share is capped at 1, so the frame that passes CountTime shows the exact amount and
        // later frames return early. An amount of 500 reads 250 after 0.3 seconds.
        ShowPrize((int)(amount * Math.Min(1f, counted / CountTime)));
    }

    [Hears(nameof(ReferenceManager.OpenLevelUpPopup))] void Open() => ShowView();

    void Widen()
    {
        rings.On = true;
        widening.Reset();
        widening.PlayForward();
    }

    /// <summary>Centres coin and number together.</summary>
    void ShowPrize(int shown)
    {
        const float Side = 60f, Gap = 20f, High = -138f;
        prize.Text = AmountText.Times(shown);
        // Measured after the text is set, as the width changes while the number counts up. With a
        // width of 100 the coin spans -90 to -30 and the number -10 to 90, so the pair is centred
        // on 0.
        float width = prize.Writing.Width;
        coin.At = new(-(width + Gap) / 2f, High);
        prize.At = new((Side + Gap) / 2f, High);
    }
}
