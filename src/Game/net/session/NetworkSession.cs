namespace Felthaven.Game.Net.Session;

/// <summary>
/// The connection to the game's server. Each request has a method <c>On_rq_…</c>, and each answer an event in <see cref="NetworkEvent"/>.
/// Connecting and signing in are started from outside, by <c>AppInstance</c>.
/// </summary>
public sealed partial class NetworkSession : MonoSingleton<NetworkSession>, IRequestSender
{
    static readonly FrameCodec codec = new(PlayerSetting.Shared.Scramble);

    readonly MessageHandlers handlers = new();
    readonly ConnectionWatch watch = new();
    MessageConnection? connection;
    Routine? connecting;
    bool isConnecting;

    public NetworkSession() => OpenCalls = new(this);

    /// <summary>Raised after each attempt to connect, with true if it succeeded.</summary>
    public event Action<bool>? EventConnected;

    /// <summary>Raised when an open connection has ended, unless the server has thrown the player out.</summary>
    public event Action? EventDisconnected;

    /// <summary>An event for each of the server's answers. Methods subscribe with <see cref="HearsAttribute"/>.</summary>
    public NetworkEvent NetworkEvent { get; } = new();

    /// <summary>Requests whose answers menus wait for.</summary>
    public OpenCalls OpenCalls { get; }

    /// <summary>
    /// Whether the session has been set up, connected or not. Without it the player's cue and characters have no effect at the table.
    /// </summary>
    public static bool isActivated => Verify && Instant.connection != null;

    public static bool isConnected => Verify && Instant.watch.Connected;

    /// <summary>
    /// Whether the player is signed in. This stays true when the connection is lost, until the player logs out or the server throws them
    /// out.
    /// </summary>
    public bool IsLogin { get; private set; }

    /// <summary>Whether there is no connection, and no attempt to get one. False before the first attempt has ended.</summary>
    public bool IsLost => connection != null && ConnectCount > 0 && !watch.Connected && !isConnecting;

    /// <summary>How many attempts to connect have ended, successful or not.</summary>
    public int ConnectCount { get; private set; }

    /// <summary>
    /// Sent to the server when the game goes to the background: 1 if the device or its store asks the player something, else 0.
    /// </summary>
    public int InApp_enterBackgroundParam { get; set; }

    public void Initialize()
    {
        AddOwnHandlers();
        handlers.AddDefault(NetworkEvent.Raise);
        connection = new(codec, id => handlers.Find(id) != null) { Log = LogFile.Write };
        connection.Connected += () =>
        {
            if (ServerAccess.Current is { } server && !server.Accepts(connection)) connection.Disconnect();
            else Connected(true);
        };
        connection.ConnectFailed += () => Connected(false);
        connection.Disconnected += Disconnected;
        connection.Received += Receive;
        Ready();
    }

    /// <summary>
    /// Begins an attempt to connect, which ends with <see cref="EventConnected"/>. It replaces an attempt that is still running.
    /// </summary>
    public void Connect()
    {
        if (connection == null || ServerAccess.Current is not { } server) return;
        isConnecting = true;
        connecting?.Stop();
        connecting = Run(ConnectOver(server, connection));
    }

    public void Disconnect() => connection?.Disconnect();

    /// <summary>Stops waiting for the server's answers, and lets the player use the menus again.</summary>
    public void ClearTimeOut()
    {
        watch.StopTimeout();
        if (PopupManager.Verify) PopupManager.Instant.HideLoadingScreen();
        OpenCalls.GiveUp();
    }

    /// <summary>From now on keep-alives are sent more often, and a silent server is noticed sooner.</summary>
    public void EnterMatch() => watch.EnterMatch();

    public void LeaveMatch() => watch.LeaveMatch();

    /// <summary>Without a connection the request is dropped. It isn't sent later.</summary>
    public void Send(Request request)
    {
        if (connection == null || (GlobalGameData.Instant.videoReplay && IsOfTheTable(request))) return;
        if (!connection.Send(request)) return;
        if (AsksToSignIn(request))
        {
            watch.BeginSignIn();
            asked.Add(request.Id);
        }

        NoteCost(request);
        WriteLog("Send", request);
    }

    protected override void OnFrame()
    {
        connection?.Poll();
        OpenCalls.Advance();
        watch.Advance(Clock.RealDelta, Clock.MachineDelta);
        if (watch.IsKeepAliveDue) this.On_rq_alive();
        if (!watch.IsTimedOut) return;
        LogFile.Write("TimeOut Count Over");
        if (watch.Connected) PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.TheConnectionIsWeakTryingAgain));
        watch.StopTimeout();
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

    IEnumerator<Wait> ConnectOver(ServerAccess server, MessageConnection connection)
    {
        Task open = server.Open();
        if (!open.IsCompleted) yield return Wait.For(open);
        watch.BeginConnecting();
        server.Connect(connection);
    }

    void Connected(bool connected)
    {
        isConnecting = false;
        asked.Clear();
        watch.Connected = connected;
        EventConnected?.Invoke(connected);
        ConnectCount++;
    }

    void Disconnected()
    {
        // The server has thrown the player out, and a box has already said why.
        if (connection == null) return;
        bool stood = watch.Connected;
        watch.Connected = false;
        // The attempt was given up before the connection was open. That counts as failed, too.
        if (!stood)
        {
            Connected(false);
            return;
        }

        if (PopupManager.Verify) PopupManager.Instant.HideLoadingScreen();
        EventDisconnected?.Invoke();
    }

    /// <summary>An exception in a handler is reported, and the next messages are handled as usual.</summary>
    void Receive(Message message)
    {
        // A server that the game doesn't accept may have sent messages at once.
        if (!watch.Connected) return;
        watch.RestartTimeout();
        if (AnswersSignIn(message)) watch.EndSignIn();
        WriteLog("Received", message);
        try { handlers.Find(message.Id)!(message); }
        catch (Exception problem) { ErrorLog.Report(problem, message); }
    }

    static void WriteLog(string what, Message message)
    {
        if (LogFile.LOG_FILEWRITE_ENABLE) LogFile.Write($"{what} Packet : {message}");
    }
}
