/*
 * Keeps the session's own state in step with the server's answers about login, logout, errors and
 * being thrown out. Initialize calls AddOwnHandlers before it adds the default handler, and
 * Receive then looks up the handler for each message by its id. The handlers for login and logout
 * update IsLogin before they raise their event, so subscribers already see the new state.
 */
namespace Felthaven.Game.Net.Session;

/// <summary>The answers that the connection handles itself. For all others it only raises their event.</summary>
public sealed partial class NetworkSession
{
    /// <summary>
    /// Bits of the login's eventMask, tested one by one: a mask of 18 sets both, a mask of 2 only
    /// the first.
    /// </summary>
    const int TutorialDone = 2, SlotTutorialDone = 16;

    void AddOwnHandlers()
    {
        handlers.Add<rs_error>(On_rs_error);
        handlers.Add<rs_force_disconnect>(On_rs_force_disconnect);
        handlers.Add<rs_login>(On_rs_login);
        handlers.Add<rs_logout>(On_rs_logout);
        handlers.Add<rs_facebook_friend_list_end>(On_rs_facebook_friend_list_end);
        // Nothing has to be done about these two, but the connection only accepts messages that have a handler.
        handlers.Add<rs_alive>(static _ => { });
        handlers.Add<rs_latest_appversion>(static _ => { });
    }

    void On_rs_error(rs_error message)
    {
        if (PopupManager.Verify) PopupManager.Instant.HideLoadingScreen();
        NetworkEvent.Call_rs_error(message);
    }

    void On_rs_login(rs_login message)
    {
        // Any other result leaves IsLogin as it was. The event is raised all the same, so
        // subscribers have to look at the result themselves.
        if (message.result == 1)
        {
            IsLogin = true;
            if (Stage.Host.Can("InitBillingService")) this.On_rq_inappcode();
            // This delivers a choice made before the login. It sends nothing if no change is
            // pending or no device id is known.
            if (NetData.Instant.Option.PushNotificationOn) SendPushState();
            TutorialManager.IsTutorialClear = (message.eventMask & TutorialDone) != 0;
            TutorialManager.IsTutorialSlotClear = (message.eventMask & SlotTutorialDone) != 0;
        }

        NetworkEvent.Call_rs_login(message);
    }

    void On_rs_logout(rs_logout message)
    {
        IsLogin = false;
        NetworkEvent.Call_rs_logout(message);
    }

    void On_rs_facebook_friend_list_end(rs_facebook_friend_list_end message)
    {
        FacebookPlatform.Instant.FacebookInviteCount = message.inviteFacebookFriendCount;
        NetworkEvent.Call_rs_facebook_friend_list_end(message);
    }

    void On_rs_force_disconnect(rs_force_disconnect message)
    {
        // Subscribers run first here, while IsLogin and the connection are still as they were.
        NetworkEvent.Call_rs_force_disconnect(message);
        IsLogin = false;
        Disconnect();
        // Without a text for the reason, this is treated like any lost connection, and the game may reconnect.
        if (TextOf((DisconnectReason)message.reason) is not { } text) return;
        PopupManager popups = PopupManager.Instant;
        popups.HideLoadingScreen();
        popups.AddMsgBoxOk(Stage.Quit, Texts.Get(text), Wording.OK, instantCallback: true);
        popups.BlockCreatePopup = true;
        watch.Connected = false;
        // With no connection, Send and Connect do nothing and IsLost is false, so the session
        // doesn't look like one to reconnect. Disconnected also returns at once if it is called
        // after this.
        connection = null;
    }

    static string? TextOf(DisconnectReason reason) => reason switch
    {
        DisconnectReason.eDuplicateLogin => Say.YourAccountWasOpenedOnAnother,
        DisconnectReason.ePacketError or DisconnectReason.eInvalidSession => Say.SomethingWentWrongWithTheConnection,
        DisconnectReason.eDisconnectBlocked => Say.ThisAccountIsBlocked,
        DisconnectReason.eBanUser => Say.ThisAccountHasBeenBanned,
        DisconnectReason.eUnderMaintenance => Say.TheServerIsBeingLookedAfter,
        _ => null,
    };
}
