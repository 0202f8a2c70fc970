/*
 * Lays out one row per prize: a ball with the rank on the left, and the amount with its coin on
 * the right. The constructor places what never moves; Show then fills in a prize table and can be
 * called again with another one. The arrays of amounts and coins run in parallel, so index i is
 * the same row in both.
 */
namespace Felthaven.Game.Rankings;

/// <summary>The prizes of a ranking, each beside a ball with its rank. The fourth prize is for all ranks from 4 to 10.</summary>
sealed class RankPrizes : Component
{
    public const int Wide = 296;

    const int BallSide = 42, Fourth = 3;
    const float Step = 52f, CoinGap = 6f;

    readonly Label[] amounts;
    readonly Sprite[] coins;

    /// <param name="isOnChalk">True directly on a pop-up, false on cloth.</param>
    /// <param name="places">Prizes that it shows, 3 or 4.</param>
    public RankPrizes(bool isOnChalk = false, int places = 3)
    {
        TextStyle first = TextStyles.Question with { EvenDigits = true }, others = TextStyles.SmallCard with { EvenDigits = true };
        amounts =
        [
            .. Enumerable.Range(0, places).Select(place =>
                new Label("", place == 0 ? first : others) { Pivot = Pivot.Right, At = new(Wide / 2f, -place * Step) }),
        ];
        coins = [.. Enumerable.Range(0, places).Select(static place => place == 0 ? new Sprite("", 32, 32) : new Sprite("", 28, 28))];
        Children =
        [
            .. amounts, .. coins,
            .. Enumerable.Range(0, places).Select(static place =>
                new Sprite($"UI_BALL_0{place + 1}", BallSide, BallSide) { At = new((BallSide - Wide) / 2f, -place * Step) }),
        ];
        // Only with 4 places: the text stands 8 to the right of the fourth ball, so that the row
        // reads as ranks 4 to 10.
        if (places > Fourth)
            Children =
            [
                new Label("– 10", TextStyles.Money)
                {
                    Pivot = Pivot.Left,
                    At = new(BallSide + 8f - Wide / 2f, -Fourth * Step),
                    Colour = isOnChalk ? Palette.Ink0 : Palette.Chalk,
                },
            ];
        if (!isOnChalk) return;
        foreach (Label amount in amounts) amount.Colour = Palette.Ink0;
    }

    public void Show(BS_RANKPRIZETABLE? prizes)
    {
        // Without a table the whole component is hidden and keeps its old texts.
        On = prizes != null;
        if (prizes == null) return;
        // Four entries, so more than 4 places would run past the end.
        int[] won = [prizes.rankPrize1, prizes.rankPrize2, prizes.rankPrize3, prizes.rankPrize4];
        for (int i = 0; i < amounts.Length; i++)
        {
            amounts[i].Text = AmountText.ConvertNumberText(won[i], isConvert: false);
            coins[i].Picture = RankPrize.SpriteOf((int)prizes.rankprize_Type);
            // Must follow the new text, whose width it uses. With a text 80 wide and the first
            // coin, 32 wide, x is 148 - 80 - 6 - 16 = 46.
            coins[i].At = new(Wide / 2f - amounts[i].Writing.Width - CoinGap - coins[i].Width / 2f, -i * Step);
        }
    }
}
