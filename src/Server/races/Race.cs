using Felthaven.Core.Data.Records;
using Felthaven.Core.Rules;
using Felthaven.Server.Matches;

namespace Felthaven.Server.Races;

/// <summary>
/// Several players who want to be the first to reach a score. Each plays alone at a table, which is a <see cref="Match"/> without an
/// opponent; the race holds what these tables share.
/// </summary>
[StorageName("Race")]
public sealed class Race : Entity
{
    public int Room { get; set; }

    /// <summary>The room whose place the race takes. Clubs fight for it all the same.</summary>
    public int Replaces { get; set; }

    /// <summary>The leader first; of players with equal scores, the one who reached the score first.</summary>
    public List<Racer> Racers { get; set; } = [];

    /// <summary>Null until all racers are at their tables.</summary>
    public DateTime? Ends { get; set; }

    /// <summary>When a server last looked after the race. While none runs or nothing can be stored, the race's time stands still.</summary>
    public DateTime? Seen { get; set; }

    /// <summary>Stakes of racers who have left since the start.</summary>
    public long Forfeited { get; set; }

    /// <summary>The run of the server in which the race's next steps were scheduled. After a restart they are gone.</summary>
    public Guid Run { get; set; }

    internal BS_GAMETABLE Table => Context.Row<BS_GAMETABLE>(Room);

    internal Match[] Tables => [.. Racers.Where(racer => racer.Table != 0).Select(racer => Context.Get<Match>(racer.Table))];

    internal int Bots => Racers.Count(static racer => racer.Table == 0);

    internal DateTime Now => Context.Server.MonotonicNow;

    internal TimeSpan TimeLeft => Ends - Now is { } left && left > TimeSpan.Zero ? left : TimeSpan.Zero;

    /// <summary>Gives the racers back the time since <see cref="Seen"/>, in which nobody could score.</summary>
    internal void LeaveOutPause() => Ends += Now - (Seen ?? Now);

    internal Racer? Find(long player) => Racers.Find(racer => racer.Player == player);

    internal void Send(Response message)
    {
        foreach (Match table in Tables) table.Send(message);
    }

    /// <summary>Sets a racer's score, and tells the other tables.</summary>
    internal void Score(long player, int score)
    {
        if (Find(player) is not { } racer) return;
        racer.Score = score;
        // The sort is stable: a racer who draws level overtakes nobody, here and in all clients.
        Racers = [.. Racers.OrderByDescending(static one => one.Score)];
        Response told = ScoreOf(racer);
        foreach (Match table in Tables.Where(table => table.Number != racer.Table)) table.Send(told);
    }

    internal Response ScoreOf(Racer racer) => PoolJudge.For(Table.game_RoomRule1) != null
        ? new rs_pvp_shot_precheck { userSerial = racer.Player, score = racer.Score }
        : new rs_pvp_match_score { userSerial = racer.Player, score = racer.Score };
}
