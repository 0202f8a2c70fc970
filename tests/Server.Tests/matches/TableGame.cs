using Felthaven.Core.Physics;
using Felthaven.Core.Rules;

namespace Felthaven.Server.Tests.Matches;

/// <summary>A game in a match, without a table: it shoots at once and reports whatever the test wants to have happened.</summary>
public sealed class TableGame(TestGame game)
{
    static readonly List<byte> zero = ShotBytes.Pack(0.0);

    /// <summary>All that it has heard in this match, also while others were asking.</summary>
    public List<Message> Heard { get; } = [];

    public long Serial => game.Serial;

    public TestGame Game => game;

    /// <summary>Object balls that lie there, as this table knows it.</summary>
    public SortedSet<int> Balls { get; } = [];

    public rs_pvp_turn_start Turn => Last<rs_pvp_turn_start>();

    public static rq_pvp_shot_b Shot => new()
    {
        hitPointX = zero,
        hitPointY = zero,
        cueBallPosX = zero,
        cueBallPosY = zero,
        cueDir = ShotBytes.Pack(10.0),
        cuePower = ShotBytes.Pack(0.6),
        shotParam = ShotBytes.Pack(8.0),
        lineParam = ShotBytes.Pack(default(Vect)),
        additionalParam1 = ShotBytes.Pack(0.5),
        additionalParam2 = ShotBytes.Pack(-83.0),
    };

    public T Last<T>() where T : Message
    {
        Listen();
        return Heard.OfType<T>().Last();
    }

    public bool Has<T>() where T : Message => Count<T>() > 0;

    public int Count<T>() where T : Message
    {
        Listen();
        return Heard.OfType<T>().Count();
    }

    public void Listen()
    {
        game.Listen();
        Heard.AddRange(game.Heard);
        game.Heard.Clear();
    }

    public void Send(Request request)
    {
        Listen();
        Heard.AddRange(game.Ask(request));
        game.Heard.Clear();
    }

    /// <summary>From the found opponent to the table.</summary>
    public void GetReady()
    {
        Send(new rq_pvp_ready());
        Balls.Clear();
        Balls.UnionWith(Enumerable.Range(1, 15));
    }

    /// <summary>The balls have come to rest: the first one was hit, these dropped, each into its pocket.</summary>
    public void Report(int first, params (int Ball, int Pocket)[] potted)
    {
        foreach ((int ball, _) in potted) Balls.Remove(ball);
        PoolReport shot = new(first, BallSet.Range(1, 4), [.. potted.Select(one => new PottedBall(one.Ball, one.Pocket))]);
        (List<byte> places, List<byte> turns) = Layout([0, .. Balls]);
        Send(new rq_pvp_shot_precheck { contectBall = shot.ContactBits, cushionBall = shot.CushionBits, ballInfo = shot.PocketBits, tableInfo = places, ballDirInfo = turns });
        Send(new rq_pvp_shot_result_b { contectBall = shot.ContactBits, cushionBall = shot.CushionBits, ballInfo = shot.PocketBits, tableInfo = places, ballDirInfo = turns });
    }

    /// <summary>The same on a carom table.</summary>
    public void Report(Rule3CushionType result)
    {
        (List<byte> places, List<byte> turns) = Layout([0, 1, 2]);
        Send(new rq_pvp_match_score { result = (int)result });
        Send(new rq_pvp_shot_result_b { cushionBall = (int)result, tableInfo = places, ballDirInfo = turns });
    }

    static (List<byte> Places, List<byte> Turns) Layout(int[] balls) => (
        ShotBytes.PackList(balls.Select(ball => new Vect(0.05 * (ball - 8), 0.1, ball)).ToList()),
        ShotBytes.PackList(new Vect[balls.Length * 3].ToList()));
}
