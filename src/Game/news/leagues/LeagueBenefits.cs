/*
 * Puts the list of leagues on the left and the chosen league's medal, name and two benefits on the
 * right. A click on a row runs Show, which marks the row and refills the right side, and then
 * tells the owner through Chosen. The constructor calls Show without Chosen, so the first league
 * isn't reported back. Leagues count from 1 here, while sprites, names and the table lookup take a
 * grade, which is the league plus LeagueStartIndex.
 */
namespace Felthaven.Game.News.Leagues;

/// <summary>Shows what each league gives its players: free coins, and a bonus on won matches.</summary>
sealed class LeagueBenefits : Component
{
    const int Wide = 664, High = 508, MedalSide = 184;
    /// <summary>
    /// Seven rows of 67 then span 6 × 73.43 + 67 = 507.58, about the height of the cloth beside
    /// them.
    /// </summary>
    const float RowStep = 73.43f;

    readonly LeagueRow[] rows;
    readonly TableBed bed = new(Palette.EightBall, Wide, High) { At = new(228f, -38f), Across = 0, Down = 0 };
    readonly Sprite medal = new("", MedalSide, MedalSide) { At = new(228f, 98f) };
    readonly Label name = new("", TextStyles.Title) { At = new(228f, -32f) };
    readonly Label gift = new("", TextStyles.Reward with { Size = 52, Colour = Palette.One }),
        bonus = new("", TextStyles.Reward with { Size = 52, Colour = Palette.One });
    readonly Sprite coin = new("gold_single", 44, 44);

    /// <param name="league">The league to show at first.</param>
    public LeagueBenefits(int league)
    {
        rows = [.. TableUtil.All<BS_LEAGUE_VIP>().Select(one => new LeagueRow(one)
        {
            At = new(-344f, 182f - RowStep * (one.index - 1)),
            Clicked = () =>
            {
                Show(one.index);
                Chosen?.Invoke(one.index);
            },
        })];
        Children =
        [
            .. rows, bed,
            new Slab(Planes.PrizeShadow, 150, 132) { At = new(236f, 82f) },
            medal, name,
            new Label("", TextStyles.Name) { Key = Say.LeagueBenefits, At = new(228f, -68f) },
            Value(Say.FreeCoins, 70f, gift, coin),
            Value(Say.OnWonMatches, 386f, bonus),
        ];
        Show(league);
    }

    /// <summary>Called when the player chooses another league.</summary>
    public Action<int>? Chosen { get; init; }

    void Show(int league)
    {
        foreach (LeagueRow row in rows) row.IsChosen = row.League == league;
        int grade = league + UIDefine.LeagueStartIndex;
        // For a grade without a row in the table the right side keeps what it showed, though the
        // mark in the list has already moved.
        if (TableUtil.leagueVIPTable(grade) is not { } brings) return;
        bed.Cloth = RankingNames.ClothOf(grade);
        medal.Picture = SpriteNames.GradeSprite(grade);
        name.Text = Wording.LeagueName(grade);
        gift.Text = AmountText.ConvertNumberText(brings.vipFreecoin, isConvert: false);
        bonus.Text = $"{brings.vipBonus * ViewAdsManager.Times}%";
        // Centres coin and number as a pair, so the text must be set before its width is read.
        // With a number 100 wide, the coin covers -78 to -34 and the number -24 to 76.
        coin.At = new(-gift.Writing.Width / 2f - 6f, -24f);
        gift.At = new(coin.Width / 2f + 4f, -24f);
        bonus.At = new(0f, -24f);
    }

    static Slab Value(string key, float right, params SceneObject[] value) =>
        new(new PlaneStyle { Radius = 20f, Face = Palette.Ink0.WithAlpha(0.62f) }, 300, 136)
        {
            At = new(right, -200f),
            Children = [new Label("", TextStyles.Name) { Key = key, At = new(0f, 30f) }, .. value],
        };
}
