namespace Felthaven.Game.News.Leagues;

/// <summary>Four sentences, each with its drawing.</summary>
sealed class LeagueRules : Component
{
    const int Wide = 258, High = 444, Apart = 274, TextWide = 234;

    static readonly PlaneStyle card = new() { Radius = 24f, Face = Palette.EightBall.MixedWith(Palette.Ink0, 0.72f).WithAlpha(0.6f) };

    /// <param name="firstText">Key of the first sentence; the others have the keys after it.</param>
    /// <param name="drawings">Names of four sprites.</param>
    public LeagueRules(int firstText, params string[] drawings) => Children =
    [
        new TableBed(Palette.EightBall, LeagueSteps.Wide, LeagueSteps.High) { At = LeagueSteps.Middle, Across = 0, Down = 6 },
        .. drawings.Select((drawing, place) => new Slab(card, Wide, High)
        {
            At = LeagueSteps.Middle + new Vector2(Apart * (place - 1.5f), 0f),
            Children =
            [
                new Sprite(drawing, Wide, 300) { At = new(0f, 72f) },
                new Label("", TextStyles.Money with { LineHeight = 1.47f })
                {
                    Key = $"{firstText + place}",
                    At = new(0f, -142f),
                    LineWidth = TextWide,
                },
            ],
        }),
    ];
}
