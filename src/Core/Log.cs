namespace Felthaven.Core;

/// <summary>Core's messages and errors. The program that uses Core sets where they go. Both are called from any thread.</summary>
public static class Log
{
    public static Action<string> Message { get; set; } = _ => { };

    public static Action<string> Error { get; set; } = Console.Error.WriteLine;
}
