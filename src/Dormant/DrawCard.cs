// Dormant until the shop sells mystery boxes.
using System.Globalization;
using Felthaven.Game.Shop.Menus;

namespace Felthaven.Game.Dormant;

/// <summary>
/// A mystery box on sale: what kinds of cards it holds, how many are left today, its price, and when a sold-out one is back.
/// </summary>
public sealed class DrawCard : ProductCard
{
    public const int CardWidth = 292, CardHeight = 440;

    const int ClothHeight = 196;

    static readonly Sheet sheet = new(CardWidth, CardHeight);
    static readonly PlaneStyle plane = Planes.Panel with { Radius = Corner.Card };

    readonly Sprite box;
    readonly Picture picture = new() { On = false, At = sheet.Place(146, ClothHeight / 2f) };
    readonly Label limit = Line(TextStyles.Detail, 344), message = new("", TextStyles.Name) { At = sheet.Place(146, 392) };

    DateTime? end;
    long shownSeconds;

    public DrawCard(ShopProductsData product) : base(product, CardWidth, CardHeight)
    {
        BS_BOXTABLE? row = TableUtil.Find<BS_BOXTABLE>(product.data.shop_BoxIndex);
        box = new Sprite(row?.IconFile ?? "", 132, 132) { At = sheet.Place(146, ClothHeight / 2f) };
        box.FitInto(132);
        Price.At = sheet.Place(146, 392);
        Price.Width = 248;
        Children =
        [
            new GoodsCloth(CardWidth, ClothHeight) { Rank = 3, At = sheet.Place(146, ClothHeight / 2f) },
            box, picture,
            Line(TextStyles.Item, 228, Texts.Get(product.data.shop_Desc)),
            Line(TextStyles.Detail, 256, Texts.Get(Say.ForMembersOfYourClub)),
            .. ContentsOf(row).Select(static (line, place) => Line(TextStyles.Label, 288 + 24 * place, line)),
            limit, message, Price,
        ];
    }

    /// <summary>
    /// Called when the countdown of a sold-out box ends, to load what is on sale now. While this is null, there is no countdown.
    /// </summary>
    public Action? Ended { get; set; }

    /// <summary>Address of a picture that replaces the box's own. It is only scaled if it is too large.</summary>
    public string Art
    {
        set => NetData.Instant.DownloadPicture(value, picture, ShowArt, kept: true);
    }

    /// <summary>Written like 125:07:03, 59:59 or 45; empty once the time is over.</summary>
    public static string CountdownOf(TimeSpan left) => left switch
    {
        _ when left <= TimeSpan.Zero => "",
        { TotalHours: >= 1 } =>
            string.Create(CultureInfo.InvariantCulture, $"{(long)left.TotalHours:00}:{left.Minutes:00}:{left.Seconds:00}"),
        { TotalMinutes: >= 1 } => string.Create(CultureInfo.InvariantCulture, $"{left.Minutes:00}:{left.Seconds:00}"),
        _ => string.Create(CultureInfo.InvariantCulture, $"{left.Seconds:00}"),
    };

    public override void Refresh()
    {
        bool isSoldOut = Product.remainBuyCount < 1;
        limit.Text = Say.OfLeftToday(Product.remainBuyCount, Product.maxBuyCount);
        message.Text = isSoldOut ? Texts.Get(Say.SoldOutForToday) : "";
        Price.On = !isSoldOut;
        ShowPrice();
        end = isSoldOut && Ended != null ? Product.remainPeriodTime : null;
        shownSeconds = -1;
    }

    protected override void OnFrame()
    {
        if (end is not { } then) return;
        TimeSpan left = ServerTime.Parse2TimeSpan(then);
        if ((long)left.TotalSeconds == shownSeconds && left > TimeSpan.Zero) return;
        shownSeconds = (long)left.TotalSeconds;
        string time = CountdownOf(left);
        message.Text = time == "" ? "" : Say.ReadyIn(time);
        if (time != "") return;
        end = null;
        Ended?.Invoke();
    }

    protected override void Paint(Canvas canvas) => canvas.Plane(plane, Area, Colour);

    void ShowArt(Texture? art)
    {
        if (art == null) return;
        (box.On, picture.On, picture.Texture) = (false, true, art);
        float scale = Math.Min(1f, Math.Min((float)CardWidth / art.Width, (float)ClothHeight / art.Height));
        picture.Size = ((int)(art.Width * scale), (int)(art.Height * scale));
    }

    /// <summary>A line for each kind of card in the box, with how many there are.</summary>
    static IEnumerable<string> ContentsOf(BS_BOXTABLE? box) =>
        from kind in new[] { (Type: 1, Key: Say.MoneyAndGoods), (Type: 2, Key: Say.Characters) }
        let cards = box?.CardType.Count(card => card == kind.Type) ?? 0
        where cards > 0
        select $"{Texts.Get(kind.Key)} {AmountText.Times(cards)}";

    static Label Line(TextStyle style, float down, string text = "") =>
        new(text, style) { Pivot = Pivot.Left, At = sheet.Place(22, down), Sizing = TextSizing.Shrink, Size = (248, 30) };
}
