namespace Felthaven.Server.Rooms;

/// <summary>All players who wait for an opponent, the one who has waited longest first.</summary>
public sealed class WaitingQueue : TransientEntity
{
    public List<Waiting> All { get; set; } = [];

    public Waiting Enter(long player, int room)
    {
        Leave(player);
        Waiting last = new(player, room, Context.NewSerial());
        All.Add(last);
        return last;
    }

    public void Leave(long player) => All.RemoveAll(one => one.Player == player);

    public List<Waiting> In(int room) => All.FindAll(one => one.Room == room);

    public Waiting? FindOther(Waiting one) => All.Find(other => other.Room == one.Room && other.Player != one.Player);
}

/// <param name="Player">Serial of the account.</param>
/// <param name="Room">Where the player wants to play.</param>
/// <param name="Ticket">A new number each time the player joins the queue.</param>
public sealed record Waiting(long Player, int Room, long Ticket);
