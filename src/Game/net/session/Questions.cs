namespace Felthaven.Game.Net.Session;

/// <summary>The open questions of all menus, in the order in which they were asked. The server answers in the same order.</summary>
public sealed class Questions
{
    readonly NetworkSession session;
    readonly List<Asked> open = [];
    readonly List<Question> answered = [];
    bool isCovered;

    /// <summary>Whether the loading screen was there before the current message was handled.</summary>
    bool wasCovered;

    public Questions(NetworkSession session)
    {
        this.session = session;
        session.NetworkEvent.Coming += Hear;
        session.NetworkEvent.Known += End;
        // The player has to reach the box that reports the lost connection.
        session.EventDisconnected += () => isCovered = false;
    }

    public int Count => open.Count;

    bool NeedsCover => open.Exists(static asked => asked.Question is { Covers: true, IsWanted: true });

    /// <summary>Whether the message that is being handled answers a question. If not, the server has sent it by itself.</summary>
    public bool HearsAnswer => answered.Count > 0;

    public bool HearsAnswerTo(Question question) => answered.Contains(question);

    public bool IsOpen(Question question) => open.Exists(asked => asked.Question == question);

    public void Ask(Question question, Request request)
    {
        string text = request.ToString();
        if (open.Exists(asked => asked.Question == question && asked.Text == text)) return;
        // Of several menus asked for quickly, only the last one opens.
        if (question.Opens != null) Forget(question);
        open.Add(new(question, request, text));
        Send(question, request);
    }

    /// <summary>Hides the loading screen when the menus that needed it have closed.</summary>
    public void Advance()
    {
        if (isCovered && !NeedsCover) Uncover();
    }

    public void Forget(Question question) => open.RemoveAll(asked => asked.Question == question);

    /// <summary>Drops the questions that block all input, because the server doesn't answer them.</summary>
    public void GiveUp() => Close(static asked => asked.Question.Covers);

    void Send(Question question, Request request)
    {
        if (question.Covers)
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

    /// <summary>Closes the question before its answer is handled, since the handlers may ask the same again.</summary>
    void Hear(Response response)
    {
        wasCovered = isCovered && PopupManager.Instant.LoadingScreen is { On: true };
        int place = response is rs_error refusal
            ? open.FindIndex(asked => (int)asked.Request.Id == refusal.param)
            : open.FindIndex(asked => asked.Question.IsAnsweredBy(response));
        if (place < 0) return;
        answered.Add(open[place].Question);
        open.RemoveAt(place);
    }

    void End(Response response)
    {
        Question[] ended = [.. answered];
        answered.Clear();
        foreach (Question question in ended)
        {
            bool opens = response is not rs_error && question.IsWanted;
            // Comes first: once another menu is open, nobody waits for this question any more.
            End(question);
            if (opens) question.Opens?.Invoke();
        }

        if (response is rs_login { result: 1 }) AskAgain();
        // Some answers hide the loading screen, although another question still needs it.
        if (wasCovered && isCovered && NeedsCover) PopupManager.Instant.AddLoadingScreen(blockInput: true);
    }

    void End(Question question)
    {
        if (IsOpen(question)) return;
        if (question.Covers) Advance();
        if (question.IsWanted) question.Ended?.Invoke();
    }

    /// <summary>Called after a login: answers that were due on an earlier connection won't come any more.</summary>
    void AskAgain()
    {
        open.RemoveAll(static asked => !asked.Question.IsWanted);
        foreach (Asked asked in open.FindAll(static asked => asked.Question.IfLost == null)) Send(asked.Question, asked.Request);
        Close(static asked => asked.Question.IfLost != null);
    }

    void Close(Predicate<Asked> which)
    {
        Question[] closed = [.. open.FindAll(which).Select(static asked => asked.Question).Distinct()];
        open.RemoveAll(which);
        foreach (Question question in closed)
        {
            question.IfLost?.Invoke();
            End(question);
        }
    }

    readonly record struct Asked(Question Question, Request Request, string Text);
}
