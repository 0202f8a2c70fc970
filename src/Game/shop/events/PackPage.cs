/*
 * Builds the page of a package once, from the pack and its shop row. PicturePage gets the title
 * with either picture or message, and Line makes a sprite and a number for each kind of money in
 * the row.
 */
namespace Felthaven.Game.Shop.Events;

/// <summary>The page of one package: its name, and what is in it.</summary>
sealed class PackPage : Component
{
    const float Left = -438f, First = 30f, Apart = 72f;

    public PackPage(EventPurchasePack pack)
    {
        // Without a row the page still has its title and picture, but no amounts.
        BS_SHOPTABLE? row = TableUtil.Find<BS_SHOPTABLE>(pack.ShopIndex);
        (string Sign, long Amount)[] contents =
            row == null ? [] :
            [
                (UIDefine.MoneySprite, (long)row.shop_GoldValue),
                (UIDefine.Global_CashSprite, (long)row.shop_GemValue),
                (UIDefine.CrystalSprite, (long)row.shop_CrystalValue),
            ];
        // Zero amounts are dropped before lines are numbered, so no gap is left: without gold,
        // gems stand at 30 and crystals at -42.
        Children =
        [
            new PicturePage(pack.Title, pack.Message, pack.HasPicture ? pack.Texture : null) { KeepsWords = true },
            .. contents.Where(static one => one.Amount > 0)
                .SelectMany(static (one, place) => Line(one.Sign, one.Amount, First - Apart * place)),
        ];
    }

    static IEnumerable<SceneObject> Line(string sign, long amount, float up) =>
    [
        new Sprite(sign, 48, 48) { At = new(Left, up) },
        new Label(AmountText.ConvertNumberText(amount, isConvert: false), TextStyles.Title)
        {
            Pivot = Pivot.Left,
            At = new(Left + 46f, up),
        },
    ];
}
