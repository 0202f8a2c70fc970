using Felthaven.Game.Slots.Prizes;

namespace Felthaven.Game.Rooms.Matching;

/// <summary>
/// Celebrates a won cup: before the usual result, or at home if the player has won it while away. The trophy turns from the dark into the
/// light, and the eight ball drops into it on the last chord of the winner's music. Then a press lets the trophy shrink to its place in the
/// result.
/// </summary>
[Menu("GUI/UI_Lobby/PopupMenu/CupWon")]
sealed class CupWonPopup : FSPopupController
{
    const string Music = "WINTOUR";

    /// <summary>Seconds from the start of the music to the first of its full chords, and from each of them to the next.</summary>
    const float FirstChord = 0.43f, NextChord = 0.65f;
    const int Chords = 4;

    const float LampTime = 0.18f, FallTime = 0.4f, FallHeight = 36f,
        EchoTime = 0.7f, BetweenWords = 0.3f, CountTime = 0.8f, FoldTime = 0.4f;
    const float CupScale = 4.9f, Sway = 20f;

    static readonly Vector3 cupPlace = new(0f, 128f, 0f), below = new(0f, -560f, 0f);

    static readonly PlaneStyle hall = new() { Radius = 0, Face = 0x0B0C10 };
    static readonly PlaneStyle ring = new() { Radius = PlaneStyle.Round, Edge = new EdgeLine(2f, new GradientStop(0, Palette.One)) };
    static readonly PlaneStyle lamp = new()
    {
        Radius = 0,
        Pool = new LightPool(0.5f, 0.3f, 0.62f, 0x6B4A12, ((Colour)0x6B4A12).WithAlpha(0)),
    };

    readonly AlphaTween leaving = new() { Enabled = false }, wordsLeaving = new() { Enabled = false },
        lightUp = new() { Enabled = false }, raysAppear = new() { Enabled = false };
    readonly Slab room = new(hall, Screen.UnitsWide, Screen.UnitsHigh), light = new(lamp, Screen.UnitsWide, Screen.UnitsHigh);
    readonly Slab rays = new() { At = new(0f, cupPlace.Y) };
    readonly BreakingRack rack = new() { At = new(0f, cupPlace.Y + 100f) };

    /// <summary>Gold that falls at both sides of the words.</summary>
    readonly Emitter[] shower = [.. Shower(-440f), .. Shower(440f)];

    readonly Slab echo = new(ring, 300, 300) { At = new(0f, cupPlace.Y + 130f), On = false };
    readonly ScaleTween growing = new() { Enabled = false };
    readonly AlphaTween vanishing = new() { Enabled = false };

    readonly GoldCup cup;
    readonly PositionTween moving = new() { Enabled = false };
    readonly ScaleTween shrinking = new() { Enabled = false };
    readonly RotationTween turning = new() { Enabled = false };
    readonly ValueTween lighting, falling, counting;
    readonly SceneObject words = new("Words");
    readonly Label winner = Line(TextStyles.Reward, -96f, 72), title = Line(TextStyles.Card, -150f, 44);
    readonly Sprite coin = new("gold_single", 40, 40);
    readonly Label amount = new("", new TextStyle(44, Weight.Bold, Palette.Chalk, EvenDigits: true)) { Pivot = Pivot.Left };
    readonly MenuButton goOn = new(Say.PlayOn, ButtonKind.Primary, ButtonSize.Large) { Name = "Go on", Width = 240, At = new(0f, -296f) };

    long prize;
    Action? finished, seen;
    Routine? show;

    /// <summary>Whether the trophy is on its way into the light.</summary>
    bool isRising;

    /// <summary>Whether all was shown, so that a press may go on.</summary>
    bool isSeen;

