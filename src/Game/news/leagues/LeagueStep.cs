/*
 * Draws one step of the stair that LeagueSteps builds, with a medal on top and the league's name
 * and a sentence on its face. The constructor derives height and place from the league number
 * alone, and Paint draws the block itself. Both rely on leagues that run from 1 without gaps.
 */
namespace Felthaven.Game.News.Leagues;

/// <summary>A league's medal on its step, with its name.</summary>
sealed class LeagueStep : Widget
{
    const float Left = -540f, Foot = -292f, Lowest = 110f, Rise = 46f, Side = 18f;
    const int Wide = 154, TextWide = 138, MedalSide = 78;

    static readonly Colour odd = Palette.Chalk, even = Palette.Chalk.MixedWith(Palette.ChalkControl, 0.42f);
    /// <summary>
    /// One sentence for each league from 1 to 7; a higher number would throw in the constructor.
    /// </summary>
    static readonly string[] words =
    [
        Say.EverybodyStartsHere, Say.YouKnowTheRails, Say.YouPlanTheNextBall, Say.TheCueBallObeysYou,
        Say.YouRarelyMissTwice, Say.TheRoomFallsSilent, Say.ThereIsNoStepAbove,
    ];

    static readonly Colour edge = 0xFFFDF7, side = 0xA39C8A;

    readonly int league;

    /// <param name="league">From 1, the lowest.</param>
    public LeagueStep(int league)
    {
        this.league = league;
        Pivot = Pivot.BottomLeft;
        // League 1 is 110 high and league 7 is 110 + 6 × 46 = 386. Steps are 155 wide but 154.3
        // apart, so neighbours overlap by 0.7 and no cloth shows between them.
        Size = (Wide + 1, (int)(Lowest + Rise * (league - 1)));
        At = new(Left + (Wide + 0.3f) * (league - 1), Foot);
        float top = Height, middle = Wide / 2f;
        Children =
        [
            new Slab(Planes.PrizeShadow, 60, 6) { At = new(middle + 4f, top) },
            new Sprite(SpriteNames.GradeSprite(league + UIDefine.LeagueStartIndex), MedalSide, MedalSide) { At = new(middle, top + 37f) },
            new Label("", TextStyles.Value.OnChalk())
            {
                Key = $"{60000000 + league - 1}",
                At = new(middle, top - 38f),
                Sizing = TextSizing.Shrink,
                Size = (TextWide, 22),
            },
            new Label("", TextStyles.Caption.OnChalk() with { LineHeight = 1.28f })
            {
                Key = words[league - 1],
                Pivot = Pivot.Top,
                At = new(middle, top - 52f),
                LineWidth = 124f,
            },
        ];
    }

    /// <summary>
    /// Holds only while the table's indexes run from 1 to its count.
    /// </summary>
    bool IsHighest => league == TableUtil.All<BS_LEAGUE_VIP>().Count;

    protected override void Paint(Canvas canvas)
    {
        Rect area = Area;
        // Only the last step has a bare right side; the others stand against a higher neighbour.
        if (IsHighest) PaintSide(canvas, area);
        canvas.Box(area, league % 2 == 1 ? odd : even);
        canvas.Box(Rect.Between(area.Left, area.Top - 11f, area.Right, area.Top), Palette.ChalkSide);
        // Covers the upper 8 of the 11 units just painted, which leaves a line of 3 in ChalkSide
        // below the edge.
        canvas.Box(Rect.Between(area.Left, area.Top - 8f, area.Right, area.Top), edge);
    }

    static void PaintSide(Canvas canvas, Rect step) => canvas.Mesh(
        null,
        [
            new(step.Right, step.Bottom), new(step.Right, step.Top), new(step.Right + Side, step.Top - 14f),
            new(step.Right + Side, step.Bottom),
        ], [default, default, default, default], [0, 1, 2, 0, 2, 3], side);
}
