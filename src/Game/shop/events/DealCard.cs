/*
 * Shows one deal of the day as a card and sends off its purchase. The constructor reads the shop
 * row once for the amount, price and colours, so these don't follow later changes of the row.
 * OnFrame asks the deal anew for its readiness and picture, and Buy checks the readiness again
 * when the button is pressed. The deal must have its shopData before a card is made for it.
 */
using Felthaven.Game.Shop.Currencies;
using Felthaven.Game.Shop.Menus;

namespace Felthaven.Game.Shop.Events;

/// <summary>One of the deals of the day. Its button isn't highlighted until the deal can be bought.</summary>
sealed class DealCard : Widget
{
    const int Wide = 466, High = 368;

    readonly DailyDealData deal;
    readonly SceneObject heap = new("Heap");
    readonly Picture picture = new() { Size = (400, 168), At = new(0f, 72f) };
    readonly MenuButton buy = new("", ButtonKind.Primary, ButtonSize.Large) { Width = 208, At = new(105f, -126f) };

    public DealCard(DailyDealData deal)
    {
        this.deal = deal;
        Size = (Wide, High);
        BS_SHOPTABLE row = deal.shopData!.data;
        // Gold wins if the row has any: 500 gold gives gold sprites and the amount 500, while 0
        // gold turns the card to gems.
        bool isGold = row.shop_GoldValue > 0;
        buy.Name = $"Buy {row.index}";
        buy.Text = ShopProducts.Instant.ConvertInAppItemPrice(row);
        buy.Clicked = Buy;
        FXSaleMark sale = new() { At = new(186f, 136f) };
        // Has to come before the children are made, because the former price is left empty when
        // sale.On is true.
        sale.Show(row, buy.Text);
        heap.Children =
        [
            .. new Vector2[] { new(0f, 104f), new(-48f, 38f), new(48f, 38f) }
                .Select(place => new Sprite(isGold ? "gold_single" : "diamond_single", 88, 88) { At = place }),
        ];
        Children =
        [
            new ClothPlane(isGold ? Palette.Missions : Palette.NineBall, Wide, High),
            heap, picture,
            new Label(
                AmountText.ConvertNumberText((long)(isGold ? row.shop_GoldValue : row.shop_GemValue), isConvert: false), TextStyles.Title)
            {
                At = new(0f, -54f),
            },
            new FormerPrice
            {
                Text = row.shop_DiscountRate > 0 && !sale.On ? AmountText.DollarPrice(row.shop_DiscountRate) : "",
                At = new(-172f, -126f),
            },
            buy, sale,
        ];
    }

    protected override void OnFrame()
    {
        // Only the look changes. The button can still be pressed, so that Buy can tell the player
        // why there is nothing to buy yet.
        buy.Kind = deal.isItemReady ? ButtonKind.Primary : ButtonKind.Secondary;
        // A deal may have a picture of its own. Until that is downloaded, a heap of money is shown.
        Texture? own = deal.itemTexture.Texture;
        picture.On = own != UIDefine.WhiteTexture;
        picture.Texture = own;
        heap.On = !picture.On;
    }

    protected override void Paint(Canvas canvas) { }

    void Buy()
    {
        if (!deal.isItemReady)
        {
            PopupManager.Instant.AddToastMsg(
                null, Texts.Get(deal.shopData!.remainBuyCount < 1 ? Say.SoldOutForToday : Say.ThisIsntReadyYetPleaseCome));
            return;
        }

        // Disabled before the packet goes out, so that a quick second press doesn't ask for the
        // deal twice.
        buy.Button.TempDisable();
        deal.shopData!.SendPurchasePacket();
    }
}
