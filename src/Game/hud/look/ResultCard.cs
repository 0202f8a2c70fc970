/*
 * Presents who won a match, with an optional reason and the player's league. `Prepare` hides the
 * card and sets the league; `Show` then writes the texts, fits the card to the reason and restarts
 * the opening tweens, adding the shine only for a win. The stars are separate: `PlayStar` lights
 * one and puts out the other, and the callbacks at the end of each star's fade let the caller
 * start the next. Heights count upwards, and the card's top edge stays at 90 while it grows
 * downwards.
 */
using Felthaven.Game.Rewards.Chest;

namespace Felthaven.Game.Hud.Look;

/// <summary>
/// The result of a match: a card over the darkened table says who has won. For a winner balls spring up behind it, lines and rings spread
/// out, and two stars light up in turn until the scene closes.
/// </summary>
public sealed class ResultCard : Component
{
    const int Wide = 520, High = 244;
    const int BallSide = 168;
    const float Top = 90f, BallAt = 120f;
    const float RiseTime = 0.22f;

    static readonly PlaneStyle ring = new() { Radius = PlaneStyle.Round, Edge = new EdgeLine(3, new GradientStop(0, Colour.White)) };

    readonly Dimmer back = new() { Name = "Back", On = false };
    readonly SceneObject notice;
    readonly SceneObject shine;
    readonly Slab plane = new(Planes.PopUp, Wide, High);
    readonly Label message = new("", TextStyles.Reward.OnChalk())
    {
        Name = "WinMsg",
        At = new(0f, -10f),
        Sizing = TextSizing.Shrink,
        Size = (Wide - 64, 72),
    };
    readonly Label reason = new("", TextStyles.Body.OnChalk()) { Name = "ResultMsg", LineWidth = Wide - 80 };
    readonly SceneObject league;
    readonly Sprite leagueGrade = new("", 40, 40) { Name = "LeagueGrade" };
    readonly Label leagueName = new("", TextStyles.Item.OnChalk()) { Name = "LeagueName", Pivot = Pivot.Left };
    readonly Sprite ball = new(Discipline.Current.Emblem, BallSide, BallSide) { Name = "Ball", At = new(0f, BallAt) };
    readonly Sprite[] stars = [Star("StarEffect1", new(-136f, 200f), 24), Star("StarEffect2", new(150f, 174f), 36)];
    readonly ScaleTween opens = new() { From = new Vector3(0.94f, 0.94f, 1f), Duration = RiseTime, Curve = Curve.EaseOut, Enabled = false };
    readonly PositionTween rises = new() { From = new(0f, -24f, 0f), Duration = RiseTime, Curve = Curve.EaseOut, Enabled = false };

    public ResultCard()
    {
        Name = "ResultCard";
        league = new SceneObject("League") { Children = [leagueGrade, leagueName] };
        shine = new SceneObject("Shine") { Children = [Line(-1), Line(1), Ring(212, 0.55f, 0.8f), Ring(264, 0.25f, 0.6f), Burst()] };
        Children =
        [
            back,
            notice = new SceneObject("ResultNotify")
            {
                On = false,
                // One higher than the dimmed table, so that the springing balls are drawn between the two.
                Components = [new Panel { Depth = 501 }, opens, rises],
                Children = [shine, plane, ball, stars[0], stars[1], message, reason, league],
            },
        ];
    }

    /// <summary>
    /// Runs when the card has finished growing, 0.22 s after `Show`. A loss triggers it as well,
    /// because the same tween opens the card.
    /// </summary>
    public Action? WinMessageEnds
    {
        set => opens.WhenFinished = value;
    }

    /// <summary>
    /// Hangs on the star's fade, which ends 0.9 s after `PlayStar`. `Star` must keep giving each
    /// star an `AlphaTween`, or this fails on null.
    /// </summary>
    public Action? StarEndsFirst
    {
        set => stars[0].Object.Get<AlphaTween>()!.WhenFinished = value;
    }

    public Action? StarEndsSecond
    {
        set => stars[1].Object.Get<AlphaTween>()!.WhenFinished = value;
    }

    /// <param name="league">Sprite of the player's league.</param>
    /// <param name="name">Name of the league; empty for a player without one.</param>
    public void Prepare(string league, string name)
    {
        leagueGrade.On = name.Length > 0;
        notice.On = false;
        stars[0].On = stars[1].On = false;
        leagueGrade.Picture = league;
        leagueName.Text = name;
        // Centres an icon of 40, a gap of 8 and the name, so the name must be set before it is
        // measured. A name 100 wide gives -74: the icon's centre is at -54, and the name runs from
        // -26 to 74.
        float left = -(40f + 8f + leagueName.Writing.Width) / 2f;
        leagueGrade.At = new Vector2(left + 20f, 0f);
        leagueName.At = new Vector2(left + 48f, 0f);
    }

