using System.Globalization;
using Felthaven.Game.Table.Look;
using static Felthaven.Game.Match.Pool.PoolCommentary;

namespace Felthaven.Game.Hud.Notices;

/// <summary>
/// Comments on a ball, from the nearer rail, where the bubble covers no other ball. It follows the ball and takes no touches.
/// </summary>
public sealed class CommentaryBubble : Component
{
    const float Stay = 1.8f;
    /// <summary>Comments on pool have one line. Those on carom may have two long ones.</summary>
    const int Wide = 252, High = 52, CaromWide = 316, CaromHigh = 64;

    /// <summary>Room that the words leave free: for the face on the left, for the edge on the right.</summary>
    const int Left = 51, Right = 11;

    /// <summary>Distance from the table's middle, at pool. Within these limits the bubble covers no pocket.</summary>
    const float Nearest = 162f, Farthest = 334f;

    const string Good = "INGAME_NARRATION_GOOD", Bad = "INGAME_NARRATION_BAD";
    const int FirstText = 62006001, OtherTexts = 100;

    readonly Slab chalk;
    readonly Sprite face = new("", 38, 38) { Name = "MsgIcon" };
    readonly Label words = new("", TextStyles.Label.OnChalk())
    {
        Name = "Commentary words",
        Sizing = TextSizing.Shrink,
    };

    readonly bool?[] saidOther = new bool?[(int)NarrationType.LastBallRemain + 1];

    float left;
    int ball;
    bool isAbove, isRight;

    public CommentaryBubble()
    {
        Name = "Commentary";
        Children = [chalk = new Slab(Planes.ChalkCard, Wide, High) { Name = "CommentaryBubble", On = false, Children = [face, words] }];
    }

    /// <summary>Null outside a match.</summary>
    public static CommentaryBubble? Instant { get; private set; }

    /// <summary>Comments on a carom shot, from the rail near the cue ball.</summary>
    public void Show(CommentaryFace look, string text) => Show(look, text, MatchHelper.GetCurrCueBallIndex(), CaromWide, CaromHigh);

    /// <summary>Comments on a pool shot, with one of two sentences and a face.</summary>
    public void Show(NarrationType type, int aboutBall)
    {
        (CommentaryFace look, string sound) = type switch
        {
            NarrationType.BreakShotPocket or NarrationType.Ball9Pocket or NarrationType.SlowBallPocket => (CommentaryFace.Happy, Good),
            NarrationType.DoublePocket or NarrationType.PowerBallPocket => (CommentaryFace.Best, Good),
            NarrationType.LastBallRemain => (CommentaryFace.Smile, Good),
            NarrationType.Ball8Pocket or NarrationType.NearPocketCollision => (CommentaryFace.Flat, Bad),
            _ => (CommentaryFace.Sorry, Bad),
        };
        // Never the same sentence twice in a row.
        bool isOther = !(saidOther[(int)type] ?? Stage.Random.Whole(0, 2) == 0);
        saidOther[(int)type] = isOther;
        int key = FirstText + (int)type + (isOther ? OtherTexts : 0);
        string text = type != NarrationType.Ball9Pocket ? Texts.Get(key.ToString(CultureInfo.InvariantCulture))
            : isOther ? Say.TheGoldenBall(aboutBall) : Say.TheIsDownThatsIt(aboutBall);
        Show(look, text, aboutBall, Wide, High);
        JukeBox.Instant.Play(sound, false);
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
        // Once the ball has dropped, the bubble stays where it is.
        else if (GameManager.Instant?.GetBall(ball) is { in_game: true, in_hole: 0 }) Follow();
    }

    void Show(CommentaryFace look, string text, int aboutBall, int wide, int high)
    {
        ball = aboutBall;
        (chalk.Width, chalk.Height) = (wide, high);
        (face.Picture, face.At) = (PictureOf(look), new Vector2((Left - wide) / 2f, 3f));
        (words.Text, words.At, words.Size) = (text, new Vector2((Left - Right) / 2f, 2f), (wide - Left - Right, high - 10));
        left = Stay;
        chalk.On = true;
        Vector2 place = BPUIHelper.BallToUIPosition(ball);
        // In mission stages the hint for the next try covers the upper rail.
        isAbove = place.Y * Screen.UnitsPerScene > -TableCamera.BelowMiddle && !MatchHelper.isMissionStage();
        isRight = place.X > 0f;
        Follow();
    }

    static string PictureOf(CommentaryFace look) => look switch
    {
        CommentaryFace.Happy => "BallCat_5",
        CommentaryFace.Sorry => "BallCat_4",
        CommentaryFace.Best => "BallCat_3",
        CommentaryFace.Smile => "BallCat_2",
        _ => "BallCat_1",
    };

    void Follow()
    {
        const float Wide = (float)TableShape.Wide;
        float x = BPUIHelper.BallToUIPosition(ball).X * Screen.UnitsPerScene, reach = Wide - chalk.Width / 2f;
        if (Discipline.Current.IsPool) x = isRight ? Math.Clamp(x, Nearest, Farthest) : Math.Clamp(x, -Farthest, -Nearest);
        float y = (float)TableShape.Short + chalk.Height / 2f;
        chalk.At = new Vector2(Math.Clamp(x, -reach, reach), (isAbove ? y : -y) - TableCamera.BelowMiddle);
    }
}
