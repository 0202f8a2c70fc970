namespace Felthaven.Game.State;

/// <summary>From the first word on a connection to the signed-in player.</summary>
public sealed partial class NetData
{
    /// <summary>The server has greeted on the current connection; only then a login can be sent.</summary>
    public bool IsReceiveHandShake { get; private set; }

    /// <summary>0 while the server checks our version, 1 when it is new enough, -1 when it isn't, -2 once the player knows.</summary>
    public int versionState { get; set; }

    /// <summary>There is a newer version; a mark on the options says so.</summary>
    public bool recommendUpgrade { get; private set; }

    /// <summary>The server closes for a while, and the player doesn't know yet.</summary>
    public bool maintenancePacketReceived { get; private set; }

    /// <summary>Checksum of the tables and texts that this run uses.</summary>
    public uint localCrcPatchValue { get; set; }
}
