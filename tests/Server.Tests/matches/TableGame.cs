using Felthaven.Core.Physics;
using Felthaven.Core.Rules;

namespace Felthaven.Server.Tests.Matches;

/// <summary>A client in a match, without a table: it shoots at once, and reports whatever the test wants to have happened.</summary>
public sealed class TableGame(TestGame game)
{
    static readonly List<byte> zero = ShotBytes.Pack(0.0);

    /// <summary>All messages since the test last cleared this list, answers and others.</summary>
    public List<Message> Heard { get; } = [];

    public long Serial => game.Serial;

    public TestGame Game => game;

    /// <summary>Object balls that are still on the table, as far as this client knows.</summary>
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

    /// <summary>Tells the server that the player is ready for the match, and racks the balls.</summary>
    public void GetReady()
    {
        Send(new rq_pvp_ready());
        Balls.Clear();
        Balls.UnionWith(Enumerable.Range(1, 15));
    }

    /// <summary>Reports a shot at pool: the ball that was hit first, and those that dropped, with their pockets.</summary>
    public void Report(int first, params (int Ball, int Pocket)[] potted)
    {
        foreach ((int ball, _) in potted) Balls.Remove(ball);
        PoolReport shot = new(first, BallSet.Range(1, 4), [.. potted.Select(one => new PottedBall(one.Ball, one.Pocket))]);
        (List<byte> places, List<byte> turns) = Layout([0, .. Balls]);
        Send(new rq_pvp_shot_precheck
        {
            contectBall = shot.ContactBits,
            cushionBall = shot.CushionBits,
            ballInfo = shot.PocketBits,
            tableInfo = places,
            ballDirInfo = turns,
        });
        Send(new rq_pvp_shot_result_b
        {
            contectBall = shot.ContactBits,
            cushionBall = shot.CushionBits,
            ballInfo = shot.PocketBits,
            tableInfo = places,
            ballDirInfo = turns,
        });
    }

    /// <summary>Reports a shot at carom.</summary>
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
