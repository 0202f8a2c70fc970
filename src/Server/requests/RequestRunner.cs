using Felthaven.Server.Accounts;
using Felthaven.Server.Connections;
using Microsoft.Data.Sqlite;

namespace Felthaven.Server.Requests;

/// <summary>Does what clients ask for, and what the server itself has to do: each wholly or not at all, and one at a time.</summary>
sealed class RequestRunner(GameServer server, DatabaseMaintenance maintenance)
{
    readonly HashSet<string> logged = [];

    /// <summary>When a scheduled action was last put off because it couldn't be stored.</summary>
    DateTime lastStorageFailure;

    /// <summary>Whether a scheduled action couldn't be stored just now, as on a full disk, and is about to be tried again.</summary>
    public bool IsStorageFailing => server.MonotonicNow - lastStorageFailure < 2 * RetryQueue.RetryDelay;

    /// <summary>
    /// Functions that commands have set, by the command's name. Each answers one request in place of its handler, and returns false for all
    /// others.
    /// </summary>
    public Dictionary<string, Func<RequestContext, Message, bool>> Interceptors { get; } = [];

    /// <summary>Handles what a client has sent.</summary>
    public void Handle(Client client, Message message)
    {
        client.SilentTicks = 0;
        if (Handlers.Find(message.Id) is { } handler && message.IsIntact && client.IsAllowed(handler))
        {
            if (handler.IsSentOnce) client.RetryQueue.Handle(Answer);
            else Answer(null);

            void Answer(Action? putOff) => Do(Run, client, Report, message.Id, putOff: putOff);

            void Run(RequestContext context)
            {
                if (Interceptors.FirstOrDefault(one => one.Value(context, message)).Key is { } used) Interceptors.Remove(used);
                else handler.Run(context, message);
            }

            void Report(Exception problem) => LogOnce(message, $"has failed and is taken back. {problem}");
        }
        else if (!Unanswered.Contains(message))
        {
            LogOnce(message, "was not expected.");
        }
    }

    /// <returns>False if an unexpected problem has undone it; the log then says why.</returns>
    public bool Do(Action<RequestContext> action) => Do(action, null, problem => server.Log(Describe(problem)));

    /// <summary>
    /// What can't be stored, as on a full disk, is tried again until it can: a match may wait for it, and would stand still for ever.
    /// </summary>
    public void DoWithRetries(Action<RequestContext> action, string name = "")
    {
        Do(action, null, Report, putOff: () => Schedule(RetryQueue.RetryDelay, action, name));

        // The disk may be full for days while thousands of matches wait: then the log gets one line, and one more for each different
        // problem.
        void Report(Exception problem)
        {
            bool isNews = problem is not SqliteException || !IsStorageFailing;
            if (problem is SqliteException) lastStorageFailure = server.MonotonicNow;
            if (logged.Add(Describe(problem)) || isNews) server.Log(Describe(problem));
        }
    }

    /// <summary>Does something later, see <see cref="DoWithRetries"/>.</summary>
    public void Schedule(TimeSpan time, Action<RequestContext> action, string name) =>
        server.Scheduler.Add(time, () => DoWithRetries(action, name), name);

    /// <summary>Logs each line only once, or a flood of bad requests would fill the disk.</summary>
    public void LogOnce(string line)
    {
        if (logged.Add(line)) server.Log(line);
    }

    void LogOnce(Message message, string why) => LogOnce($"{message.GetType().Name} {why}");

    static string Describe(Exception problem) => $"Something has failed and is taken back. {problem}";

    /// <param name="putOff">Called if the action can't be stored, to try it again later. Without this, the client gets an error.</param>
    bool Do(
        Action<RequestContext> action, Client? client, Action<Exception> report,
        PROTOCOL asked = default, bool isSecondTry = false, Action? putOff = null)
    {
        RequestContext context = new(server, client, asked);
        List<Entity> changed = [];
        bool isDone = true;
        try
        {
            action(context);
            changed = server.Entities.Save();
            if (changed.Count > 0) server.Changed?.Invoke(asked);
        }
        catch (RefusedException refused)
        {
            server.Entities.Rollback();
            context = new(server, client, asked);
            context.Answer(refused.Answer);
        }
        catch (Exception problem)
        {
            server.Entities.Rollback();
            if (!isSecondTry && maintenance.TryRepair(problem)) return Do(action, client, report, asked, isSecondTry: true, putOff);
            isDone = false;
            // A stored value that can't be read gets one line in the log, however many requests need it.
            if (problem is InvalidDataException) LogOnce(problem.Message);
            else report(problem);
            if (problem is SqliteException && putOff != null)
            {
                putOff();
                return false;
            }

            context = new(server, client, asked);
            context.Answer(asked switch
            {
                // To these two requests the client expects their own answers, not an error.
                PROTOCOL.RQ_UID_LOGIN => new rs_login { result = Login.Failed },
                PROTOCOL.RQ_REGIST_ACCOUNT => new rs_regist_account(),
                _ => new rs_error { cmd = (int)Refusal.ServerFailed },
            });
        }

        context.Finish(changed);
        return isDone;
    }
}
