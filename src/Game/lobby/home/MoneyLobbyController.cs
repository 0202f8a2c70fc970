namespace Felthaven.Game.Lobby.Home;

/// <summary>The player's money, and the button for all menus that have no place of their own on the home screen.</summary>
sealed partial class MoneyLobbyController : LobbyMenuController
{
    readonly IconButton more = new("icon_menu") { Name = "More", At = new(-58f, -54f) };
    readonly Badge badge = new() { Name = "More waits", At = new(-36f, -32f) };

    readonly IconButton chat = new("icon_chat") { Name = "Club chat", At = new(-122f, -54f), Clicked = ReferenceManager.ShowClubChat };
    readonly MoneyRow money = new();

    bool knowsOfFreeCoins;

    public MoneyLobbyController()
    {
        OutsidePos = new Vector3(0f, 205f, 0f);
        more.Clicked = static () => UIControllerManager.Find<LobbyColumn>()?.Unfold();
        Children =
        [
            new Anchor(Pivot.TopRight) { Children = [money, chat, more, badge] },
        ];
    }

    protected override void InitData()
    {
        // Shows the real amounts at once: another menu may have closed while coins were still flying.
        GlobalProfileInfo.Instant.ForceUpdateUserMoney();
        ShowBadge();
        ShowChat();
    }

    /// <summary>Shows the chat's button only to members of a club, whose chat it is.</summary>
    [Hears(nameof(ReferenceManager.ClubChatHistory))]
    void ShowChat()
    {
        chat.On = NetData.Instant.AccountProfile.account.guildSerial != 0;
        money.At = new(chat.On ? -164f : -100f, -52f);
    }

    /// <summary>No message says when free coins are ready, so this looks in every frame.</summary>
    protected override void OnFrame()
    {
        if (NetData.Instant.FreeMoneyReady != knowsOfFreeCoins) ShowBadge();
    }

    [Hears(nameof(ReferenceManager.LobbyAlarmUpdate))]
    [Hears(nameof(ReferenceManager.UserUpdateData))]
    void ShowBadge()
    {
        knowsOfFreeCoins = NetData.Instant.FreeMoneyReady;
        badge.Text = LobbyColumn.HasNews ? "!" : "";
    }

    [Hears] void OnMissions(rs_mission_status message) => ShowBadge();

    [Hears] void OnStamps(rs_check_attendance message) => ShowBadge();

    [Hears] void OnStamp(rs_register_attendance message) => ShowBadge();
}
