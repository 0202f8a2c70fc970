using Felthaven.Game.Shop.Events;

namespace Felthaven.Game.Lobby.Home;

/// <summary>
/// Shows what is only sold for some days. If there are several offers, the banner turns over to the next one every few seconds.
/// </summary>
sealed class OfferBanner : Pressable
{
    const float Rest = 5f, HalfTurn = 0.5f;

    readonly Picture picture = new() { Name = "Offer picture" };
    readonly Sprite sign = new("place_shop", 40, 40);
    readonly Label title = new("", TextStyles.Label) { Name = "Offer", Pivot = Pivot.Left, Sizing = TextSizing.Shrink, Size = (132, 44) };

    float time;
    int shown;
    bool turned;

    public OfferBanner()
    {
        Name = "Offers";
        On = false;
        Size = (208, 64);
        Clicked = Open;
        Children = [sign, title, picture];
    }

    static EventPurchaseFullPopupModel Offers => EventPurchaseFullPopupModel.Instant;

    /// <summary>Whether there are offers, and a menu that shows them.</summary>
    public static bool IsDue =>
        GoodsSaleManager.isEventPackageAvailable && ReferenceManager.IsHeard(ReferenceManager.ShowEventPurchasePopup);

    /// <summary>Begins with the first offer again.</summary>
    public void SetEventPageImg()
    {
        (time, shown, turned) = (0f, 0, false);
        Object.Angles = Vector3.Zero;
        ShowOffer();
    }

    /// <summary>Writes the current offer's title. The list of offers may have changed since the last time.</summary>
    public void ShowOffer()
    {
        List<EventPurchasePack> packs = Offers.EventPurchasePacks;
        if (shown >= packs.Count) shown = 0;
        title.Text = packs.Count > 0 && packs[shown].Title != "" ? packs[shown].Title : Texts.Get(Say.Offers);
    }

    protected override void OnFrame()
    {
        // The offer's picture may finish loading at any time.
        Texture? banner = Banner();
        picture.Texture = banner;
        picture.On = banner != null;
        if (Offers.EventPurchasePacks.Count > 1) Turn();
    }

    protected override void OnLayout()
    {
        Vector2 middle = Area.Centre - new Vector2(0f, 2f * Sunk);
        picture.Size = ((int)Area.Width, (int)Area.Height);
        picture.At = middle;
        sign.At = new Vector2(Area.Left + 36f, middle.Y);
        title.At = new Vector2(Area.Left + 66f, middle.Y);
    }

    protected override void Paint(Canvas canvas) => canvas.Plane(Planes.Panel, Area, Colour);

    void Turn()
    {
        time += Clock.RealDelta;
        float way = Math.Max(0f, time - Rest) / HalfTurn;
        if (way >= 1f && !turned)
        {
            // Only the banner's edge can be seen now, so nobody sees the offers change.
            turned = true;
            shown++;
            ShowOffer();
        }

        if (way >= 2f) (time, turned, way) = (0f, false, 0f);
        Object.Angles = new Vector3(90f * (1f - MathF.Abs(1f - way)), 0f, 0f);
    }

    /// <summary>The offer's picture; null while it is loading, and for offers without one.</summary>
    Texture? Banner()
    {
        List<EventPurchasePack> packs = Offers.EventPurchasePacks;
        Textures holder = packs.Count == 0 ? Offers.dealItem[0].itemTexture : packs[Math.Min(shown, packs.Count - 1)].BannerTexture;
        return holder.Texture == UIDefine.WhiteTexture ? null : holder.Texture;
    }

    void Open()
    {
        Offers.CurrEventPageIndex = shown;
        ReferenceManager.ShowEventPurchasePopup();
    }
}
