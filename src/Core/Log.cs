namespace Felthaven.Core;

/// <summary>What Core has to tell. The program that uses it says where that goes; called from any thread.</summary>
public static class Log
{
    public static Action<string> Message { get; set; } = _ => { };

    public static Action<string> Error { get; set; } = Console.Error.WriteLine;
}
