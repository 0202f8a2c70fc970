namespace Felthaven.Engine.Services;

public enum LogKind
{
    Message,
    Warning,
    Error,
    Exception,
}

/// <param name="Stack">Where an exception was thrown; empty for all other entries.</param>
public readonly record struct LogEntry(LogKind Kind, string Text, string Stack);

/// <summary>Every message, warning and failure of the program comes through here, from any thread.</summary>
public sealed class GameLog
{
    readonly Lock turn = new();

    /// <summary>Called on the thread that reports.</summary>
    public event Action<LogEntry>? Heard;

    /// <summary>Gets a copy of every entry; null for none.</summary>
    public TextWriter? Console { get; set; }

    public void Message(string text) => Add(new LogEntry(LogKind.Message, text, ""));

    public void Warning(string text) => Add(new LogEntry(LogKind.Warning, text, ""));

    public void Error(string text) => Add(new LogEntry(LogKind.Error, text, ""));

    public void Exception(Exception problem, string where = "") =>
        Add(new LogEntry(
            LogKind.Exception,
            $"{(where == "" ? "" : where + ": ")}{problem.GetType().Name}: {problem.Message}",
            // Only the whole text includes inner exceptions, where the cause often lies.
            (problem.InnerException == null ? problem.StackTrace : problem.ToString()) ?? ""));

    /// <summary>Logs what goes wrong in the engine, when set as <see cref="Frame.ErrorLog.Target"/>.</summary>
    public void EngineError(string text, Exception? problem)
    {
        if (problem == null) Warning(text);
        else Exception(problem, text);
    }

    /// <summary>Also logs exceptions that no code catches, on any thread.</summary>
    public void HearUnhandled()
    {
        AppDomain.CurrentDomain.UnhandledException += (_, e) =>
        {
            if (e.ExceptionObject is Exception problem) Exception(problem, "Nobody caught");
        };
        TaskScheduler.UnobservedTaskException += (_, e) => Exception(e.Exception, "Nobody awaited");
    }

    void Add(LogEntry entry)
    {
        lock (turn)
        {
            Console?.WriteLine(entry.Stack == "" ? entry.Text : $"{entry.Text}\n{entry.Stack}");
        }

        foreach (Action<LogEntry> listener in Delegate.EnumerateInvocationList(Heard))
        {
            // An exception of a listener must not reach the code that reports.
            try { listener(entry); }
            catch (Exception problem) { Console?.WriteLine($"The log's listener failed: {problem.Message}"); }
        }
    }
}
