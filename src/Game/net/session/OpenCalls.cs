namespace Felthaven.Game.Net.Session;

/// <summary>The open calls of all menus, in the order in which their requests were sent. The server answers in the same order.</summary>
public sealed class OpenCalls
{
    readonly NetworkSession session;
    readonly List<Asked> open = [];
    readonly List<ServerCall> answered = [];
    bool isCovered;

    /// <summary>Whether the loading screen was there before the current message was handled.</summary>
    bool wasCovered;

    public OpenCalls(NetworkSession session)
    {
        this.session = session;
        session.NetworkEvent.Coming += Hear;
        session.NetworkEvent.Known += End;
        // The player has to reach the box that reports the lost connection.
        session.EventDisconnected += () => isCovered = false;
    }

    public int Count => open.Count;

    bool NeedsCover => open.Exists(static asked => asked.Call is { Covers: true, IsWanted: true });

    /// <summary>Whether the message that is being handled answers a call. If not, the server has sent it by itself.</summary>
    public bool HearsAnswer => answered.Count > 0;

    public bool HearsAnswerTo(ServerCall call) => answered.Contains(call);

    public bool IsOpen(ServerCall call) => open.Exists(asked => asked.Call == call);

    public void Ask(ServerCall call, Request request)
    {
        string text = request.ToString();
        if (open.Exists(asked => asked.Call == call && asked.Text == text)) return;
        // Of several menus asked for quickly, only the last one opens.
        if (call.Opens != null) Forget(call);
        open.Add(new(call, request, text));
        Send(call, request);
    }

    /// <summary>Hides the loading screen when the menus that needed it have closed.</summary>
    public void Advance()
    {
        if (isCovered && !NeedsCover) Uncover();
    }

    public void Clear() => open.Clear();

    public void Forget(ServerCall call) => open.RemoveAll(asked => asked.Call == call);

    /// <summary>Drops the calls that block all input, because the server doesn't answer them.</summary>
    public void GiveUp() => Close(static asked => asked.Call.Covers);

    void Send(ServerCall call, Request request)
    {
        if (call.Covers)
        {
            PopupManager.Instant.AddLoadingScreen(blockInput: true);
            isCovered = true;
        }

        session.Send(request);
    }

    void Uncover()
    {
        isCovered = false;
        PopupManager.Instant.HideLoadingScreen();
    }

    /// <summary>Closes the call before its answer is handled, since the handlers may send the same request again.</summary>
    void Hear(Response response)
    {
        wasCovered = isCovered && PopupManager.Instant.LoadingScreen is { On: true };
        int place = response is rs_error refusal
            ? open.FindIndex(asked => (int)asked.Request.Id == refusal.param)
            : open.FindIndex(asked => asked.Call.IsAnsweredBy(response));
        if (place < 0) return;
        answered.Add(open[place].Call);
        open.RemoveAt(place);
    }

    void End(Response response)
    {
        ServerCall[] ended = [.. answered];
        answered.Clear();
        foreach (ServerCall call in ended)
        {
            bool opens = response is not rs_error && call.IsWanted;
            // Comes first: once another menu is open, nobody waits for this call any more.
            End(call);
            if (opens) call.Opens?.Invoke();
        }

        if (response is rs_login { result: 1 }) AskAgain();
        // Some answers hide the loading screen, although another call still needs it.
        if (wasCovered && isCovered && NeedsCover) PopupManager.Instant.AddLoadingScreen(blockInput: true);
    }

    void End(ServerCall call)
    {
        if (IsOpen(call)) return;
        if (call.Covers) Advance();
        if (call.IsWanted) call.Ended?.Invoke();
    }

    /// <summary>Called after a login: answers that were due on an earlier connection won't come any more.</summary>
    void AskAgain()
    {
        open.RemoveAll(static asked => !asked.Call.IsWanted);
        foreach (Asked asked in open.FindAll(static asked => asked.Call.IfLost == null)) Send(asked.Call, asked.Request);
        Close(static asked => asked.Call.IfLost != null);
    }

    void Close(Predicate<Asked> which)
    {
        ServerCall[] closed = [.. open.FindAll(which).Select(static asked => asked.Call).Distinct()];
        open.RemoveAll(which);
        foreach (ServerCall call in closed)
        {
            call.IfLost?.Invoke();
            End(call);
        }
    }

    readonly record struct Asked(ServerCall Call, Request Request, string Text);
}
