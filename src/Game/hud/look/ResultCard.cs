namespace Felthaven.Game.Hud.Look;

/// <summary>
/// The end of a match: the table darkens, and a small table with the last ball on it says who has won. A winner's stars
/// take turns until the scene closes.
/// </summary>
public sealed class ResultCard : Component
{
    const int Wide = 480;
    const int High = 356;
    const float RiseTime = 0.22f;

    readonly Dimmer back = new() { Name = "Back", On = false };
    readonly SceneObject notice;
    readonly Label message = new("", Letters.LeadCard.OnChalk())
    {
        Name = "WinMsg",
        At = new(0f, -58f),
        Sizing = TextSizing.Shrink,
        Size = (Wide - 64, 64),
    };
    readonly Label reason = new("", Letters.Body.OnChalk()) { Name = "ResultMsg", At = new(0f, -102f), LineWidth = Wide - 80 };
    readonly Sprite leagueGrade = new("", 40, 40) { Name = "LeagueGrade" };
    readonly Label leagueName = new("", Letters.Label.OnChalk()) { Name = "LeagueName", Pivot = Pivot.Left };
    readonly Sprite ball = new(Discipline.Current.Emblem, 104, 104) { Name = "Ball", At = new(0f, 74f) };
    readonly Sprite[] stars = new Sprite[2];
    readonly ScaleTween opens = new() { From = new Vector3(0.94f, 0.94f, 1f), Duration = RiseTime, Curve = Curve.EaseOut, Enabled = false };
    readonly PositionTween rises = new()
    {
        From = new(0f, -44f, 0f),
        To = new(0f, -20f, 0f),
        Duration = RiseTime,
        Curve = Curve.EaseOut,
        Enabled = false,
    };

    public ResultCard()
    {
        Name = "ResultCard";
        Children =
        [
            back,
            notice = new Slab(Planes.PopUp, Wide, High)
            {
                Name = "ResultNotify",
                On = false,
                With = [opens, rises],
                Children =
                [
                    new TableBed(Discipline.Current.Colour, Wide - 40, 176) { At = new(0f, 70f) },
                    ball,
                    stars[0] = Star("StarEffect1", new(-112f, 96f)),
                    stars[1] = Star("StarEffect2", new(118f, 58f)),
                    message, reason,
                    new SceneObject("League") { Position = new Vector3(0f, -144f, 0f), Children = [leagueGrade, leagueName] },
                ],
            },
        ];
    }

    public Action? WinMessageEnds
    {
        set => opens.WhenFinished = value;
    }

    public Action? StarEndsFirst
    {
        set => stars[0].Object.Get<AlphaTween>()!.WhenFinished = value;
    }

    public Action? StarEndsSecond
    {
        set => stars[1].Object.Get<AlphaTween>()!.WhenFinished = value;
    }

    /// <param name="league">Its mark; players without a league have no name for it.</param>
    public void Prepare(string league, string name)
    {
        leagueGrade.On = name.Length > 0;
        notice.On = false;
        stars[0].On = stars[1].On = false;
        leagueGrade.Picture = league;
        leagueName.Text = name;
        float left = -(40f + 8f + leagueName.Writing.Width) / 2f;
        leagueGrade.At = new Vector2(left + 20f, 0f);
        leagueName.At = new Vector2(left + 48f, 0f);
    }

    public void Show(bool win, string text, string why)
    {
        back.On = notice.On = true;
        message.Text = text;
        reason.Text = why;
        reason.On = why.Length > 0;
        ball.Alpha = win ? 1f : 0.55f;
        notice.RestartTweens();
    }

    public void PlayStar(int number)
    {
        stars[1 - number].On = false;
        stars[number].On = true;
        stars[number].Object.RestartTweens();
    }

    static Sprite Star(string name, Vector2 place) => new("1star_yellow", 56, 56)
    {
        Name = name,
        At = place,
        On = false,
        With =
        [
            new ScaleTween { From = new Vector3(0.4f), Duration = 0.5f, Curve = Curve.EaseOut, Enabled = false },
            new RotationTween { To = new Vector3(0f, 0f, 90f), Duration = 0.9f, Curve = Curve.EaseOut, Enabled = false },
            new AlphaTween { From = 1f, To = 0f, Delay = 0.5f, Duration = 0.4f, Enabled = false },
        ],
    };
}
