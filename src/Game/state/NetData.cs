namespace Felthaven.Game.State;

/// <summary>
/// What the game knows about the signed-in player, and the server's latest data. Created before all other listeners, so that its handlers
/// run first and the others find the data up to date.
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
