/*
 * Offers a list of menus as rows that unfold at the top right, and hides those that can't be
 * opened now. Unfold is the way in: it counts the open menus and shows the column, or goes
 * straight to a lone one. InitData then chooses, sizes and places the rows, and Renew repeats that
 * if menus change while the column is shown. A pressed row runs Choose, which hides the column and
 * opens the menu through Go. CanOpen and Waits decide for rows, badges and HasNews alike.
 */
using Felthaven.Game.News.Events;

namespace Felthaven.Game.Lobby.Home;

/// <summary>A column of menus that players need only now and then. If just one of them is available, it opens without the column.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/LobbyColumn")]
sealed partial class LobbyColumn : PopupController
{
    const int RowHigh = 56;
    const int Wide = 328;
    const int Highest = 600;

    /// <summary>
    /// The order here is the order of the rows from top to bottom. Leaves marks menus that are
    /// opened through MainLobbyController.LeaveFor instead of directly.
    /// </summary>
    static readonly (string Text, string Sign, Action Open, bool Leaves)[] links =
    [
        (Say.Events, "place_events", ReferenceManager.ShowMultiEventPagePopup, false),
        (Say.Offers, "place_offers", ReferenceManager.ShowEventPurchasePopup, false),
        (Say.DailyGifts, "place_gift", ReferenceManager.ShowAttendancePopup, false),
        (Say.DailyMissions, "cube", ReferenceManager.ShowDailyMissionPopup, false),
        (Say.LevelRewards, "place_levels", ReferenceManager.ShowLevelUpRewardPopup, false),
        (Say.FreeCoins, "shop_gold_03", ReferenceManager.ShowFreeMoneyPopup, false),
        (Say.SlotMachine, "reel_cherry", ReferenceManager.ShowSlotMachineMenu, true),
        (Say.Shots, "place_shots", ReferenceManager.ShowGlobalShareShotVideoMenu, true),
        (Say.PlayersNearby, "place_nearby", ReferenceManager.ShowClosePvPMenu, true),
        (Say.WinnersShop, "VSCoin", ReferenceManager.ShowPvPShopMenu, true),
        (Say.Coupon, "gachacoupon_cue", ReferenceManager.ShowCouponRegisterPopup, false),
        (Say.Options, "icon_settings", ReferenceManager.ShowOptionMenu, false),
        (Say.Quit, "icon_leave", ReferenceManager.ShowExitPopup, false),
    ];

    /// <summary>
    /// rows[i] belongs to links[i], whether it is shown or not, and InitData relies on that shared
    /// index.
    /// </summary>
    readonly ColumnRow[] rows;
    readonly ColumnRow freeCoins;
    readonly Slab plane = new(Planes.Panel, Wide, RowHigh);
    /// <summary>
    /// Starts at 0, which fits the empty text that the label is built with.
    /// </summary>
    long shownTime;

    public LobbyColumn()
    {
        FromPos = null;
        plane.Pivot = Pivot.TopRight;
        rows =
        [
            .. links.Select(link =>
                new ColumnRow(link.Text, link.Sign, Wide - 16, RowHigh - 8) { Clicked = () => Choose(link.Open, link.Leaves) }),
        ];
        // Found by its action, so the list can be reordered. Without that entry the index would be
        // -1 and the constructor would throw.
        freeCoins = rows[Array.FindIndex(links, static link => link.Open == ReferenceManager.ShowFreeMoneyPopup)];
        Window =
        [
            new Slab
            {
                // As large as the screen, so that a click beside the rows closes the column.
                Name = "Beside",
                Size = (Screen.UnitsWide, Screen.UnitsHigh),
                With = [new HitArea(), new TouchListener { WhenClicked = HideView }],
            },
            new Anchor(Pivot.TopRight)
            {
                Children = [new SceneObject("Column") { Position = new Vector3(-32f, -92f, 0f), Children = [plane, .. rows] }],
            },
        ];
    }

    /// <summary>Whether something waits for the player in one of the column's menus.</summary>
    public static bool HasNews => Array.Exists(links, static link => CanOpen(link.Open) && Waits(link.Open));

    public void Unfold()
    {
        // If no menu can be opened, nothing happens, so an empty column isn't shown from here.
        var open = links.Where(static link => CanOpen(link.Open)).ToArray();
        if (open is [var only]) Go(only.Open, only.Leaves);
        else if (open.Length > 0) ShowView();
    }

