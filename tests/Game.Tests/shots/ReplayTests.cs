using System.Globalization;

namespace Felthaven.Game.Tests.Shots;

/// <summary>A stored shot ends as it did when it was played. <c>bench/replays</c> tests a thousand of them.</summary>
public sealed class ReplayTests : GameTest
{
    const double LongestShot = 120;

    static readonly int shots = int.Parse(Environment.GetEnvironmentVariable("SHOTS") ?? "12", CultureInfo.InvariantCulture) / 4;

    [Theory]
    [InlineData("computer-8ball")]
    [InlineData("computer-9ball")]
    [InlineData("computer-3cushion")]
    [InlineData("computer-4ball")]
    public void Shots_are_played_again_to_the_last_bit(string place)
    {
        Stage.Random = new(11);
        OpenPlace(place);
        Run(0.1);
        List<Vect?[]> ends = [];
        while (ends.Count < shots)
        {
            Until(static () => MatchHelper.GetMatchState() == MatchState.Shot);
            ShotRecordManager.Instant.Keep(ShotRecordManager.Instant.keepShot, isCurrShotRecord: true);
            RunningMatch match = RunningMatch.Current!;
            Until(static () => MatchHelper.GetMatchState() != MatchState.Shot);
            // This place opens the next frame by itself, sometimes while the last shot still runs: then there is no end to compare.
            if (match == RunningMatch.Current) ends.Add(Layout());
            else ShotRecordManager.Instant.RemoveShotRecord(ends.Count);
        }

        Restart();
        GameStart.SetUp();
        Stage.Scenes.Add(nameof(KWSceneManager.SceneType.LobbyScene2), static () => new SceneObject());
        Assert.Equal(ends.Count, ShotRecordManager.Instant.ShotRecordCurrentCount);
        for (int i = 0; i < ends.Count; i++)
        {
            VideoReplay.Watch(KeepShot.Read(ShotRecordManager.Instant.GetShotRecordRootNode(i))!);
            Run(0.1);
            Until(static () => MatchHelper.GetVideoReplay()!.State == VideoReplay.ReplayState.FinishWait);
            Assert.Equal(ends[i], Layout());
            Until(static () => KWSceneManager.Instant.isEqualCurrent(KWSceneManager.SceneType.LobbyScene2));
            Run(0.04);
        }
    }

    /// <summary>Stored shots hold neither the players' cards nor the called pocket.</summary>
    [Theory]
    [InlineData(BS_DATA.EGAME_ROOM_RULE1._8BALL_CARD)]
    [InlineData(BS_DATA.EGAME_ROOM_RULE1._8BALL_ALLCALL)]
    public void The_replay_of_a_shot_played_by_cards_or_calls_forbids_no_ball_and_no_pocket(BS_DATA.EGAME_ROOM_RULE1 rule)
    {
        OpenPlace("computer-8ball");
        Until(static () => MatchHelper.GetMatchState() == MatchState.Shot && !MatchHelper.isBreakCueBall());
        KeepShot shot = ShotRecordManager.Instant.keepShot;
        (shot.matchType, shot.roomRule) = (MatchType.OneVSOne, rule);
        Restart();
        GameStart.SetUp();
        VideoReplay.Watch(shot);
        Run(0.1);
        Assert.All(Enumerable.Range(1, 15), static ball => Assert.True(MatchHelper.MayHitFirst(ball)));
        Assert.False(MatchHelper.IsCallDue());
    }

    /// <summary>Where each ball lies and how it is turned; null for balls in pockets.</summary>
    static Vect?[] Layout() =>
    [
        .. GameManager.Instant!.GetBallsType().ball
            .SelectMany(static ball => ball.b.Prepend(ball.r).Select(part => ball.in_game ? part : (Vect?)null)),
    ];

    static void Until(Func<bool> isSo)
    {
        for (double time = 0; time < LongestShot && !isSo(); time += 0.02) Stage.RunFrame(0.02);
        Assert.True(isSo());
    }
}