    public void Show(bool win, string text, string why)
    {
        back.On = notice.On = true;
        message.Text = text;
        reason.Text = why;
        // Text and visibility must both be settled before `MakeRoomForReason`, which reads them.
        reason.On = why.Length > 0;
        MakeRoomForReason();
        // After a loss the ball stays, but is darkened.
        ball.Colour = win ? Colour.White : Colour.White.MixedWith(Colour.Black, 0.55f);
        notice.RestartTweens();
        shine.On = win;
        // The shine is switched on before its tweens restart; after a loss it stays hidden and
        // they are left alone.
        if (win) shine.RestartTweensBelow();
    }

    public void PlayStar(int number)
    {
        // `number` must be 0 or 1, so that 1 - number is the other star.
        stars[1 - number].On = false;
        stars[number].On = true;
        stars[number].Object.RestartTweens();
    }

    /// <summary>Makes the card taller for a long reason. The league stays at the bottom.</summary>
    void MakeRoomForReason()
    {
        const float OneLine = 34f, NextLine = 28f;
        // Counts the lines after the first, rounding up. A text 90 high gives (90 - 34) / 28 = 2
        // lines, so `further` is 56 and `more` is 90.
        float further = reason.On ? NextLine * MathF.Max(0f, MathF.Ceiling((reason.Writing.Height - OneLine) / NextLine)) : 0f;
        float more = reason.On ? OneLine + further : 0f;
        plane.Height = High + (int)more;
        // Moves the centre down by half of the growth, which keeps the top at 90. With `more` at
        // 90 the card is 334 high, centred at -77. The league moves to -190, still 54 above the
        // bottom edge.
        plane.At = new Vector2(0f, Top - plane.Height / 2f);
        reason.At = new Vector2(0f, -62f - further / 2f);
        league.Position = new Vector3(0f, -100f - more, 0f);
    }

    /// <param name="side">-1 for the line to the left, 1 for the one to the right.</param>
    static SceneObject Line(int side)
    {
        const float Near = 150f, Far = 440f;
        // The object's origin is the inner end, 150 from the middle, so scaling its width from 0
        // makes the line grow outwards. The slab is 290 long and centred at half of that, and the
        // dot sits on its far end.
        return new SceneObject("Line")
        {
            Position = new Vector3(side * Near, BallAt, 0f),
            Components = [new ScaleTween { From = new Vector3(0f, 1f, 1f), Duration = 0.4f, Curve = Curve.EaseOut, Enabled = false }],
            Children =
            [
                new Slab(Planes.White, (int)(Far - Near), 3)
                {
                    At = new(side * (Far - Near) / 2f, 0f),
                    Colour = Palette.Chalk.WithAlpha(0.6f),
                },
                new Sprite("sight", 20, 20) { At = new(side * (Far - Near), 0f), Colour = Palette.Chalk },
            ],
        };
    }

    SceneObject Burst()
    {
        Emitter[] all =
        [
            ChestBurst.Springing("sight", 22, 22f, Palette.One), ChestBurst.Springing("sight", 16, 16f, Palette.Chalk),
            .. Enumerable.Range(1, 7).Select(static ball => ChestBurst.Springing($"UI_BALL_{ball:00}", 2, 38f, Colour.White)),
        ];
        // Ties each emitter to the dimmer, so that the balls are drawn above it but behind the
        // card.
        foreach (Emitter one in all) one.StandOn(back);
        return new("Burst") { Position = new Vector3(0f, BallAt, 0f), Children = [.. all] };
    }

    /// <summary>
    /// `from` is the starting scale. 212 at 0.8 and 264 at 0.6 are about 170 and 158, close to the
    /// ball's 168, so both rings seem to spread from its edge.
    /// </summary>
    static Slab Ring(int side, float alpha, float from) => new(ring, side, side)
    {
        At = new(0f, BallAt),
        Colour = Palette.Chalk.WithAlpha(alpha),
        With = [new ScaleTween { From = new Vector3(from, from, 1f), Duration = 0.6f, Curve = Curve.EaseOut, Enabled = false }],
    };

    /// <summary>
    /// Grows for 0.5 s, and only then fades for 0.4 s.
    /// </summary>
    static Sprite Star(string name, Vector2 place, int side) => new("sight", side, side)
    {
        Name = name,
        At = place,
        Colour = Palette.Chalk,
        On = false,
        With =
        [
            new ScaleTween { From = new Vector3(0.4f), Duration = 0.5f, Curve = Curve.EaseOut, Enabled = false },
            new AlphaTween { From = 1f, To = 0f, Delay = 0.5f, Duration = 0.4f, Enabled = false },
        ],
    };
}
