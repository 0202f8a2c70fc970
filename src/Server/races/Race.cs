using Felthaven.Core.Data.Records;
using Felthaven.Core.Rules;
using Felthaven.Server.Matches;

namespace Felthaven.Server.Races;

/// <summary>
/// Several players who want to be the first with so many points. Each plays alone, at a table of his own, which is a <see cref="Match"/>
/// with nobody opposite; here is what they share.
/// </summary>
[KeptAs("Race")]
public sealed class Race : Kept
{
    public int Room { get; set; }

    /// <summary>The best one first; of two with as many points the one who was there before.</summary>
    public List<Racer> Racers { get; set; } = [];

    /// <summary>Null until all have their tables.</summary>
    public DateTime? Ends { get; set; }

    /// <summary>When a server last looked after it. Until another one does, its time stands still.</summary>
    public DateTime? Seen { get; set; }

    /// <summary>What those have staked who have gone since.</summary>
    public long Forfeited { get; set; }

    /// <summary>The server's run that lets its time pass.</summary>
    public Guid Run { get; set; }

    internal BS_GAMETABLE Table => Work.Row<BS_GAMETABLE>(Room);

    internal Match[] Tables => [.. Racers.Where(racer => racer.Table != 0).Select(racer => Work.Get<Match>(racer.Table))];

    internal DateTime Now => Work.Server.Steady;

    internal TimeSpan TimeLeft => Ends - Now is { } left && left > TimeSpan.Zero ? left : TimeSpan.Zero;

    internal Racer? Find(long player) => Racers.Find(racer => racer.Player == player);

    internal void Tell(Response message)
    {
        foreach (Match table in Tables) table.Tell(message);
    }

    /// <summary>All hear it, as their games expect it from an opponent.</summary>
    internal void Score(long player, int score)
    {
        if (Find(player) is not { } racer) return;
        racer.Score = score;
        // Of equals nobody overtakes the other, here and in all games.
        Racers = [.. Racers.OrderByDescending(static one => one.Score)];
        Response told = ScoreOf(racer);
        foreach (Match table in Tables.Where(table => table.Number != racer.Table)) table.Tell(told);
    }

    internal Response ScoreOf(Racer racer) => PoolJudge.For(Table.game_RoomRule1) != null
        ? new rs_pvp_shot_precheck { userSerial = racer.Player, score = racer.Score }
        : new rs_pvp_match_score { userSerial = racer.Player, score = racer.Score };
}
