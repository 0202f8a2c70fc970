using Felthaven.Server.Matches;

namespace Felthaven.Server.Rooms;

/// <summary>The kind of opponent for a player who finds nobody; developers can change it.</summary>
public sealed class NextOpponent : TransientEntity
{
    public SeatKind Kind { get; set; } = SeatKind.Computer;

    /// <summary>Seconds until this opponent comes; null for the usual wait, which depends on who is online.</summary>
    public double? Seconds { get; set; }

    [Command("decides whom players meet who wait alone, and after how many seconds")]
    public static void Opponent(RequestContext context, SeatKind kind, double seconds = 2)
    {
        if (kind == SeatKind.Person) throw new FormatException("Persons come by themselves.");
        NextOpponent next = context.Get<NextOpponent>();
        (next.Kind, next.Seconds) = (kind, seconds);
    }
}
