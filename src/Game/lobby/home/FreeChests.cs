/*
 * Builds two chest buttons and keeps their lines up to date. OnFrame counts down to the gift,
 * while CountWins compares the player's coins with the win chest's price and has to be called when
 * they change. Pressing a ready chest leads to Take, which asks for a rewarded ad for that chest.
 * Both chests share one lock, which Take sets and which ends through Unlock or after LockTime.
 */
namespace Felthaven.Game.Lobby.Home;

/// <summary>Two chests that cost nothing: one comes by itself after some hours, the other fills with wins.</summary>
sealed class FreeChests : Component
{
    const float LockTime = 3f;
    const int LineWidth = 112;

    readonly Label caption = new("", TextStyles.Caption)
    {
        Name = "Gift",
        At = new(0f, -14f),
        Sizing = TextSizing.Shrink,
        Size = (LineWidth, 20),
    };
    readonly Label time = new("", TextStyles.Number)
    {
        Name = "Gift time",
        At = new(0f, -36f),
        Sizing = TextSizing.Shrink,
        Size = (LineWidth, 24),
    };
    readonly ThinRail wins = new(88) { Name = "Wins", At = new(0f, -15f) };
    readonly Label price = new("", TextStyles.Caption)
    {
        Name = "Price",
        At = new(0f, -14f),
        Sizing = TextSizing.Shrink,
        Size = (LineWidth, 20),
    };
    readonly Sprite coin = new(UIDefine.PVPCoinSprite, 18, 18);
    readonly Label count = new("", TextStyles.Value) { Name = "Win count", Pivot = Pivot.Left };
    readonly ChestButton gift, winChest;

    /// <summary>
    /// The whole seconds last written, with -1 for a time that has run out. long.MinValue stands
    /// for nothing written yet, so the next frame fills in the texts.
    /// </summary>
    long shownTime = long.MinValue;
    int shownWins = -1;
    bool isWinChestReady;
    float locked;

    public FreeChests()
    {
        gift = new ChestButton("place_gift", 52, caption, time)
        {
            Name = "Gifts",
            TopLeft = (0, 0),
            Clicked = () => Take(RewardZone.FreeChest),
        };
        winChest = new ChestButton("chapter_freebox2_01", 62, wins, price, coin, count)
        {
            Name = "Win chest",
            TopLeft = (144, 0),
            AlwaysUsable = true,
            Clicked = TakeWinChest,
        };
        Children = [gift, winChest];
    }

    static ChestModel Chests => ChestModel.Instant;

    public void Refresh()
    {
        shownTime = long.MinValue;
        CountWins();
    }

    /// <summary>Called when the server has answered: the player may take the next chest.</summary>
    public void Unlock() => locked = 0f;

    public void CountWins()
    {
        int won = NetData.Instant.AccountProfile.money.PVPCoin, needed = PAM.Instant.MaxWinChestCount;
        bool isThere = Chests.isExistWinChest(), isOffered = won >= needed && !isThere;
        // Set before the check on won below, because a chest can come or go while the coins stay
        // the same.
        winChest.Ready = isWinChestReady = isThere || isOffered;
        // The coins buy other things as well, so a player who has enough is shown what the chest costs.
        (wins.On, price.On) = (!isOffered, isOffered);
        if (isOffered) price.Text = Say.Costs(needed);
        if (won == shownWins) return;
        shownWins = won;
        wins.Value = needed <= 0 ? 1f : Math.Min(1f, won / (float)needed);
        count.Text = $"{won}/{needed}";
        // Centres coin and count as one group. With a coin 18 wide and a text 40 wide, left is
        // -31.5, the coin's middle -22.5 and the text's start -8.5.
        float left = -(coin.Width + 5f + count.Writing.Width) / 2f;
        (coin.At, count.At) = (new(left + coin.Width / 2f, -36f), new(left + coin.Width + 5f, -36f));
    }

    protected override void OnFrame()
    {
        if (locked > 0f) locked -= Clock.RealDelta;
        // Rounding down makes 0.4 seconds 0, which still counts as waiting, and -0.2 seconds -1,
        // which counts as ready. If there is no time at all, long.MaxValue leaves both lines
        // empty.
        long left = Chests.TimeLeft(ChestModel.timeTableFreeChestIndex) is { } rest ? (long)Math.Floor(rest.TotalSeconds) : long.MaxValue;
        if (left == shownTime || (left < 0 && shownTime == -1)) return;
        shownTime = Math.Max(-1, left);
        gift.Ready = left < 0;
        caption.Text = left == long.MaxValue ? "" : Texts.Get(left < 0 ? Say.FreeGiftWaits : Say.FreeGiftIn);
        // For example, 7384 seconds are written as 2:03:04.
        time.Text = left == long.MaxValue ? "" : left < 0 ? Texts.Get(Say.ItsHere) : $"{left / 3600}:{left / 60 % 60:00}:{left % 60:00}";
    }

    void TakeWinChest()
    {
        if (isWinChestReady) Take(RewardZone.WinChest);
        else PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.YouDontHaveEnoughWinCoins));
    }

    void Take(RewardZone chest)
    {
        if (locked > 0f) return;
        // Locked before the ad is asked for, so that an Unlock during that call isn't overwritten.
        locked = LockTime;
        ViewAdsManager.Instant.ShowRewardedAd(chest);
    }
}
