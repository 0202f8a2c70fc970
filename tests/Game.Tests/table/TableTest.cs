namespace Felthaven.Game.Tests.Table;

/// <summary>A table as a match opens it, without a window.</summary>
public abstract class TableTest : GameTest
{
    protected static GameManager Table => GameManager.Instant!;

    protected static KWGameManager Scene => KWGameManager.Instant!;

    /// <summary>Opens the match scene; both players' clients would get this seed.</summary>
    protected static void Open(GameMode mode, MatchType type = MatchType.OneVSOne, int seed = 12345)
    {
        GameStart.SetUp();
        GlobalGameData.Instant.gameMode = mode;
        GlobalGameData.Instant.matchType = type;
        NetData.Instant.matchInfo.randomSeed = seed;
        Stage.Scenes.Change(nameof(KWSceneManager.SceneType.GameScene));
        Stage.RunFrame(0.02);
    }

    /// <summary>Strikes with the current aim and power, and returns when all balls rest.</summary>
    protected static void Shoot(double speed, bool isBreak = false, double frame = 0.02)
    {
        if (Table.IsCarom) Table.QueueShot3Cushion(speed);
        else Table.QueueShot8Ball(isBreak, speed);
        Finish(frame);
    }

    /// <summary>Lets a queued shot play to its end.</summary>
    protected static void Finish(double frame = 0.02)
    {
        MatchHelper.ChangeMatchState(MatchState.Shot);
        for (double time = 0; time < 60 && MatchHelper.GetMatchState() == MatchState.Shot; time += frame) Stage.RunFrame(frame);
        Assert.True(Table.isShotFinish());
    }

    protected static Vect[] Layout() => [.. Table.GetBallsType().ball.SelectMany(ball => ball.b.Prepend(ball.r))];
}
