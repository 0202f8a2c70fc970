namespace Felthaven.Engine.Frame;

/// <summary>
/// Takes reports of what went wrong. One failing menu must not stop the game, so failures end here and the frame goes on. May be called
/// from any thread.
/// </summary>
public static class ErrorLog
{
    public delegate void Listener(string text, Exception? problem);

    static readonly Listener console = static (text, problem) =>
        Console.Error.WriteLine(problem == null ? text : $"{text}: {problem}");

    /// <summary>The program's log; until it is set, the console.</summary>
    public static Listener Target { get; set; } = console;

    public static void Report(Exception problem, object? source = null) => Target(source?.ToString() ?? "", problem);

    public static void Report(string text) => Target(text, null);
}
