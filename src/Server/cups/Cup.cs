using Felthaven.Core.Data.Records;
using Felthaven.Core.Rules;
using Felthaven.Server.Matches;
using Felthaven.Server.World;

namespace Felthaven.Server.Cups;

/// <summary>
/// Eight play for one prize, and whoever loses is out. A round in which a person plays is a <see cref="Match"/>; made-up players among themselves
/// need only time.
/// </summary>
[KeptAs("Cup"), KeptOnce("MissedCalls")]
public sealed class Cup : Kept
{
    public const int Size = 8;

    /// <summary>0 once it is over.</summary>
    public int Room { get; set; }

    /// <summary>All eight, as everybody hears of them. An account may be gone before the cup is.</summary>
    public rs_group_match_user_info Group { get; set; } = new();

    /// <summary>In the order of a <see cref="Bracket"/>.</summary>
    public Pairing[] Pairings { get; set; } = [];

    /// <summary>Who isn't at the screen where the next round is called, and since when. That counts anew once it is known whom he meets.</summary>
    public Dictionary<long, DateTime> Away { get; set; } = [];

    /// <summary>How long each player has kept the next opponent waiting, without the current absence.</summary>
    public Dictionary<long, TimeSpan> Delays { get; set; } = [];

    /// <summary>The server's run that lets its time pass.</summary>
    public Guid Run { get; set; }

    internal BS_GAMETABLE Table => Work.Row<BS_GAMETABLE>(Room);

    internal DateTime Now => Work.Server.Steady;

    /// <summary>Persons who can still win it.</summary>
    internal Player[] People => [.. Group.userSerial.Where(Holds).Select(Work.PlayerOf)];

    internal bool Holds(long player) => IsPerson(player) && Work.PlayerOf(player).Get<MatchStatus>().Cup == Number;

    internal bool HasLost(long player) => IsPerson(player) && !Holds(player);

    /// <summary>Of who sits at no table: he has played the first round, which costs the fee of all three.</summary>
    internal bool HasPaid(long player) => Pairings.Skip(Bracket.Semifinals).Any(pairing => pairing.Players.Contains(player));

    /// <summary>Whom he meets next is known. Before that nobody waits for him.</summary>
    internal bool HasOpponent(long player) => Pairings.Any(pairing => pairing.IsOpen && pairing.Players.Contains(player));

    /// <summary>Counts time for which a player keeps the next opponent waiting. After a failure of the server nobody is to blame.</summary>
    internal void Delay(long player, TimeSpan time)
    {
        if (Run == Work.Server.Run) Delays[player] = Delays.GetValueOrDefault(player) + time;
    }

    internal int SlotOf(Match match) => Array.FindIndex(Pairings, pairing => pairing.Table == match.Number);

    internal void Tell(Response message)
    {
        foreach (Player player in People) player.Tell(message);
    }

    /// <summary>Who plays whom, as far as one knows.</summary>
    internal rs_tournament_match_info Standing() => new()
    {
        matchState = [.. Pairings.Select(static pairing => pairing.State)],
        userSerial1 = [.. Pairings.Select(static pairing => pairing.Players[0])],
        userSerial2 = [.. Pairings.Select(static pairing => pairing.Players[1])],
    };

    static bool IsPerson(long player) => player != 0 && Bot.Find(player) == null;
}
