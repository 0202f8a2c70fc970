namespace Felthaven.Game.State;

/// <summary>
/// What the game knows of the signed-in player, and what the server said last. Made before all who listen to the server, so that
/// its handlers run first: others read here what a message has changed.
/// </summary>
public sealed partial class NetData : MonoSingleton<NetData>
{
    IReadOnlyList<Answers> families = [];

    public Profile AccountProfile { get; } = new();

    /// <summary>The other player whose profile was asked for last.</summary>
    public UserInfo UserInfo { get; private set; } = new();

    public void Initialize() => Ready();

    public long GetMySerialID() => AccountProfile.account.serialID;

    public bool isMySerialID(long serial) => AccountProfile.account.serialID == serial;

    public bool isMyClubID(long serial) => AccountProfile.account.guildSerial == serial;

    protected override void OnCreated()
    {
        NetworkSession.Instant.EventConnected += Login_network_connected;
        Listen();
        families = Answers.HearAll();
    }

    protected override void OnDestroyed()
    {
        StopListening();
        foreach (Answers family in families) family.End();
    }

    protected override void OnFrame() => AdvanceCountdowns(Clock.Delta);
}
