/*
 * Sells a cue on a card that is in one of three states: owned, on trial, or for sale, where it may
 * be locked by level. The constructor places all widgets, several of them on the same spots of the
 * foot row. Refresh works out the state, switches the widgets, and lets one of ShowOwned,
 * ShowTrial and ShowForSale fill them in. ShowDeadline comes after that, because it chooses its
 * text by what is switched on. Between refreshes OnFrame renews only that text.
 */
using Felthaven.Game.Shop.Currencies;

namespace Felthaven.Game.Shop.Menus;

/// <summary>A cue on sale: a large picture on a cloth in the colour of its rareness, and below it the cue's values and price.</summary>
sealed class CueShopCard : ProductCard
{
    public const int CardWidth = 292, CardHeight = 520;

    const int ClothHeight = 224;
    /// <summary>
    /// Two such buttons share the foot row on a trial card: at 82 and 210 they cover 22 to 142 and
    /// 150 to 270, with 8 between them.
    /// </summary>
    const int HalfWide = 120;
    const float FootRow = 468f;

    static readonly Sheet sheet = new(CardWidth, CardHeight);
    static readonly PlaneStyle plane = Planes.Panel with { Radius = Corner.Card };

    readonly Label state = new("", TextStyles.Name)
    {
        Pivot = Pivot.Left,
        At = sheet.Place(48, FootRow),
        Sizing = TextSizing.Shrink,
        Size = (66, 26),
    };
    readonly Sprite stateMark = new("", 24, 24) { At = sheet.Place(34, FootRow) };
    readonly MenuButton use = new(Say.Use) { At = sheet.Place(200, FootRow), Width = 140 };
    readonly FormerPrice former = new() { At = sheet.Place(48, FootRow) };
    readonly FXSaleMark sale = new() { At = sheet.Place(256, 30) };
    readonly Badge deadline = new()
    {
        Face = Palette.Ink0,
        Ring = 0f,
        Height = 28,
        Sides = 16,
        Pivot = Pivot.Left,
        At = sheet.Place(16, 200),
        Label = { Style = TextStyles.Caption },
    };
    readonly CueData cue;
    readonly GradeStars stars = new(20, step: 18f) { Pivot = Pivot.Right, At = sheet.Place(278, 204) };
    readonly CueStatBars values = new(248, 36, isSmall: true) { At = sheet.Place(146, 354) };
    readonly MenuButton forGood = new() { On = false, Width = HalfWide, At = sheet.Place(210, FootRow) };

    /// <summary>
    /// Product that sells the cue for good beside the trial; null unless SellToo was called.
    /// </summary>
    ShopProductsData? sold;
    /// <summary>
    /// Server time at which the deadline was last written, so that OnFrame can tell when it is out
    /// of date.
    /// </summary>
    long shownTime;

    public CueShopCard(ShopProductsData product) : base(product, CardWidth, CardHeight)
    {
        // The cue as the shop sells it. Its index is also what the player's own and lent copies
        // are matched by.
        cue = CueModel.CreateShopCueData(product.data.shop_CueIndex, product.data.shop_Param_1);
        int rank = CueUtils.CueRarenessMarks(cue.Rareness);
        RarenessSign rareness = new(TextStyles.Label);
        rareness.Set(cue.Rareness);
        use.Name = $"Use {cue.Index}";
        use.Clicked = Use;
        Children =
        [
            new GoodsCloth(CardWidth, ClothHeight) { Rank = rank, Cue = cue.Image, At = sheet.Place(146, ClothHeight / 2f) },
            new Pill(rareness) { Pivot = Pivot.Left, At = sheet.Place(16, 32) },
            .. cue.CueSpecialityType.TakeWhile(static strong => strong != CueStat.UNDEFINED)
                .Select(static (strong, i) =>
                    new Sprite(CueUtils.CueSpecialitySprite(strong), 30, 30) { At = sheet.Place(33, 72 + 36 * i) }),
            stars,
            new Label(cue.Name, TextStyles.Item)
            {
                Pivot = Pivot.Left,
                At = sheet.Place(22, 258),
                Sizing = TextSizing.Shrink,
                Size = (248, 30),
            },
            values, stateMark, state, use, former, Price, forGood, sale, deadline,
        ];
    }

    /// <summary>Adds a button that sells the cue for good, beside the one for trying it.</summary>
    /// <param name="product">Sells the same cue for good.</param>
    /// <param name="buy">Called when the button is pressed.</param>
    public void SellToo(ShopProductsData product, Action buy)
    {
        // Only stored here. The button stays hidden until Refresh finds that the cue is on trial
        // and not owned.
        sold = product;
        forGood.Name = $"Buy {product.data.index}";
        forGood.Clicked = buy;
    }

    /// <summary>Whether the card offers the cue for a few days only, to try it.</summary>
    bool IsOnTrial => Product.serverRemainPeriodTime > 0;

    public override void Refresh()
    {
        bool isOwned = Buying.IsUserCueOwned(Product.data, get: false);
        // A trial is open at any level, so only a cue that is neither owned nor on trial can count
        // as locked.
        bool isLocked = !isOwned && !IsOnTrial && Buying.IsUserLevelGetCueLimited(Product.data, get: false);
        // An owned cue is shown with the grade and values of the player's best copy, not those of
        // the shop's.
        CueData shown = isOwned && Own is { } own ? own : cue;
        stars.Set(shown);
        values.Set(shown.Stats, new int[4]);
        use.On = isOwned;
        state.On = stateMark.On = isOwned || isLocked || IsOnTrial;
        Price.On = !isOwned;
        forGood.On = sold != null && !isOwned && IsOnTrial;
        former.On = !isOwned && !isLocked && Product.IsInSale;
        if (isOwned) ShowOwned();
        else if (IsOnTrial) ShowTrial();
        else ShowForSale(isLocked);
        sale.Percent = !isOwned && Product.IsInSale ? Product.discountRate : 0;
        // Must stay last: it reads the switches of forGood, use and sale, which are set above.
        ShowDeadline();
    }

