/*
 * Plays shots in a simulated match, then watches their records as replays, which must end with the
 * same ball positions and look the same to different viewers. The first test keeps a series of
 * shots, restarts, and reads the stored records back in the same order. The other two take a shot
 * straight from the running match, change its match data and watch it after a restart. Until
 * drives the stage to a wanted state, Layout captures the balls and Watch notes the visible
 * widgets. After Restart, GameStart.SetUp has to come before a replay is watched.
 */
using System.Globalization;
using Felthaven.Engine.Services.Storage;

namespace Felthaven.Game.Tests.Shots;

/// <summary>A stored shot ends as it did when it was played. <c>bench/replays</c> tests a thousand of them.</summary>
public sealed class ReplayTests : GameTest
{
    const double LongestShot = 120;

    /// <summary>
    /// The number is divided among the four places of the first test in whole shots: the default 12
    /// gives 3 for each place, and 14 would give 3 as well.
    /// </summary>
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
            // Kept while the shot still runs. The new record gets index ends.Count, because the
            // earlier records pair one to one with the entries of ends; the removal below relies
            // on that too.
            ShotRecordManager.Instant.Keep(ShotRecordManager.Instant.keepShot, isCurrShotRecord: true);
            RunningMatch match = RunningMatch.Current!;
            Until(static () => MatchHelper.GetMatchState() != MatchState.Shot);
            // This place opens the next frame by itself, sometimes while the last shot still runs: then there is no end to compare.
            if (match == RunningMatch.Current) ends.Add(Layout());
            else ShotRecordManager.Instant.RemoveShotRecord(ends.Count);
        }

        Restart();
        GameStart.SetUp();
        // A finished replay goes on to the lobby, so that scene has to exist; an empty object is
        // enough.
        Stage.Scenes.Add(nameof(KWSceneManager.SceneType.LobbyScene2), static () => new SceneObject());
        Assert.Equal(ends.Count, ShotRecordManager.Instant.ShotRecordCurrentCount);
        for (int i = 0; i < ends.Count; i++)
        {
            VideoReplay.Watch(KeepShot.Read(ShotRecordManager.Instant.GetShotRecordRootNode(i))!);
            Run(0.1);
            // In this state the end of the shot can be compared before the replay leaves for the
            // lobby.
            Until(static () => MatchHelper.GetVideoReplay()!.State == VideoReplay.ReplayState.FinishWait);
            // There is no tolerance here, so a coordinate that differs in its last bit fails the
            // test.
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
        // The shot comes from a computer match and is then relabelled, so the replay meets a rule
        // whose cards or calls are not in the record.
        KeepShot shot = ShotRecordManager.Instant.keepShot;
        (shot.matchType, shot.roomRule) = (MatchType.OneVSOne, rule);
        Restart();
        GameStart.SetUp();
        VideoReplay.Watch(shot);
        Run(0.1);
        Assert.All(Enumerable.Range(1, 15), static ball => Assert.True(MatchHelper.MayHitFirst(ball)));
        Assert.False(MatchHelper.IsCallDue());
    }

    [Theory]
    [InlineData("computer-8ball", MatchType.Exercise)]
    [InlineData("computer-3cushion", MatchType.OneVSOne)]
    public void A_replay_looks_the_same_whoever_watches(string place, MatchType type)
    {
        Stage.Random = new(11);
        OpenPlace(place);
        Until(static () => MatchHelper.GetMatchState() == MatchState.Shot && !MatchHelper.isBreakCueBall());
        KeepShot shot = ShotRecordManager.Instant.keepShot;
        (shot.matchType, shot.matchEntryFee) = (type, 1000);
        // The skills are put down to the shooter, with a 0 between two characters, so the replay
        // has skills to show whatever team the viewer owns.
        shot.currShot!.shotAfterEvent.skillEvent = new(shot.currShot.matchData.currTurnSerialID, 3, [3102, 0, 3105], [1, 1, 1], [5, 1, 3]);
        Assert.Equal(Watch(shot, player: 7, cue: 1101), Watch(shot, player: 8, cue: 1502, 3100, 3101, 3102));
    }

    /// <summary>Returns what stands on the screen during a replay, noted twice a second.</summary>
    /// <param name="player">Serial number of the player who watches.</param>
    /// <param name="cue">That player's cue.</param>
    /// <param name="team">That player's characters.</param>
    List<string> Watch(KeepShot shot, long player, int cue, params List<long> team)
    {
        Restart();
        GameStart.SetUp();
        Document.Instant.Table.LoadBuiltIn(UserFolders.Shipped);
        TableUtil.SortData();
        NetData.Instant.AccountProfile.account.serialID = player;
        CueModel.MyCue.ThisCueData = CueModel.CreateShopCueData(cue, 5);
        NetworkEvent server = NetworkSession.Instant.NetworkEvent;
        List<int> each = [.. team.Select(static _ => 1)];
        server.Call_rs_char_load(
            new rs_char_load { charSerial = team, charIndex = [.. team.Select(static one => (int)one)], charLevel = each, pieceCount = each });
        server.Call_rs_equip_info(new rs_equip_info { charSerial = team });
        Stage.Scenes.Add(nameof(KWSceneManager.SceneType.LobbyScene2), static () => new SceneObject());
        // Seeded again just before the replay, so random numbers drawn while loading this viewer's
        // data can't make two runs differ.
        Stage.Random = new(5);
        VideoReplay.Watch(shot);
        Run(0.1);
        List<string> screens = [];
        // Ends when the replay is gone, or after 240 rounds of half a second.
        for (double time = 0; time < LongestShot && MatchHelper.GetVideoReplay() != null; time += 0.5)
        {
            Run(0.5);
            // A cast to another kind of widget gives null, which adds nothing to the text, so one
            // format serves labels, sprites and portraits.
            screens.AddRange(Stage.FindAll<Widget>().Where(static one => one.ActiveAndEnabled).Select(static one =>
                $"{one.Object} {one.Object.ScenePosition} {(one as Label)?.Text}{(one as Sprite)?.Picture}{(one as Portrait)?.Face}"));
        }

        return screens;
    }

    /// <summary>Where each ball lies and how it is turned; null for balls in pockets.</summary>
    static Vect?[] Layout() =>
    [
        .. GameManager.Instant!.GetBallsType().ball
            .SelectMany(static ball => ball.b.Prepend(ball.r).Select(part => ball.in_game ? part : (Vect?)null)),
    ];

    /// <summary>
    /// Steps the stage by 0.02 seconds until the condition holds, for about 6000 frames at most.
    /// The condition is tested before the first frame, so a state already reached costs no time. If
    /// time runs out, the assertion fails.
    /// </summary>
    static void Until(Func<bool> isSo)
    {
        for (double time = 0; time < LongestShot && !isSo(); time += 0.02) Stage.RunFrame(0.02);
        Assert.True(isSo());
    }
}
