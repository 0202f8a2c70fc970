/*
 * Places the player's profile and the alerts at the top left and redraws them as messages arrive.
 * InitData and changes to the player go through ShowPlayer, which redraws both, while news that
 * concerns only the alerts goes to ShowAlerts.
 */
namespace Felthaven.Game.Lobby.Home;

/// <summary>The player's face, name and level, and beside them what can be collected.</summary>
sealed partial class LeftTopLobbyController : LobbyMenuController
{
    readonly ProfileButton profile = new() { TopLeft = (32, 16), Clicked = ReferenceManager.ShowProfileMenu };

    readonly LobbyAlerts alerts = new() { At = new(300f, -52f) };

    public LeftTopLobbyController()
    {
        OutsidePos = new Vector3(0f, 198f, 0f);
        Children = [new Anchor(Pivot.TopLeft) { Children = [profile, alerts] }];
    }

    protected override void InitData()
    {
        // If nobody hears the request for the profile menu, a press would open nothing, so the
        // button can't be used.
        profile.Usable = ReferenceManager.IsHeard(ReferenceManager.ShowProfileMenu);
        ShowPlayer();
    }

    [Hears(nameof(ReferenceManager.UserUpdateData))]
    [Hears(nameof(ReferenceManager.MyLeagueData))]
    [Hears(nameof(ReferenceManager.NicknameChange))]
    void ShowPlayer()
    {
        profile.Show(NetData.Instant.AccountProfile.account);
        // The player's level helps to decide which rewards can be collected, so the alerts are
        // worked out again with it.
        ShowAlerts();
    }

    [Hears(nameof(ReferenceManager.LobbyAlarmUpdate))]
    [Hears(nameof(ReferenceManager.PostCountUpdate))]
    void ShowAlerts() => alerts.Refresh();

    [Hears] void OnMissions(rs_mission_status message) => ShowAlerts();

    [Hears] void OnOffers(rs_login_event_data message) => ShowAlerts();

    [Hears] void OnSales(rs_item_sale_data_list_end message) => ShowAlerts();
}
