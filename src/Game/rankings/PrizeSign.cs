namespace Felthaven.Game.Rankings;

/// <summary>A ranking's emblem and its prizes, on a small table in a pop-up.</summary>
sealed class PrizeSign : Component
{
    public const int Wide = 328, High = 440;

    const int EmblemSide = 132;

    readonly TableBed bed = new(Palette.Common, Wide, High) { Across = 0, Down = 0 };
    readonly Sprite emblem = new("", EmblemSide, EmblemSide) { At = new(0f, 120f) };
    readonly Label name = new("", TextStyles.Item) { At = new(0f, 30f), Sizing = TextSizing.Shrink, Size = (RankPrizes.Wide, 30) };
    readonly RankPrizes prizes = new() { At = new(0f, -40f) };

    public PrizeSign() => Children = [bed, new Slab(Planes.PrizeShadow, 108, 96) { At = new(6f, 108f) }, emblem, name, prizes];

    /// <param name="league">
    /// The league whose prizes are shown; only used for the leagues' ranking. The player may have changed league since.
    /// </param>
    public void Show(RankType type, int league)
    {
        if (type == RankType.LEAGUE)
            Show(
                RankingNames.ClothOf(league), SpriteNames.GradeSprite(league), Wording.LeagueName(league),
                TableUtil.Find<BS_RANKPRIZETABLE>(league));
        else Show(Palette.Common, RankingNames.IconOf(type), Texts.Get(RankingNames.KeyOf(type)), RankingNames.PrizesOf(type));
    }

    public void ShowChampions() =>
        Show(Palette.ThreeCushion, "trophy_3cushion_10_on", Texts.Get(Say.ChampionRoomPrize), ChampionRankPopupModel.championRankPrize);

    void Show(Colour cloth, string picture, string text, BS_RANKPRIZETABLE? won)
    {
        bed.Cloth = cloth;
        emblem.Picture = picture;
        name.Text = text;
        prizes.Show(won);
    }
}
