/*
 * Draws one stake as a card that blends between a small plain look and a larger cloth look.
 * Setting Chosen only stores the choice and switches the play button; OnMotion then moves grown
 * towards it, and LayOut derives sizes, positions and colours from grown. GrowAtOnce skips that
 * movement. Paint fades the cloth in over the plain plane by the same value.
 */
namespace Felthaven.Game.Rooms.Stakes;

/// <summary>
/// One stake: what there is to win, what it costs, and what a ball is worth. The chosen one is larger, and can be played.
/// </summary>
sealed class StakeCard : Pressable
{
    const float GrowTime = 0.14f;

    static readonly PlaneStyle small = Planes.Button(0xE5DECD, Palette.ChalkSide, 0.9f, 20f, Ui.Look.Depth.M);
    /// <summary>
    /// Centres of the coins in a triangle, in units of one coin's width. The step of 0.87 by 0.5 is
    /// about 1 long, so neighbours just touch. The first 1, 3 or 6 entries each form a full
    /// triangle.
    /// </summary>
    static readonly Vector2[] rack =
    [
        new(0f, 0f), new(0.87f, 0.5f), new(0.87f, -0.5f), new(1.74f, 1f), new(1.74f, 0f), new(1.74f, -1f),
    ];

    readonly PlaneStyle cloth;
    readonly Sprite cueBall = new("UI_BALL_00", 38, 38);
    readonly Sprite[] coins;
    readonly Label caption = new("", TextStyles.Name) { Key = Say.Prize };
    readonly Sprite prizeCoin = new("gold_single", 40, 40);
    readonly Label prize;
    readonly StakeLine fee;
    readonly StakeLine ball;
    readonly MenuButton play;
    readonly Sprite padlock = new("Lock", 40, 40);
    /// <summary>
    /// Runs from 0 for the small card to 1 for the chosen one; LayOut has to follow each change.
    /// </summary>
    float grown;

    /// <param name="room">The room for this stake.</param>
    /// <param name="place">0 for the lowest stake.</param>
    public StakeCard(BS_GAMETABLE room, int place)
    {
        Room = room;
        Name = $"Stake {room.index}";
        cloth = Planes.Cloth(RoomLooks.ClothOf(room), 24f, card: true);
        // LayOut picks the group's width by these counts, so a new count needs a matching case
        // there and enough places in rack.
        coins = [.. Enumerable.Range(0, place switch { 0 => 1, 1 => 3, _ => 6 }).Select(static _ => new Sprite("gold_single", 44, 44))];
        bool isCarom = RoomUtils.Is3CushionBettingRule(room.game_RoomRule1);
        Children =
        [
            cueBall, .. coins, caption, prizeCoin,
            prize = new Label(AmountText.ConvertNumberText(room.game_RoomPrizeGold, isConvert: false), 52, Weight.Bold),
            fee = new StakeLine(Say.EntryFee, room.game_RoomEntranceMoney),
            ball = new StakeLine(isCarom ? Say.EachPoint : Say.EachBall, room.game_RoomScoreGold),
            play = new MenuButton(Say.Play, ButtonKind.Primary, ButtonSize.Large) { Name = "Play", Width = 272, On = false },
            padlock,
        ];
        // Only the level counts here, not the money. A locked card shows the level it needs in
        // place of the play text.
        padlock.On = !RoomUtils.UserLvCheckToEnter(room);
        if (padlock.On) (play.Kind, play.Text) = (ButtonKind.Secondary, LevelText.Of(room.game_RoomEntranceLv));
        LayOut();
    }

    public BS_GAMETABLE Room { get; }

    public bool Chosen
    {
        get;
        set
        {
            field = value;
            play.On = value;
        }
    }

    public Action? Play
    {
        set => play.Clicked = value;
    }

    /// <summary>Takes the card's final size without a movement, since a stake is chosen before the pop-up shows.</summary>
    public void GrowAtOnce()
    {
        grown = Chosen ? 1f : 0f;
        LayOut();
    }

    protected override void OnMotion()
    {
        base.OnMotion();
        float goal = Chosen ? 1f : 0f;
        if (grown == goal) return;
        // Clamping makes grown land exactly on the goal, which the comparison above needs to stop
        // the work. A frame of 0.035 s moves it by 0.25, so a full change takes four such frames.
        grown = goal > grown ? MathF.Min(goal, grown + Clock.RealDelta / GrowTime) : MathF.Max(goal, grown - Clock.RealDelta / GrowTime);
        LayOut();
    }

    protected override void Paint(Canvas canvas)
    {
        if (grown < 1f) canvas.Plane(small, Area, Colour);
        if (grown > 0f) canvas.Plane(cloth, Area, Colour.Faded(grown));
    }

    void LayOut()
    {
        Size = ((int)float.Lerp(272f, 320f, grown), (int)float.Lerp(316f, 436f, grown));
        float top = Height / 2f, share = float.Lerp(0.8f, 1f, grown);
        bool onCloth = grown > 0.5f;
        float step = 44f * share, middle = top - float.Lerp(80f, 88f, grown);
        // Centres the cue ball, a gap of 24 and the coins as one group. For one coin at full size
        // that is 38 + 24 + 44 = 106, so the ball's centre is at -53 + 19 = -34. Three coins span
        // 0.87 + 1 steps, six span 1.74 + 1.
        float left = -(38f + 24f + step * (coins.Length switch { 1 => 1f, 3 => 1.87f, _ => 2.74f })) / 2f + 19f;
        cueBall.At = new Vector2(left, middle);
        for (int i = 0; i < coins.Length; i++)
        {
            coins[i].Size = ((int)step, (int)step);
            coins[i].At = new Vector2(left + 43f + step / 2f, middle) + rack[i] * step;
        }

        caption.At = new Vector2(0f, top - float.Lerp(159f, 168f, grown));
        caption.Colour = onCloth ? Palette.Chalk : Palette.QuietOnChalk;
        prize.FontSize = float.Lerp(36f, 52f, grown);
        prize.Colour = onCloth ? Palette.Chalk : Palette.Ink0;
        float prizeAt = top - float.Lerp(193f, 210f, grown);
        prizeCoin.At = new Vector2(-prize.Width / 2f - 4f, prizeAt);
        prize.At = new Vector2(25f, prizeAt);
        fee.Show(top - float.Lerp(245f, 265f, grown), Width - 50f, onCloth);
        ball.Show(top - float.Lerp(277f, 299f, grown), Width - 50f, onCloth);
        play.At = new Vector2(0f, -top + 62f);
        padlock.At = new Vector2(Width / 2f - 34f, top - 34f);
    }
}
