namespace Felthaven.Game.Net.Session;

/// <summary>
/// The connection to the game's server. Each request has a sender here, <c>On_rq_…</c>, and each answer an event in
/// <see cref="NetworkEvent"/>. It neither connects nor signs in by itself: the supervisor and the account do.
/// </summary>
public sealed partial class NetworkSession : MonoSingleton<NetworkSession>, IRequestSender
{
    static readonly FrameCodec codec = new(PlayerSetting.Shared.Scramble);

    readonly MessageHandlers handlers = new();
    readonly ConnectionWatch watch = new();
    MessageConnection? connection;
    Routine? connecting;
    bool isCalling;

    public NetworkSession() => Questions = new(this);

    /// <summary>Tells how each try to connect has ended.</summary>
    public event Action<bool>? EventConnected;

    /// <summary>An open connection has ended, for whatever reason.</summary>
    public event Action? EventDisconnected;

    /// <summary>The server's answers, each as its event. Methods hear them by <see cref="HearsAttribute"/>.</summary>
    public NetworkEvent NetworkEvent { get; } = new();

    /// <summary>What menus wait for.</summary>
    public Questions Questions { get; }

    /// <summary>The session was set up, connected or not; the player's cue and characters then count.</summary>
    public static bool isActivated => Verify && Instant.connection != null;

    /// <summary>A line to the server stands.</summary>
    public static bool isConnected => Verify && Instant.watch.Connected;

    /// <summary>The server knows who plays. A lost line doesn't change it, only the next answer to a login does.</summary>
    public bool IsLogin { get; private set; }

    /// <summary>There is no line, and nobody tries to get one.</summary>
    public bool IsLost => connection != null && ConnectCount > 0 && !watch.Connected && !isCalling;

    /// <summary>How many tries to connect have ended, well or not.</summary>
    public int ConnectCount { get; private set; }

    /// <summary>Tells the server why the game goes to the background: 1 while the machine asks the player something.</summary>
    public int InApp_enterBackgroundParam { get; set; }

    public void Initialize()
    {
        AddOwnHandlers();
        handlers.AddPlain(NetworkEvent.Raise);
        connection = new(codec, id => handlers.Find(id) != null) { Log = LogFile.Write };
        connection.Connected += () => Connected(true);
        connection.ConnectFailed += () => Connected(false);
        connection.Disconnected += Disconnected;
        connection.Received += Receive;
        Ready();
    }

    /// <summary>The result comes with <see cref="EventConnected"/>. A new call takes the place of an earlier one.</summary>
    public void Connect()
    {
        if (connection == null || ServerRoad.Current is not { } road) return;
        isCalling = true;
        connecting?.Stop();
        connecting = Run(ConnectOver(road, connection));
    }

    public void Disconnect() => connection?.Disconnect();

    /// <summary>Nobody waits for the server any more, and the player can touch everything again.</summary>
    public void ClearTimeOut()
    {
        watch.ListenForever();
        if (PopupManager.Verify) PopupManager.Instant.HideLoadingScreen();
        Questions.GiveUp();
    }

    /// <summary>In a match both ends look after the line more often.</summary>
    public void EnterMatch() => watch.EnterMatch();

    public void LeaveMatch() => watch.LeaveMatch();

    /// <summary>Without a connection nothing leaves, and nobody waits for an answer.</summary>
    public void Send(Request request)
    {
        if (connection == null || (GlobalGameData.Instant.videoReplay && IsOfTheTable(request))) return;
        if (!connection.Send(request)) return;
        if (AsksToSignIn(request))
        {
            watch.AsksToSignIn();
            asked.Add(request.Id);
        }

        NoteCost(request);
        WriteLog("Send", request);
    }

    protected override void OnFrame()
    {
        connection?.Poll();
        Questions.Advance();
        watch.Advance(Clock.RealDelta, Clock.MachineDelta);
        if (watch.MustSpeak) this.On_rq_alive();
        if (!watch.IsDeaf) return;
        LogFile.Write("TimeOut Count Over");
        if (watch.Connected) PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.TheConnectionIsWeakTryingAgain));
        watch.ListenForever();
        Disconnect();
    }

    protected override void OnPaused(bool paused)
    {
        if (connection == null || ConnectCount == 0) return;
        if (paused) PushAlarmManager.Instant.SaveLocalAlarms();
        else PushAlarmManager.ClearLocalAlarms();
    }

    protected override void OnQuit() => PushAlarmManager.Instant.SaveLocalAlarms();

    protected override void OnDestroyed() => connection?.Dispose();

    IEnumerator<Wait> ConnectOver(ServerRoad road, MessageConnection connection)
    {
        Task open = road.Open();
        if (!open.IsCompleted) yield return Wait.For(open);
        watch.Calls();
        road.Connect(connection);
    }

    void Connected(bool connected)
    {
        isCalling = false;
        asked.Clear();
        watch.Connected = connected;
        EventConnected?.Invoke(connected);
        ConnectCount++;
    }

    void Disconnected()
    {
        // The player was thrown out and knows it.
        if (connection == null) return;
        bool stood = watch.Connected;
        watch.Connected = false;
        // Whoever waits for the result of a try gets one, also when the try was given up.
        if (!stood)
        {
            Connected(false);
            return;
        }

        if (PopupManager.Verify) PopupManager.Instant.HideLoadingScreen();
        EventDisconnected?.Invoke();
    }

    /// <summary>A handler that fails ends only its own message.</summary>
    void Receive(Message message)
    {
        watch.Heard();
        if (AnswersSignIn(message)) watch.IsAnswered();
        WriteLog("Received", message);
        try { handlers.Find(message.Id)!(message); }
        catch (Exception problem) { Trouble.Report(problem, message); }
    }

    static void WriteLog(string what, Message message)
    {
        if (LogFile.LOG_FILEWRITE_ENABLE) LogFile.Write($"{what} Packet : {message}");
    }
}
