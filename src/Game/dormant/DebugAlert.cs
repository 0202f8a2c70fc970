// Dormant until a tool shows what goes on behind the game.
namespace Felthaven.Game.Dormant;

/// <summary>Code may tell here what only its developers care for. As long as no tool listens, it goes nowhere.</summary>
public sealed class DebugAlert : ScriptSingleton<DebugAlert>
{
    public Action<string>? Alerted { get; set; }

    public static void ShowAlertMessage(string message) => Instant.Alerted?.Invoke(message);
}
