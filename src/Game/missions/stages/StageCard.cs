/*
 * Shows one stage as a menu card that can be pressed. Show takes in a stage's data and switches
 * between the locked and the open look, so calling it again turns the card over to another stage.
 * OnLayout places the children, and Paint draws the body, the prize cue and the front. Both shift
 * by the same share of Sunk, so the children move together with the face.
 */
using System.Globalization;

namespace Felthaven.Game.Missions.Stages;

/// <summary>A stage in the menu: its number on a ball, and its stars, or a lock before it can be played.</summary>
sealed class StageCard : Pressable
{
    public const int CardWidth = 140, CardHeight = 252;

    /// <summary>
    /// The face starts Depth.L above the card's bottom and moves down by Sunk times Sinks, so at a
    /// Sunk of 1 it still ends 1 above the bottom.
    /// </summary>
    const float Sinks = Ui.Look.Depth.L - 1f, Foot = 64f;

    static readonly ButtonLook open = new(Planes.ModeCard(Palette.Missions)),
        closed = new(Planes.ModeCard(Palette.Missions.MixedWith(Palette.Ink0, 0.62f)));
    static readonly PlaneStyle front = Planes.ModeCardFront(Palette.Missions, 120f);
    static readonly LeaningCue leaning = new(angle: 75f, length: 760f);

    readonly Sprite ball = new("ball_black", 104, 104);
    readonly Slab disc = new(Planes.White, 60, 60) { Colour = Palette.BallWhite };
    readonly Label number = new("", TextStyles.Title.OnChalk()) { Name = "StageLvlLabel" };
    readonly Sprite[] stars =
        [.. Enumerable.Range(1, 3).Select(static place => new Sprite("stage_star", 28, 28) { Name = $"Star{place}" })];
    readonly Sprite padlock = new("Lock", 34, 34) { Name = "StageLock" };
    Texture? cue;

    public StageCard()
    {
        Size = (CardWidth, CardHeight);
        Children = [ball, disc, number, .. stars, padlock];
    }

    public int StageId { get; private set; }

    /// <param name="won">How many of the three stars the player has.</param>
    /// <param name="prize">The cue that the stage brings, if any.</param>
    public void Show(int stage, bool locked, int won, ICueDataType? prize)
    {
        StageId = stage;
        Name = $"Stage {stage}";
        number.Text = stage.ToString(CultureInfo.InvariantCulture);
        padlock.On = locked;
        Usable = !locked;
        for (int i = 0; i < stars.Length; i++)
        {
            stars[i].On = !locked;
            // With 2 stars won, places 0 and 1 are bright and the last stays dark.
            stars[i].Colour = i < won ? Palette.Chalk : Palette.Ink0.WithAlpha(0.8f);
        }

        // Without a prize this becomes null, which also removes the cue of a stage shown before.
        cue = prize?.Image;
    }

    protected override void OnLayout()
    {
        float sunk = Sunk * Sinks, x = Area.Centre.X;
        Vector2 middle = new(x, Area.Centre.Y + 26f - sunk);
        ball.At = disc.At = number.At = middle;
        // The padlock takes the middle star's spot, which works because Show turns on either the
        // stars or the padlock.
        padlock.At = new Vector2(x, Area.Bottom + Foot - sunk);
        for (int i = 0; i < stars.Length; i++) stars[i].At = new Vector2(x + 36f * (i - 1), Area.Bottom + Foot - sunk);
    }

    protected override void Paint(Canvas canvas)
    {
        (Usable ? open : closed).Paint(canvas, Area, Sunk, true, Colour);
        Rect face = Rect.Between(Area.Left, Area.Bottom + Ui.Look.Depth.L, Area.Right, Area.Top).Moved(0f, -Sunk * Sinks);
        if (cue != null)
        {
            // The cue is longer than the card, so it is cut off at the face's edges.
            canvas.PushClip(face);
            leaning.Paint(canvas, cue, face.Centre, Colour);
            canvas.PopClip();
        }

        canvas.Plane(front, face, Colour);
    }
}