    protected override void InitData()
    {
        for (int i = 0; i < rows.Length; i++)
        {
            rows[i].On = CanOpen(links[i].Open);
            rows[i].Badge.Text = Waits(links[i].Open) ? "!" : "";
        }

        ColumnRow[] open = Array.FindAll(rows, static row => row.On);
        // Up to ten rows get the full 56 each. Thirteen share the 600 as 46 each, rounded down.
        // The row itself is 8 lower than its share, which leaves the gap to the next. Max keeps an
        // empty list from dividing by zero.
        int high = Math.Min(RowHigh, Highest / Math.Max(1, open.Length));
        for (int i = 0; i < open.Length; i++)
        {
            open[i].Height = high - 8;
            // Measured down from the column's top right corner: with shares of 56, the first row's
            // middle lies 36 below it and the second's 92.
            open[i].At = new Vector2(-Wide / 2f, -8f - high * (i + 0.5f));
        }

        plane.Height = open.Length * high + 16;
    }

    protected override void OnFrame()
    {
        if (IsActive) ShowTime();
    }

    /// <summary>Called when an event may have begun or ended.</summary>
    [Hears] void OnEvents(rs_redirect_event message) => Renew();

    /// <summary>If menus have come or gone, the others have moved, perhaps to where the player is about to press.</summary>
    [Hears(nameof(ReferenceManager.SalesItemData))]
    [Hears(nameof(ReferenceManager.MenusOutdated))]
    void Renew()
    {
        if (!IsActive) return;
        // Kept from before InitData, which sets the height anew. Ten rows give 576 and nine give
        // 520, so a difference shows that rows have moved.
        int high = plane.Height;
        InitData();
        // Rows that were shown on their way would cover each other.
        Object.JumpBelow();
        if (plane.Height != high) Pointer.IgnorePresses();
    }

    static bool CanOpen(Action open) => ReferenceManager.IsHeard(open) && HasSomething(open);

    /// <summary>
    /// Whether the menu has anything to show. There may be no events or offers, and without the machine's position no players nearby are
    /// found.
    /// </summary>
    static bool HasSomething(Action open) =>
        open == ReferenceManager.ShowMultiEventPagePopup ? EventPageFullPopupModel.Instant.EventPages.Count > 0
        : open == ReferenceManager.ShowEventPurchasePopup ? GoodsSaleManager.isEventPackageAvailable
        : open != ReferenceManager.ShowClosePvPMenu || PlayerSetting.Instant.IsGeoPositionValid;

    /// <summary>
    /// A menu that isn't named here falls through to the last line and gives false, so a new link
    /// gets no badge until it has a case of its own.
    /// </summary>
    static bool Waits(Action open)
    {
        NetData state = NetData.Instant;
        return open == ReferenceManager.ShowFreeMoneyPopup ? state.FreeMoneyReady
            : open == ReferenceManager.ShowAttendancePopup ? state.LoginBonusData.Verify
            : open == ReferenceManager.ShowDailyMissionPopup ? MissionModel.Instant.DailyMissions.Any(static mission => mission.IsWaiting)
            : open == ReferenceManager.ShowLevelUpRewardPopup ? MissionModel.Instant.ClaimableLevel(state.AccountProfile.account.lv) > 0
            : open == ReferenceManager.ShowOptionMenu && state.CanUpdate;
    }

    void ShowTime()
    {
        long left = NetData.Instant.clientFreeCoinTime;
        // This runs each frame while the column is active, so the texts are written only when the
        // time has changed.
        if (left == shownTime) return;
        shownTime = left;
        freeCoins.Time.Text = left <= 0 ? "" : RemainingTime.ParseRemainingTime(left);
        // Read here as well as in InitData, because the coins can become ready while the column is
        // open.
        freeCoins.Badge.Text = NetData.Instant.FreeMoneyReady ? "!" : "";
    }

    void Choose(Action open, bool leaves)
    {
        HideView();
        Go(open, leaves);
    }

    /// <summary>
    /// Shared by Choose and Unfold, so a lone menu that opens without the column takes the same way
    /// out of the lobby as a pressed row.
    /// </summary>
    static void Go(Action open, bool leaves)
    {
        if (leaves) MainLobbyController.LeaveFor(open);
        else open();
    }
}
