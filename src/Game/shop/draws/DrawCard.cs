/*
 * Shows a box for sale and switches between a price button and, once the day's purchases are used
 * up, a message in the same place. Refresh reads the product and decides whether a countdown runs;
 * OnFrame then rewrites the message as the seconds change. When the time is over, Ended is called
 * once, and its receiver is expected to bring the card up to date.
 */
using System.Globalization;
using Felthaven.Game.Shop.Menus;

namespace Felthaven.Game.Shop.Draws;

/// <summary>A box on sale of which nobody knows what is in it: how often it is sold today, its price, and when there is the next one.</summary>
public sealed class DrawCard : ProductCard
{
    public const int CardWidth = 292, CardHeight = 440;

    const int ClothHeight = 196;

    static readonly PlaneStyle plane = Planes.Panel with { Radius = Corner.Card };

    readonly Sprite box;
    readonly Picture picture = new() { On = false, At = Place(146, ClothHeight / 2f) };
    readonly Label limit = Line(Letters.Detail, 346), message = new("", Letters.Name) { At = Place(146, 392) };

    /// <summary>
    /// Null while no countdown runs, which makes OnFrame return at once.
    /// </summary>
    DateTime? end;
    long shownSeconds;

    public DrawCard(ShopProductsData product) : base(product, CardWidth, CardHeight)
    {
        BS_BOXTABLE? row = TableUtil.Find<BS_BOXTABLE>(product.data.shop_BoxIndex);
        box = new Sprite(row?.IconFile ?? "", 132, 132) { At = Place(146, ClothHeight / 2f) };
        Price.At = Place(146, 392);
        Price.Width = 248;
        Children =
        [
            new GoodsCloth(CardWidth, ClothHeight) { Rank = 3, At = Place(146, ClothHeight / 2f) },
            box, picture,
            new Label(row == null ? "" : Texts.Get(row.NameIndex), Letters.Item) { Pivot = Pivot.Left, At = Place(22, 228), Sizing = TextSizing.Shrink, Size = (248, 30) },
            new Label(row == null ? "" : Texts.Get(row.DescIndex), Letters.Label) { Pivot = Pivot.TopLeft, At = Place(22, 252), LineWidth = 248, Sizing = TextSizing.Shrink, Size = (248, 76) },
            limit, message, Price,
        ];
    }

    /// <summary>The time is over: whoever has the card asks what can be bought now. Without this no time is shown.</summary>
    public Action? Ended { get; set; }

    /// <summary>In place of the box; as large as it was drawn.</summary>
    public Texture? Art
    {
        set
        {
            // A missing picture leaves the box in place.
            if (value == null) return;
            (box.On, picture.On, picture.Texture) = (false, true, value);
            picture.Size = (value.Width, value.Height);
        }
    }

    /// <summary>125:07:03, 59:59 or 45; empty once it is over.</summary>
    public static string CountdownOf(TimeSpan left) => left switch
    {
        _ when left <= TimeSpan.Zero => "",
        { TotalHours: >= 1 } => string.Create(CultureInfo.InvariantCulture, $"{(long)left.TotalHours:00}:{left.Minutes:00}:{left.Seconds:00}"),
        { TotalMinutes: >= 1 } => string.Create(CultureInfo.InvariantCulture, $"{left.Minutes:00}:{left.Seconds:00}"),
        _ => string.Create(CultureInfo.InvariantCulture, $"{left.Seconds:00}"),
    };

    public override void Refresh()
    {
        bool isSoldOut = Product.remainBuyCount < 1;
        limit.Text = Texts.Format("22000157", Product.remainBuyCount, Product.data.shop_DailyBuy);
        message.Text = isSoldOut ? Texts.Get("22000159") : "";
        Price.On = !isSoldOut;
        ShowPrice();
        // Ended is read only here, so it must be set before Refresh for a countdown to start. If
        // the time has already passed, the next frame calls Ended.
        end = isSoldOut && Ended != null ? Product.remainPeriodTime : null;
        // Matches no whole second still to come, so the next frame writes the message even if the
        // time is unchanged.
        shownSeconds = -1;
    }

    protected override void OnFrame()
    {
        if (end is not { } then) return;
        TimeSpan left = ServerTime.Parse2TimeSpan(then);
        // Skips frames within the same second: 45.9 and 45.1 both show 45. The second condition is
        // needed at the end, because 0.4 and -0.2 are both cut to 0 and the end would otherwise go
        // unnoticed.
        if ((long)left.TotalSeconds == shownSeconds && left > TimeSpan.Zero) return;
        shownSeconds = (long)left.TotalSeconds;
        string time = CountdownOf(left);
        message.Text = time == "" ? "" : Texts.Format("22000174", time);
        if (time != "") return;
        // Cleared before the call, so that Ended comes once and a Refresh made inside it can set a
        // new end without losing it.
        end = null;
        Ended?.Invoke();
    }

    protected override void Paint(Canvas canvas) => canvas.Plane(plane, Area, Colour);

    static Label Line(TextStyle style, float down) => new("", style) { Pivot = Pivot.Left, At = Place(22, down) };

    /// <summary>
    /// Turns distances from the card's top left corner into a position relative to its centre, with
    /// up as positive: Place(22, 228) gives (-124, -8).
    /// </summary>
    static Vector2 Place(float right, float down) => new(right - CardWidth / 2f, CardHeight / 2f - down);
}
