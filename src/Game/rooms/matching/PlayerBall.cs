using System.Globalization;

namespace Felthaven.Game.Rooms.Matching;

/// <summary>A player as a ball on the table, with name and level. The loser lies in a pocket.</summary>
sealed class PlayerBall : Component
{
    const int Side = 244;
    const int FaceSide = 156;
    const float MoveTime = 0.3f;
    const float RiseHeight = 48f;
    const float RiseTime = 1f;
    const float Fallen = 84f / 122f;

    /// <summary>A wider name would reach the prize in the middle, or still be seen after the ball has rolled out.</summary>
    const int WidestName = 290;

    readonly Vector3 inside;
    readonly Vector3 outside;
    readonly PositionTween roll = new() { Enabled = false };
    readonly PocketHole pocket = new() { On = false };
    readonly SceneObject body = new("Body");
    readonly Sprite ball = new("UI_BALL_00", Side, Side);
    readonly Slab dim = new(Planes.White, 206, 206) { Colour = Palette.Ink0.WithAlpha(0.4f), On = false };
    readonly Portrait face = new("", FaceSide);
    readonly Badge level;
    readonly HitArea levelArea = new() { Enabled = false };
    readonly TouchListener levelTouch = new();
    readonly Sprite emblem = new() { Size = (34, 34) };
    readonly Label name = new("", 32, Weight.Bold) { Colour = Palette.Chalk };
    readonly Sprite coin = new("gold_single", 34, 34);
    readonly Label amount = new("", 40, Weight.Bold) { Colour = Palette.Chalk };
    readonly Label experience = new("", TextStyles.Item) { Pivot = Pivot.Left };
    readonly SceneObject prize = new("Prize");
    readonly PositionTween rise = new() { Enabled = false };
    readonly Speech speech = new() { PointsDown = true, At = new Vector2(0f, 169f), On = false };

    /// <param name="x">Where the ball comes to rest; it rolls in from the nearer side.</param>
    public PlayerBall(float x)
    {
        inside = new Vector3(x, 68f, 0f);
        outside = inside with { X = MathF.Sign(x) * 880f };
        On = false;
        With = [roll];
        level = new Badge
        {
            Name = "Level",
            Face = Palette.Ink3,
            Height = 38,
            Sides = 14,
            At = new Vector2(63f, -63f),
            With = [levelArea, levelTouch],
        };
        level.Label.FontSize = 20f;
        body.Children = [ball, face, level];
        prize.Add(rise);
        prize.Children = [coin, amount, experience];
        prize.On = false;
        Children = [pocket, body, dim, emblem, name, prize, speech];
    }

    /// <summary>Whether the ball is in its place, or rolling there.</summary>
    public bool IsIn { get; private set; }

    public bool IsRolling => roll.Enabled;

    /// <summary>Called when the player's level is pressed. Without it the level is no button.</summary>
    public Action? LevelClicked
    {
        set => (levelTouch.WhenClicked, levelArea.Enabled) = (value, value != null);
    }

    public void Show(string player, int lv, int grade, string picture, string faceWithout)
    {
        face.Face = faceWithout;
        face.League = LeagueArt.LeagueOf(grade);
        NetData.Instant.DownloadPicture(picture, face);
        level.Text = lv.ToString(CultureInfo.InvariantCulture);
        emblem.Picture = SpriteNames.GradeSprite(grade);
        name.Write(player, WidestName, 42);
        float whole = name.Width + 45f;
        emblem.At = new Vector2(-whole / 2f + 17f, -165f);
        name.At = new Vector2(whole / 2f - name.Width / 2f, -165f);
    }

    /// <param name="yellow">Carom's second cue ball, in place of the white one.</param>
    public void Wear(bool yellow) => ball.Picture = yellow ? "ball_yellow" : "UI_BALL_00";

    public void MoveIn()
    {
        IsIn = On = true;
        LieInPocket(false);
        speech.On = prize.On = false;
        TweenUtils.Set(roll, outside, inside, MoveTime, Curve.EaseIn);
    }

    public void MoveOut()
    {
        if (!IsIn) return;
        IsIn = false;
        TweenUtils.Set(roll, inside, outside, MoveTime, Curve.EaseOut);
    }

    public void Hide() => IsIn = On = false;

    public void LieInPocket(bool lost)
    {
        pocket.On = dim.On = lost;
        body.Scale = lost ? new Vector3(Fallen, Fallen, 1f) : Vector3.One;
    }

    public void Speak(string words) => speech.Speak(words);

    /// <param name="coins">Won, or lost if below 0. Null shows no coins.</param>
    /// <param name="xp">Null shows none, as for the opponent, whose experience isn't known.</param>
    public void ShowPrize(long? coins, int? xp)
    {
        prize.On = true;
        TweenUtils.Set(rise, new Vector3(0f, -RiseHeight, 0f), Vector3.Zero, RiseTime, Curve.EaseOut);
        coin.On = coins != null;
        amount.Text = coins is { } gold ? AmountText.ConvertNumberText(gold, isConvert: false) : "";
        experience.Text = xp is { } points ? $"+{points} {Texts.Get(Say.Experience)}" : "";
        float whole = (coins == null ? -18f : 46f + amount.Width) + (xp == null ? 0f : 18f + experience.Width);
        coin.At = new Vector2(-whole / 2f + 17f, -216f);
        amount.At = new Vector2(-whole / 2f + 46f + amount.Width / 2f, -216f);
        experience.At = new Vector2(whole / 2f - experience.Width, -219f);
    }

    public void HidePrize() => prize.On = false;

    sealed class PocketHole : Widget
    {
        protected override void Paint(Canvas canvas) => MatchTable.Pocket(canvas, Vector2.Zero, 102f, Colour.Alpha);
    }
}
