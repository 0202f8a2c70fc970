using System.Collections.Concurrent;

namespace Felthaven.Server.Lines;

/// <summary>All who are connected.</summary>
sealed class Visitors(GameServer server)
{
    // A game that has ended takes its line with it. One that only says nothing may stand on a machine that is busy, and come back.
    const int LongestSilence = 60;
    const int LongestAbsence = 30 * 60;

    /// <summary>What somebody sends in a second could be heard for an hour, and so long he would seem to be here.</summary>
    const int LongestFlood = 10;

    readonly ConcurrentDictionary<Visitor, bool> all = [];
    readonly Latest<Visitor> latest = new(static first =>
    {
        if (first.Account == 0) first.Connection.Disconnect();
    });
    readonly Dictionary<long, Visitor> players = [];
    long lastSeen = server.Clock.GetTimestamp();
    volatile bool isRelieved;

    public ICollection<Visitor> All => all.Keys;

    /// <summary>How long nobody has been here.</summary>
    public TimeSpan Loneliness => !all.IsEmpty ? TimeSpan.Zero : isRelieved ? TimeSpan.MaxValue : server.Clock.GetElapsedTime(lastSeen);

    /// <summary>Serials of those who have signed in.</summary>
    public ICollection<long> Players => players.Keys;

    public Visitor? Of(long player) => players.GetValueOrDefault(player);

    /// <summary>
    /// Somebody is at the door. A game looks whether there is a server before it comes in, and must not find it gone a moment later. May be
    /// called on any thread.
    /// </summary>
    public void Knock() => lastSeen = server.Clock.GetTimestamp();

    /// <summary>
    /// Another build wants to serve here. False while somebody plays; else nobody need be waited for any more. May be called on any thread.
    /// </summary>
    public bool MakeWay() => isRelieved |= all.IsEmpty;

    /// <summary>May be called on any thread.</summary>
    public void Enter(Visitor visitor)
    {
        all[visitor] = true;
        latest.Add(visitor, visitor.Address);
    }

    public void SignIn(Visitor visitor, long player)
    {
        SignOut(visitor);
        visitor.Account = player;
        players[player] = visitor;
    }

    public void SignOut(Visitor visitor)
    {
        if (Of(visitor.Account) == visitor) players.Remove(visitor.Account);
        visitor.Account = 0;
    }

    public void Leave(Visitor visitor)
    {
        SignOut(visitor);
        all.TryRemove(visitor, out _);
        latest.Remove(visitor, visitor.Address);
        lastSeen = server.Clock.GetTimestamp();
    }

    /// <summary>
    /// Called each second. A game speaks every few seconds; one that doesn't is gone, even if its line still stands. Rounds are counted, not
    /// time, so that nobody gets lost when a test lets a week pass at once.
    /// </summary>
    public void LookAround()
    {
        foreach (Visitor visitor in all.Keys)
        {
            visitor.FullRounds = visitor.Asked == server.MostOfOneLine ? visitor.FullRounds + 1 : 0;
            visitor.Asked = 0;
            if (++visitor.SilentRounds > (visitor.IsAway ? LongestAbsence : LongestSilence) || visitor.FullRounds > LongestFlood) visitor.Connection.Disconnect();
        }
    }
}
