/*
 * Builds one row of the list in LeagueBenefits, with medal, league name and a line for both
 * benefits, and gives the base class the planes and labels for its plain and chosen looks.
 */
namespace Felthaven.Game.News.Leagues;

/// <summary>A league in the list of benefits.</summary>
sealed class LeagueRow : ListRow
{
    const int Wide = 432, High = 67, TextWide = 340;

    static readonly PlaneStyle plain = Planes.RowOnChalk with { Radius = 16f, Face = Palette.Chalk.MixedWith(Palette.ChalkControl, 0.65f) };
    static readonly PlaneStyle chosen = Planes.ChosenTabOnChalk with { Radius = 16f };

    /// <param name="brings">The league's benefits.</param>
    public LeagueRow(BS_LEAGUE_VIP brings) : base(isOnChalk: true)
    {
        int league = League = brings.index;
        Name = $"League {league}";
        Size = (Wide, High);
        Label name, step;
        // Both benefits are worked out as in LeagueBenefits.Show; a change to one must be made in
        // the other, or row and panel will disagree.
        string coins = $"{Texts.Get(Say.FreeCoins)}: {AmountText.ConvertNumberText(brings.vipFreecoin, isConvert: false)}",
            bonus = $"{Texts.Get(Say.OnWonMatches)}: {brings.vipBonus * ViewAdsManager.Times}%";
        // Name keys start at 60000000 for league 1, so league 3 has 60000002. The texts begin at
        // -142 and have 340 units, which ends them 18 short of the row's right edge; longer ones
        // shrink.
        Children =
        [
            new Sprite(SpriteNames.GradeSprite(league + UIDefine.LeagueStartIndex), 42, 42) { At = new(-178f, 0f) },
            name = new Label("", TextStyles.Money)
            {
                Key = $"{60000000 + league - 1}",
                Pivot = Pivot.Left,
                At = new(-142f, 11f),
                Sizing = TextSizing.Shrink,
                Size = (TextWide, 24),
            },
            step = new Label($"{coins} · {bonus}", TextStyles.Caption)
            {
                Pivot = Pivot.Left,
                At = new(-142f, -13f),
                Sizing = TextSizing.Shrink,
                Size = (TextWide, 20),
            },
        ];
        (PlainPlane, ChosenPlane) = (plain, chosen);
        (Strong, Quiet) = ([name], [step]);
        // LeagueBenefits.Show marks the chosen row once all rows exist.
        IsChosen = false;
    }

    public int League { get; }
}
