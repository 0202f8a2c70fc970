namespace Felthaven.Game.Net.Session;

/// <summary>
/// Notices that reach the player while the game is closed. The server needs an id for them, which the machine's own side tells. A desktop
/// has none, so there the switch is only remembered.
/// </summary>
public sealed partial class NetworkSession
{
    string pendingPushDeviceId = "";
    bool bPendingPushEnabled;
    bool bUpdatePushStateOnLogin;

    /// <summary>The player has switched notices on or off.</summary>
    public void ChangePushAlarmSetting(bool enabled) => ChangePushAlarmState(enabled, "");

    /// <summary>The server hears of it now, or with the next login.</summary>
    /// <param name="enabled">The player wants notices.</param>
    /// <param name="deviceid">Under which the machine can be reached; empty for the one that is known.</param>
    public void ChangePushAlarmState(bool enabled, string deviceid)
    {
        if (deviceid != "") pendingPushDeviceId = deviceid;
        bPendingPushEnabled = enabled;
        bUpdatePushStateOnLogin = true;
        if (isConnected && IsLogin) TellPushState();
    }

    void TellPushState()
    {
        if (!bUpdatePushStateOnLogin || pendingPushDeviceId == "") return;
        bUpdatePushStateOnLogin = false;
        if (bPendingPushEnabled) this.On_rq_register_push(pendingPushDeviceId, (sbyte)PlayerSetting.OperatingSystem);
        else this.On_rq_unregister_push();
    }
}
