// Dormant until a tool shows developers what the game is doing.
namespace Felthaven.Game.Dormant;

/// <summary>Passes messages for developers to a tool. While no tool listens, they are dropped.</summary>
public sealed class DebugAlert : ScriptSingleton<DebugAlert>
{
    public Action<string>? Alerted { get; set; }

    public static void ShowAlertMessage(string message) => Instant.Alerted?.Invoke(message);
}
