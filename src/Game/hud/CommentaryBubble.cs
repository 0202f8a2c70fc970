using System.Globalization;
using static Felthaven.Game.Match.PoolCommentary;

namespace Felthaven.Game.Hud;

/// <summary>What there is to say about a ball, beside it. It goes where the ball goes and takes no touches.</summary>
public sealed class CommentaryBubble : Component
{
    const float Stay = 1.8f;
    const int Wide = 252, High = 52;

    /// <summary>Beside the ball, and on the table: near its right edge the words change sides.</summary>
    const float Aside = 156f, Above = 44f, Edge = 330f;

    const string Good = "INGAME_NARRATION_GOOD", Bad = "INGAME_NARRATION_BAD";
    const int FirstText = 62006001, OtherTexts = 100;

    /// <summary>A ball that drops into these on the right would take the words off the screen with it.</summary>
    const int LowerRight = 3, UpperRight = 4;

    static readonly Vector3 lowerRest = new(342f, -312f, 0f), upperRest = new(342f, 202f, 0f);

    readonly Slab chalk;
    readonly Sprite face = new("", 38, 38) { Name = "MsgIcon", At = new(-101f, 3f) };
    readonly Label words = new("", Letters.Label.OnChalk())
    {
        Name = "Commentary words",
        Sizing = TextSizing.Shrink,
        Writing = { Markup = false },
    };

    float left;
    int ball;

    public CommentaryBubble()
    {
        Name = "Commentary";
        Children = [chalk = new Slab(Planes.ChalkCard, Wide, High) { Name = "CommentaryBubble", On = false, Children = [face, words] }];
    }

    /// <summary>None outside a match.</summary>
    public static CommentaryBubble? Instant { get; private set; }

    /// <summary>About a carom shot, beside the cue ball.</summary>
    public void Show(string text)
    {
        face.On = false;
        (words.At, words.Size) = (new Vector2(0f, 2f), (Wide - 24, High - 10));
        Show(text, MatchHelper.GetCurrCueBallIndex());
    }

    /// <summary>About a shot at pool: one of two sentences, and a face.</summary>
    public void Show(NarrationType type, int aboutBall)
    {
        (string look, string sound) = type switch
        {
            NarrationType.BreakShotPocket or NarrationType.Ball9Pocket or NarrationType.SlowBallPocket => ("BallCat_5", Good),
            NarrationType.DoublePocket or NarrationType.PowerBallPocket => ("BallCat_3", Good),
            NarrationType.LastBallRemain => ("BallCat_2", Good),
            NarrationType.Ball8Pocket or NarrationType.NearPocketCollision => ("BallCat_1", Bad),
            _ => ("BallCat_4", Bad),
        };
        (face.On, face.Picture) = (true, look);
        (words.At, words.Size) = (new Vector2(20f, 2f), (190, 24));
        int key = FirstText + (int)type + Stage.Random.Whole(0, 2) * OtherTexts;
        Show(Texts.Get(key.ToString(CultureInfo.InvariantCulture)), aboutBall);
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
        else Follow();
    }

    void Show(string text, int aboutBall)
    {
        ball = aboutBall;
        words.Text = text;
        left = Stay;
        chalk.On = true;
        FollowBall();
    }

    void Follow()
    {
        if (GameManager.Instant?.GetBall(ball) is not { in_game: true } followed) return;
        if (followed.in_hole == 0) FollowBall();
        else if (followed.in_hole is LowerRight or UpperRight) chalk.Object.Position = followed.in_hole == LowerRight ? lowerRest : upperRest;
    }

    void FollowBall()
    {
        chalk.Object.ScenePosition = new Vector3(BPUIHelper.BallToUIPosition(ball), 0f);
        Vector3 place = chalk.Object.Position;
        chalk.Object.Position = new Vector3(place.X + (place.X > Edge ? -Aside : Aside), place.Y + Above, 0f);
    }
}