    protected override void OnFrame()
    {
        // The text is made again only when the server's clock has moved on, not on each frame.
        if (shownTime != ServerTime.CurrentTime) ShowDeadline();
    }

    /// <summary>
    /// A trial with a second button comes first, then a loan, then the end of a sale. A trial
    /// without that button already has its time on the foot row, so it isn't repeated here. For a
    /// sale, 2 days and 5 hours count as 2 days, less than a day is the last day, and no time left
    /// gives no text.
    /// </summary>
    void ShowDeadline()
    {
        shownTime = ServerTime.CurrentTime;
        deadline.Text = forGood.On ? $"{Texts.Get(Say.TrialCue)} · {TrialTime}"
            : !use.On && Lent is { } lent ? LoanText(lent)
            : sale.On ? DaysLeft()
            : "";
    }

    /// <summary>The same cue, if the player has it on loan for some days.</summary>
    CueData? Lent => CueModel.MyCueData.Values.FirstOrDefault(own => !own.Permanent && own.Index == cue.Index);

    static string LoanText(CueData lent)
    {
        // A loan stores the moment it ends, so the present time is taken off to get a length.
        string text = $"{Texts.Get(Say.OnLoan)} · {RemainingTime.Length(lent.RemainingTime - ServerTime.CurrentTime)}";
        return CueModel.IsMyEquippedCue(lent.Serial) ? $"{text} · {Texts.Get(Say.InUse)}" : text;
    }

    /// <summary>
    /// Already a length of time, unlike the end of a loan, so nothing is taken off.
    /// </summary>
    string TrialTime => RemainingTime.Length(Product.serverRemainPeriodTime);

    /// <summary>How long the lower price still holds.</summary>
    string DaysLeft() => ServerTime.Parse2TimeSpan(Product.remainUpdateTime) switch
    {
        var left when left <= TimeSpan.Zero => "",
        { Days: 0 } => Texts.Get(Say.LastDay),
        var left => Say.DaysLeftOnLoan(left.Days),
    };

    protected override void Paint(Canvas canvas) => canvas.Plane(plane, Area, Colour);

    /// <summary>The best copy of the cue that the player has for good.</summary>
    CueData? Own => CueModel.MyCueData.Values.Where(own => own.Permanent && own.Index == cue.Index)
        .MaxBy(static own => (own.Grade, CueModel.IsMyEquippedCue(own.Serial)));

    void ShowOwned()
    {
        (stateMark.Picture, state.Text) = ("check", Texts.Get(Say.Owned));
        // Own prefers the highest grade, and the cue in use only among equal grades. With a spare
        // of grade 3 and one of grade 2 in use, the button says Use and switches to the spare.
        bool isInUse = Own is { } own && CueModel.IsMyEquippedCue(own.Serial);
        use.Kind = isInUse ? ButtonKind.OnChalk : ButtonKind.Secondary;
        use.Text = Texts.Get(isInUse ? Say.InUse : Say.Use);
    }

    void ShowTrial()
    {
        (stateMark.Picture, state.Text) = ("icon_watch", TrialTime);
        PlacePrice(isNarrow: true);
        Price.Kind = ButtonKind.Primary;
        Price.Text = Texts.Get(Say.TryIt);
        if (sold == null) return;
        // Two buttons fill the foot row, so the time moves to the deadline badge. This takes back
        // what Refresh switched on, and so has to run after it.
        state.On = stateMark.On = false;
        (Price.At, Price.Width) = (sheet.Place(82, FootRow), HalfWide);
        // The level is checked for the product that is sold for good; the trial beside it stays
        // open.
        bool isLocked = Buying.IsUserLevelGetCueLimited(sold.data, get: false);
        forGood.Icon = isLocked ? "Lock" : SpriteNames.ShopPaymentTypeSprite(sold.data);
        forGood.Text = isLocked ? LevelText.Of(sold.data.shop_Condition_Lv) : PriceOf(sold);
    }

    /// <summary>
    /// The lock and level are filled in even for an open cue, but Refresh has then hidden them.
    /// </summary>
    void ShowForSale(bool isLocked)
    {
        (stateMark.Picture, state.Text) = ("Lock", LevelText.Of(Product.data.shop_Condition_Lv));
        // The narrow button leaves the left side to the level or the former price.
        PlacePrice(isLocked || Product.IsInSale);
        ShowPrice();
        if (isLocked) Price.Kind = ButtonKind.Secondary;
        former.Text = AmountText.ConvertNumberText((long)Product.UsualCost, isConvert: false);
    }

    void PlacePrice(bool isNarrow)
    {
        // Both forms end at 270: the narrow one starts at 118, the wide one at 22. Setting the
        // place on each refresh also undoes the half width of a trial.
        Price.At = sheet.Place(isNarrow ? 194 : 146, FootRow);
        Price.Width = isNarrow ? 152 : 248;
    }

    void Use()
    {
        // Sends nothing if the player has no permanent copy.
        if (Own is { } own) NetworkSession.Instant.On_rq_cue_change(own.Serial);
    }
}