    public CupWonPopup()
    {
        Veil.Alpha = 0f;
        Veil.With = [new TouchListener { WhenClicked = GoBack }];
        MainButton = goOn;
        goOn.Clicked = GoBack;
        rays.With = [raysAppear];
        rays.Children = [new GoldRays(width: 8f, alpha: 0.34f, seconds: 70f), new GoldRays(width: 4f, alpha: 0.24f, seconds: -110f)];
        light.With = [lightUp];
        echo.With = [growing, vanishing];
        cup = new GoldCup(light);
        lighting = new ValueTween { Enabled = false, Moved = light => cup.Light = light };
        falling = new ValueTween { Enabled = false, Moved = height => cup.BallAbove = height };
        cup.With = [moving, shrinking, lighting, falling];
        cup.Turntable.Add(turning);
        words.Components = [new Panel { Depth = 1 }, wordsLeaving, counting = new ValueTween { Enabled = false, Moved = Count }];
        words.Children = [winner, title, coin, amount, goOn];
        room.With = [leaving];
        room.Children = [rays, echo, light, words];
        Window = [room, rack, .. shower, cup];
        Effects.Lift(rack, light, above: 1);
        foreach (Emitter each in shower) Effects.Lift(each, light, above: 1);
    }

    /// <summary>Whether a message hides the celebration, or is about to because the connection was lost.</summary>
    static bool IsCovered =>
        NetworkSession.Instant.IsLost || BackButtonManager.Instant.GlobalPopups.Count > 0
        || PopupManager.Instant.LoadingScreen is { On: true };

    /// <param name="cupName">Text key of the cup's name.</param>
    /// <param name="won">0 shows no prize.</param>
    /// <param name="then">Called when the celebration has closed, however that happened.</param>
    /// <param name="whenSeen">Called when the player has seen everything.</param>
    public void Show(string cupName, long won, Action then, Action? whenSeen = null)
    {
        (finished, seen) = (then, whenSeen);
        (winner.Text, title.Text, prize) = (NetData.Instant.AccountProfile.account.nickName, Say.WinsThisCup(Texts.Get(cupName)), won);
        ShowView();
    }

    /// <summary>
    /// Called by the back key and by a press anywhere. Until the cup is won, it does nothing: the press may still belong to the match.
    /// </summary>
    public override void GoBack()
    {
        if (!IsActive || !isSeen) return;
        isSeen = false;
        show?.Stop();
        show = Run(Fold());
    }

    protected override void InitData()
    {
        isRising = isSeen = false;
        // These tweens may not have ended when the last celebration closed or was interrupted.
        leaving.Enabled = wordsLeaving.Enabled = shrinking.Enabled = lightUp.Enabled = false;
        room.Alpha = wordsLeaving.Value = 1f;
        light.Alpha = 0f;
        cup.On = rays.On = echo.On = rack.On = cup.HasBall = false;
        foreach (Emitter each in shower) each.On = false;
        foreach (SceneObject word in words.Children) word.On = false;
        show = Run(Celebrate());
    }

    /// <summary>Begins anew if a message comes up before the player has seen everything.</summary>
    protected override void OnFrame()
    {
        if (!isRising || BackButtonManager.Instant.GlobalPopups.Count == 0) return;
        show?.Stop();
        JukeBox.Instant.Stop(Music);
        InitData();
    }

    protected override void ResetData() => show?.Stop();

    protected override void AfterClose()
    {
        Action? then = finished;
        finished = null;
        then?.Invoke();
    }

