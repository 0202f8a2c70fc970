/*
 * Keeps the row of place buttons and the free chests at the foot of the home screen in step with
 * the player's state. Buttons whose menu takes the screen's place go through the leaveFor
 * callback, while the others open theirs directly. Events and server messages serve mainly as
 * signals: their handlers read the shared state again and rewrite the badges, or pass the news on
 * to the chests.
 */
namespace Felthaven.Game.Lobby.Home;

/// <summary>The dock and the chests.</summary>
sealed partial class BottomLobbyController : LobbyMenuController
{
    readonly DockButton cues, ranking, mail, shop;
    readonly FreeChests gifts = new() { At = new(976f, -568f) };

    /// <param name="leaveFor">Opens a menu that takes the home screen's place.</param>
    public BottomLobbyController(Action<Action> leaveFor)
    {
        OutsidePos = new Vector3(0f, -326f, 0f);
        shop = new DockButton("place_shop", Say.Shop, ReferenceManager.ShowShopDetailPopup);
        cues = new DockButton("place_cues", Say.Cues, ReferenceManager.ShowMyEquipmentMenu);
        DockButton characters = new("place_characters", Say.Characters, ReferenceManager.ShowOpenMyCharacterMenu);
        DockButton club = new("place_club", Say.Club, ReferenceManager.ShowClubMenu);
        DockButton friends = new("place_friends", Say.Friends, ReferenceManager.ShowFriendMenu);
        ranking = new DockButton("place_ranking", Say.Ranking, ReferenceManager.ShowRankingMenu);
        mail = new DockButton("place_mail", Say.Mail, ReferenceManager.ShowReceivePostMenu);
        DockButton practice = new("place_practice", Say.Practice, ReferenceManager.ShowSingleModeMenu);
        foreach (DockButton leaving in new[] { cues, characters, club })
        {
            // The handler is kept in a local before it is replaced. A lambda that read Clicked
            // only when pressed would find itself there and call itself without end.
            Action open = leaving.Clicked!;
            leaving.Clicked = () => leaveFor(open);
        }

        Children =
        [
            new SceneObject("Foot")
            {
                // Moves the origin from the middle of a 1280 by 720 area to its top left corner,
                // from which the children's places are counted.
                Position = new Vector3(-640f, 360f, 0f),
                Children = [new Dock(928, shop, cues, characters, club, friends, ranking, mail, practice) { TopLeft = (32, 568) }, gifts],
            },
        ];
    }

    protected override void InitData()
    {
        gifts.Refresh();
        ShowBadges();
    }

    [Hears(nameof(ReferenceManager.LobbyAlarmUpdate))]
    [Hears(nameof(ReferenceManager.PostCountUpdate))]
    void ShowBadges()
    {
        int letters = NetData.Instant.PostCount;
        // 0 clears the badge, 1 to 99 appear as they are, and 100 or more become 99+.
        mail.Badge.Text = letters > 99 ? "99+" : letters > 0 ? $"{letters}" : "";
        // A mark rather than a count: if both are waiting, it still says 1.
        ranking.Badge.Text = QueueManager.DailyReward || QueueManager.SeasonEnd ? "1" : "";
        ShowSales();
        CheckMyEquipmentAlarm();
    }

    [Hears] void OnSales(rs_item_sale_data_list_end message) => ShowSales();

    [Hears] void OnBox(rs_box_update message) => ShowSales();

    /// <summary>Shows on the shop's button how many things are free there today.</summary>
    void ShowSales()
    {
        int free = (GoodsSaleManager.isTrialCueFree ? 1 : 0) + (GoodsSaleManager.isShopFreeChest ? 1 : 0);
        shop.Badge.Text = free == 0 ? "" : $"{free}";
    }

    /// <summary>Marks the button for cues if the player can make one from pieces.</summary>
    [Hears(nameof(ReferenceManager.CueChangeData))]
    void CheckMyEquipmentAlarm() => cues.Badge.Text = CueUtils.CuePieceCreatableCheck() ? "!" : "";

    [Hears(nameof(ReferenceManager.UserUpdateData))] void CountWins() => gifts.CountWins();

    [Hears]
    void OnBoxes(rs_box_load message)
    {
        gifts.CountWins();
        ShowSales();
    }

    [Hears] void OnWinChest(rs_reward_win_box message) => gifts.Unlock();

    [Hears]
    void OnTimedGift(rs_time_event message)
    {
        const int FreeChest = 1;
        if (message.timeEventType == FreeChest) gifts.Unlock();
    }

    [Hears]
    void OnOpenChest(rs_open_box message)
    {
        // Here 0 is the result that opens the pop-up, unlike the answer to a login, where 1 counts
        // as success. Other results are passed over.
        if (message.result == 0) ReferenceManager.ShowObtainChestFXPopup();
    }
}
