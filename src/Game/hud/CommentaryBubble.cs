namespace Felthaven.Game.Hud;

/// <summary>What there is to say about a ball, beside it. It goes where the ball goes and takes no touches.</summary>
public sealed class CommentaryBubble : Component
{
    const float Stay = 1.8f;
    const int Wide = 240, High = 52;

    /// <summary>Beside the ball, and on the table: near its right edge the words change sides.</summary>
    const float Aside = 150f, Above = 44f, Edge = 330f;

    readonly Slab chalk;
    readonly Label words = new("", Letters.Label.OnChalk())
    {
        Name = "Commentary words",
        At = new(0f, 2f),
        Sizing = TextSizing.Shrink,
        Size = (Wide - 24, High - 10),
        Writing = { Markup = false },
    };

    float left;

    public CommentaryBubble()
    {
        Name = "Commentary";
        Children = [chalk = new Slab(Planes.ChalkCard, Wide, High) { Name = "CommentaryBubble", On = false, Children = [words] }];
    }

    /// <summary>None outside a match.</summary>
    public static CommentaryBubble? Instant { get; private set; }

    public void Show(string text)
    {
        words.Text = text;
        left = Stay;
        chalk.On = true;
        Follow();
    }

    protected override void OnCreated() => Instant = this;

    protected override void OnDestroyed()
    {
        if (Instant == this) Instant = null;
    }

    protected override void OnFrame()
    {
        if (!chalk.On) return;
        left -= Clock.Delta;
        if (left <= 0f) chalk.On = false;
        else Follow();
    }

    void Follow()
    {
        chalk.Object.ScenePosition = new Vector3(BPUIHelper.BallToUIPosition(MatchHelper.GetCurrCueBallIndex()), 0f);
        Vector3 ball = chalk.Object.Position;
        chalk.Object.Position = new Vector3(ball.X + (ball.X > Edge ? -Aside : Aside), ball.Y + Above, 0f);
    }
}