    IEnumerator<Wait> Celebrate()
    {
        const float LastChord = FirstChord + (Chords - 1) * NextChord;
        if (IsCovered) yield return Wait.Until(static () => !IsCovered);
        isRising = cup.On = true;
        JukeBox.Instant.Play(Music, false);
        turning.Style = TweenStyle.Once;
        cup.Light = 0.35f;
        cup.Object.Scale = new Vector3(CupScale);
        TweenUtils.Set(moving, below, cupPlace, FirstChord, Curve.EaseOut);
        TweenUtils.Set(turning, new Vector3(0f, -720f - Sway, 0f), new Vector3(0f, -Sway, 0f), LastChord, Curve.EaseOut);
        yield return Wait.Seconds(FirstChord);
        for (int chord = 1; chord < Chords; chord++)
        {
            float share = (float)chord / Chords;
            TweenUtils.Set(lightUp, light.Alpha, share, LampTime, Curve.EaseOut);
            TweenUtils.Set(lighting, cup.Light, 0.4f + 0.6f * share, LampTime, Curve.EaseOut);
            yield return Wait.Seconds(chord < Chords - 1 ? NextChord : NextChord - FallTime);
        }

        cup.HasBall = true;
        TweenUtils.Set(falling, FallHeight, 0f, FallTime, Curve.EaseIn);
        yield return Wait.Seconds(FallTime);
        JukeBox.Instant.Play("BALL_POCKET", false);
        JukeBox.Instant.Play("POOL_SLOT_RACK_BREAKS", false);
        JukeBox.Instant.Play("POOL_SLOT_BIGWIN", false);
        TweenUtils.Set(turning, new Vector3(0f, -Sway, 0f), new Vector3(0f, Sway, 0f), 3.5f, Curve.EaseInOut);
        turning.Style = TweenStyle.PingPong;
        TweenUtils.Set(lightUp, light.Alpha, 1f, LampTime, Curve.EaseOut);
        TweenUtils.Set(lighting, cup.Light, 1f, LampTime, Curve.EaseOut);
        TweenUtils.Set(growing, Vector3.One, new Vector3(4f), EchoTime, Curve.EaseOut);
        TweenUtils.Set(vanishing, 0.9f, 0f, EchoTime, Curve.EaseIn);
        TweenUtils.Set(raysAppear, 0f, 1f, LampTime, Curve.EaseOut);
        rays.On = echo.On = true;
        foreach (Emitter each in shower) each.On = true;
        rack.Break(Palette.One, racks: 3);
        winner.On = true;
        yield return Wait.Seconds(BetweenWords);
        title.On = true;
        yield return Wait.Seconds(BetweenWords);
        coin.On = amount.On = prize > 0;
        TweenUtils.Set(counting, 0f, 1f, CountTime, Curve.EaseOut);
        isRising = false;
        isSeen = goOn.On = true;
        seen?.Invoke();
    }

    IEnumerator<Wait> Fold()
    {
        // At home there is no result that the trophy could become a part of.
        float small = BackButtonManager.Instant.ActiveMatchingMenus.Count > 0 ? ResultBoard.CupScale : 0f;
        turning.Style = TweenStyle.Once;
        TweenUtils.Set(turning, turning.Value, Vector3.Zero, FoldTime, Curve.EaseInOut);
        TweenUtils.Set(moving, cupPlace, new Vector3(ResultBoard.CupPlace, 0f), FoldTime, Curve.EaseInOut);
        TweenUtils.Set(shrinking, new Vector3(CupScale), new Vector3(small), FoldTime, Curve.EaseInOut);
        TweenUtils.Set(leaving, 1f, 0f, FoldTime, Curve.EaseInOut);
        TweenUtils.Set(wordsLeaving, 1f, 0f, FoldTime / 2f, Curve.EaseOut);
        rack.FadeOut(FoldTime);
        foreach (Emitter each in shower) each.FadeOut(FoldTime);
        yield return Wait.Seconds(FoldTime);
        HideView();
    }

    void Count(float share)
    {
        const float Gap = 12f, High = -206f;
        amount.Text = AmountText.ConvertNumberText((long)(prize * (double)share), isConvert: false);
        float width = coin.Width + Gap + amount.Writing.Width;
        coin.At = new((coin.Width - width) / 2f, High);
        amount.At = new(coin.Width + Gap - width / 2f, High);
    }

    static Label Line(TextStyle style, float high, int height) =>
        new("", style) { At = new(0f, high), Sizing = TextSizing.Shrink, Size = (1100, height) };

    /// <summary>Emitters of one size each: a picture is painted anew for every size in which it is seen.</summary>
    static Emitter[] Shower(float x) =>
    [
        Shower(x, "sight", 11, Palette.One), Shower(x, "sight", 17, Palette.One),
        Shower(x, "gold_single", 22, Colour.White), Shower(x, "gold_single", 32, Colour.White),
    ];

    static Emitter Shower(float x, string picture, int side, Colour colour) => new(picture)
    {
        Rate = 55f / side,
        Loops = true,
        Source = new(400f, 0f),
        Direction = new(262f, 278f),
        Speed = new(110f, 220f),
        Size = side,
        Spin = new(-200f, 200f),
        Life = new(3.5f, 5f),
        Colour = colour,
        At = new(x, Screen.UnitsHigh / 2f + 20f),
        On = false,
    };
}
