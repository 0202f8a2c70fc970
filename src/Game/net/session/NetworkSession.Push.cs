namespace Felthaven.Game.Net.Session;

/// <summary>
/// Notices that reach the player while the game is closed. For them the server needs an id of the device. A desktop has none, so there the
/// player's choice is only remembered.
/// </summary>
public sealed partial class NetworkSession
{
    string pendingPushDeviceId = "";
    bool bPendingPushEnabled;
    bool bUpdatePushStateOnLogin;

    /// <summary>Called when the player switches notices on or off.</summary>
    public void ChangePushAlarmSetting(bool enabled) => ChangePushAlarmState(enabled, "");

    /// <summary>
    /// Sends the player's choice to the server. If the player isn't signed in, it follows after the next login, but only if notices are on.
    /// </summary>
    /// <param name="enabled">Whether the player wants notices.</param>
    /// <param name="deviceid">The id by which notices reach this device; empty to keep the last one.</param>
    public void ChangePushAlarmState(bool enabled, string deviceid)
    {
        if (deviceid != "") pendingPushDeviceId = deviceid;
        bPendingPushEnabled = enabled;
        bUpdatePushStateOnLogin = true;
        if (isConnected && IsLogin) SendPushState();
    }

    void SendPushState()
    {
        if (!bUpdatePushStateOnLogin || pendingPushDeviceId == "") return;
        bUpdatePushStateOnLogin = false;
        if (bPendingPushEnabled) this.On_rq_register_push(pendingPushDeviceId, (sbyte)PlayerSetting.OperatingSystem);
        else this.On_rq_unregister_push();
    }
}
