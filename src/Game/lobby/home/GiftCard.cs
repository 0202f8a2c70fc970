/*
 * Shows the gift's countdown and the progress towards the win chest on a single button. OnFrame
 * updates the countdown and whether the card can be pressed. CountWins updates the badge, rail and
 * count, and depends on being called when coins or chests change. A press runs Take, which asks
 * for an ad for one of the two chests and locks the card until Unlock is called or LockTime has
 * passed.
 */
namespace Felthaven.Game.Lobby.Home;

/// <summary>Two chests on one card: one comes by itself after some hours, the other fills with wins.</summary>
sealed class GiftCard : Pressable
{
    const float LockTime = 3f;

    readonly Sprite gift = new("place_gift", 68, 68);
    readonly Label caption = new("", Letters.Detail) { Name = "Gift", Pivot = Pivot.Left };
    readonly Label time = new("", Letters.Countdown) { Name = "Gift time", Pivot = Pivot.Left, Sizing = TextSizing.Shrink, Size = (140, 40) };
    readonly ProgressRail wins = new(76) { Name = "Wins" };
    readonly Sprite coin = new(UIDefine.PVPCoinSprite, 18, 18);
    readonly Label count = new("", Letters.Caption) { Name = "Win count", Pivot = Pivot.Left };
    readonly Badge ready = new() { Beneath = Palette.Ink1 };

    long shownTime = long.MinValue;
    int shownWins = -1;
    float locked;

    public GiftCard()
    {
        Name = "Gifts";
        Size = (272, 114);
        Clicked = Take;
        Children = [gift, caption, time, wins, coin, count, ready];
    }

    static ChestModel Chests => ChestModel.Instant;

    /// <summary>
    /// If there is no time for the chest, the comparison with null gives false, so the chest isn't
    /// ready.
    /// </summary>
    static bool FreeChestReady => Chests.TimeLeft(ChestModel.timeTableFreeChestIndex) < TimeSpan.Zero;

    static bool WinChestReady => NetData.Instant.AccountProfile.money.PVPCoin >= PAM.Instant.MaxWinChestCount || Chests.isExistWinChest();

    /// <summary>Starts from what the player has now.</summary>
    public void Refresh()
    {
        shownTime = long.MinValue;
        CountWins();
    }

    /// <summary>The server has answered: the next chest can be taken.</summary>
    public void Unlock() => locked = 0f;

    public void CountWins()
    {
        // Only the win chest lights the badge; the gift's own lines say when it is here. This
        // stands before the early return, as a chest may appear without a change in coins.
        ready.Text = WinChestReady ? "1" : "";
        int won = NetData.Instant.AccountProfile.money.PVPCoin, needed = PAM.Instant.MaxWinChestCount;
        if (won == shownWins) return;
        shownWins = won;
        // The cast comes before the division, since 7 / 10 in whole numbers would be 0 instead of
        // 0.7. A need of zero or less counts as full and is never divided by.
        wins.Value = needed <= 0 ? 1f : Math.Min(1f, won / (float)needed);
        count.Text = $"{won}/{needed}";
    }

    protected override void OnFrame()
    {
        if (locked > 0f) locked -= Clock.RealDelta;
        // Checked each frame because the gift becomes ready just by the passing of time, without a
        // call to CountWins.
        if (Usable != (FreeChestReady || WinChestReady)) Usable = !Usable;
        long left = Chests.TimeLeft(ChestModel.timeTableFreeChestIndex) is { } rest ? (long)Math.Floor(rest.TotalSeconds) : long.MaxValue;
        if (left == shownTime || (left < 0 && shownTime == -1)) return;
        shownTime = Math.Max(-1, left);
        caption.Text = left == long.MaxValue ? "" : Texts.Get(left < 0 ? "70100008" : "70100007");
        time.Text = left == long.MaxValue ? "" : left < 0 ? Texts.Get("70100009") : $"{left / 3600}:{left / 60 % 60:00}:{left % 60:00}";
    }

    protected override void OnLayout()
    {
        Vector2 left = new(Area.Left, Area.Centre.Y - 2f * Sunk);
        gift.At = left + new Vector2(54f, 0f);
        caption.At = left + new Vector2(108f, 32f);
        time.At = left + new Vector2(108f, 4f);
        wins.At = left + new Vector2(146f, -32f);
        coin.At = left + new Vector2(209f, -32f);
        count.At = left + new Vector2(222f, -32f);
        ready.At = left + new Vector2(84f, 30f);
    }

    protected override void Paint(Canvas canvas) => canvas.Plane(Planes.Panel, Area, Colour);

    void Take()
    {
        if (locked > 0f) return;
        locked = LockTime;
        // If both are ready, the gift goes first and the win chest is left for a later press.
        ViewAdsManager.Instant.ShowRewardedAd(FreeChestReady ? RewardZone.FreeChest : RewardZone.WinChest);
    }
}
