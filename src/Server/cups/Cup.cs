using Felthaven.Core.Data.Records;
using Felthaven.Core.Rules;
using Felthaven.Server.Matches;
using Felthaven.Server.World;

namespace Felthaven.Server.Cups;

/// <summary>
/// Eight players compete for one prize, and the loser of each match is out. Persons play a <see cref="Match"/>; between two made-up players
/// chance decides.
/// </summary>
[StorageName("Cup")]
public sealed class Cup : Entity
{
    public const int Size = 8;

    /// <summary>0 once the cup is over.</summary>
    public int Room { get; set; }

    /// <summary>All eight players, as everybody is shown them. Kept here, since an account may be deleted before the cup is over.</summary>
    public rs_group_match_user_info Group { get; set; } = new();

    /// <summary>In the order of a <see cref="Bracket"/>.</summary>
    public Pairing[] Pairings { get; set; } = [];

    /// <summary>
    /// Players who aren't at the screen where their next round is called, and since when. The time begins anew once their opponent is
    /// known.
    /// </summary>
    public Dictionary<long, DateTime> Away { get; set; } = [];

    /// <summary>How long each player has kept the next opponent waiting, without the current absence.</summary>
    public Dictionary<long, TimeSpan> Delays { get; set; } = [];

    /// <summary>
    /// The <see cref="GameServer.InstanceId"/> with which the cup was last played. If the server has another one now, it has failed since.
    /// </summary>
    public Guid Run { get; set; }

    internal BS_GAMETABLE Table => Context.Row<BS_GAMETABLE>(Room);

    internal DateTime Now => Context.Server.MonotonicNow;

    /// <summary>Persons who can still win the cup.</summary>
    internal Player[] People => [.. Group.userSerial.Where(Holds).Select(Context.PlayerOf)];

    internal bool Holds(long player) => IsPerson(player) && Context.PlayerOf(player).Get<MatchStatus>().Cup == Number;

    internal bool HasLost(long player) => IsPerson(player) && !Holds(player);

    /// <summary>
    /// Whether a player who isn't in a match has paid the fee: it is for all three rounds, and due when the first one begins.
    /// </summary>
    internal bool HasPaid(long player) => Pairings.Skip(Bracket.Semifinals).Any(pairing => pairing.Players.Contains(player));

    /// <summary>Whether the player's next opponent is known. Before that, nobody waits for the player.</summary>
    internal bool HasOpponent(long player) => Pairings.Any(pairing => pairing.IsOpen && pairing.Players.Contains(player));

    /// <summary>Counts time for which a player keeps the next opponent waiting. After a failure of the server nobody is to blame.</summary>
    internal void Delay(long player, TimeSpan time)
    {
        if (Run == Context.Server.InstanceId) Delays[player] = Delays.GetValueOrDefault(player) + time;
    }

    internal int SlotOf(Match match) => Array.FindIndex(Pairings, pairing => pairing.Table == match.Number);

    internal void Send(Response message)
    {
        foreach (Player player in People) player.Send(message);
    }

    /// <summary>The whole bracket, as far as it is decided.</summary>
    internal rs_tournament_match_info Standing() => new()
    {
        matchState = [.. Pairings.Select(static pairing => pairing.State)],
        userSerial1 = [.. Pairings.Select(static pairing => pairing.Players[0])],
        userSerial2 = [.. Pairings.Select(static pairing => pairing.Players[1])],
    };

    static bool IsPerson(long player) => player != 0 && Bot.Find(player) == null;
}
