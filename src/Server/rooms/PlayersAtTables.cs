using Felthaven.Server.Matches;

namespace Felthaven.Server.Rooms;

/// <summary>
/// How many players are at the tables of each room, bots included. Counted when a match begins or ends, since the list of rooms can't go
/// through all matches each time.
/// </summary>
public sealed class PlayersAtTables : TransientEntity
{
    public Dictionary<int, int> ByRoom { get; set; } = [];

    public int In(int room) => ByRoom.GetValueOrDefault(room);

    public void Add(Match match) => Add(match.Room, PlayersOf(match));

    public void Remove(Match match) => Add(match.Room, -PlayersOf(match));

    /// <summary>Also called for the bots of a race, who have no tables.</summary>
    public void Add(int room, int players) => ByRoom[room] = In(room) + players;

    static int PlayersOf(Match match) => match.Seats.Count(static seat => seat.Kind != SeatKind.Elsewhere);
}
