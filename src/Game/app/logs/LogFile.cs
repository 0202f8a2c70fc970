using System.Diagnostics;
using System.Text;

namespace Felthaven.Game.App.Logs;

/// <summary>
/// The game's log. Errors are written to files in every run, ordinary messages only in a developer's run with
/// <see cref="LOG_FILEWRITE_ENABLE"/>. Only developers see anything on the console.
/// </summary>
public static partial class LogFile
{
    static readonly Dictionary<object, (string Label, bool Console)> scripts = new(ReferenceEqualityComparer.Instance);
    static readonly StringBuilder logMessage = new();

    /// <summary>Whether ordinary messages are written to a file.</summary>
    public static bool LOG_FILEWRITE_ENABLE { get; set; }

    public static bool ENABLE_LOGFILE =>
        DebuggingOptions.LoggingEnabled && (Stage.Machine.Developing || PlayerSetting.ServerType != PlayerSetting.ServerTypes.Live);

    /// <summary>Lets an object write to the log. Its messages are labelled with the full name of its type.</summary>
    public static void Register(object script) => scripts.TryAdd(script, (script.GetType().FullName!, true));

    public static void Unregister(object script) => scripts.Remove(script);

    /// <summary>Sets whether developers see this object's messages on the console.</summary>
    public static void SetConsoleView(object script, bool consoleView)
    {
        if (scripts.TryGetValue(script, out (string Label, bool Console) known)) scripts[script] = known with { Console = consoleView };
    }

    /// <summary>Adds to the line that the next WriteBuffer writes.</summary>
    public static void PushBuffer(string message) => logMessage.Append(message);

    public static void WriteBuffer()
    {
        if (TakeBuffer() is { } line) Write(line);
    }

    public static void WriteBuffer(object script)
    {
        if (TakeBuffer() is { } line) Write(script, line);
    }

    /// <summary>Does nothing unless the object is registered.</summary>
    public static void Write(object script, string message)
    {
        if (!scripts.TryGetValue(script, out (string Label, bool Console) known)) return;
        string line = $"{known.Label} : {message}";
        if (known.Console) WriteConsole(line);
        WriteRunFile(line);
    }

    public static void Write(string message) => WriteRunFile(message);

    public static void Warning(string message)
    {
        if (ENABLE_LOGFILE) Stage.Log.Warning(message);
    }

    public static void Error(string message)
    {
        if (ENABLE_LOGFILE) Stage.Log.Error(message);
    }

    public static void Exception(Exception exception)
    {
        if (ENABLE_LOGFILE) Stage.Log.Exception(exception);
    }

    public static void WriteConsole(string message)
    {
        if (ENABLE_LOGFILE) Stage.Log.Message(message);
    }

    public static void Break()
    {
        if (ENABLE_LOGFILE && Debugger.IsAttached) Debugger.Break();
    }

    static string? TakeBuffer()
    {
        if (logMessage.Length == 0) return null;
        string line = logMessage.ToString();
        logMessage.Clear();
        return line;
    }
}
