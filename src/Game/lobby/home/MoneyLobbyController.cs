namespace Felthaven.Game.Lobby.Home;

/// <summary>What the player owns, and the way to everything that has no place of its own on the home screen.</summary>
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
        // Whatever flew to the labels elsewhere has arrived.
        GlobalProfileInfo.Instant.ForceUpdateUserMoney();
        ShowBadge();
        ShowChat();
    }

    /// <summary>Only members of a club have somebody to write to.</summary>
    [Hears(nameof(ReferenceManager.ClubChatHistory))]
    void ShowChat()
    {
        chat.On = NetData.Instant.AccountProfile.account.guildSerial != 0;
        money.At = new(chat.On ? -164f : -100f, -52f);
    }

    /// <summary>Free coins are there when their time has come; nobody tells.</summary>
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
