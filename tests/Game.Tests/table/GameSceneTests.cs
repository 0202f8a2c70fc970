/*
 * Opens the game scene in different modes and checks what it has built: balls, rooms, opening
 * roll, names and the way of a potted ball. The physics balls come from Table and their scene
 * objects from Scene, and most tests compare the two after running some frames. Carom games have
 * no ball objects for pockets, while pool games have a second set, which stands in for a ball once
 * it drops. Other tests follow a resumed match to its own rules and seed, and measure how much
 * memory aiming and a break allocate.
 */
using Felthaven.Engine.Spheres;

namespace Felthaven.Game.Tests.Table;

public sealed class GameSceneTests : TableTest
{
    [Theory]
    [InlineData(GameMode.Mode8Ball, 16, 16)]
    [InlineData(GameMode.Mode9Ball, 10, 10)]
    [InlineData(GameMode.Mode3Cushion, 3, 0)]
    [InlineData(GameMode.Mode4Ball, 4, 0)]
    public void Every_game_opens_with_its_balls_and_leaves_nothing_behind(GameMode mode, int balls, int sunk)
    {
        // Lobby is the type left over when no match was chosen; the scene must turn it into
        // Exercise.
        Open(mode, MatchType.Lobby);
        Run(0.1);
        Assert.Equal(MatchType.Exercise, GlobalGameData.Instant.matchType);
        Assert.Equal((balls, balls, sunk), (Table.GetBallCount(), Scene.ballsCount, Scene.ballHoleInControllers.Count));
        Assert.All(Scene.ballControllers, ball => Assert.True(ball.Object.Active));
        Assert.All(Scene.ballHoleInControllers, ball => Assert.False(ball.Object.Active));
        // Aiming uses a slightly smaller ball than the one that is drawn.
        Assert.Equal(Table.IsCarom ? 0.588f : 0.56f, Scene.ballRadius, 4);
        SceneObject ball = Scene.ballControllers[1];
        // The physics hold a diameter in metres, so half of it times 20 gives scene units. The
        // drawn size is the sphere's radius times the object's scale, and only their product has
        // to agree.
        Assert.Equal(Table.GetBall(1)!.d / 2 * 20, ball.Get<SphereRenderer>()!.Radius * ball.Scale.X, 4);

        // The rule of a champions' room mustn't remain, or the next practice would mention it.
        NetData.Instant.AssionChampionMatchInfo((int)BS_DATA.EGAME_ROOM_RULE1._3CUSHION_STANDARD_OUTSIDERAIL, 10);
        // Leaving for the lobby has to clear both the rule set above and the static instances,
        // since the next table would otherwise find those of the last one.
        KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.LobbyScene2);
        Run(0.02);
        Assert.False(MatchHelper.isInstantValid() || MatchHelper.is3CushionOutsideRailScore());
        Assert.Equal((null, null, null), (GameManager.Instant, KWGameManager.Instant, KWTableManager.Instant));
    }

    [Theory]
    [InlineData(-1, -1, 0)]
    [InlineData(-1, 0, 1)]
    [InlineData(-1, 1, 2)]
    [InlineData(1, -1, 3)]
    [InlineData(1, 0, 4)]
    [InlineData(1, 1, 5)]
    public void A_potted_ball_sinks_under_the_table_and_parks_in_the_return(int x, int y, int pocket)
    {
        Open(GameMode.Mode9Ball, MatchType.Exercise);
        BallType ball = Table.GetBall(3)!;
        // The signs choose the pocket: x picks the side, y the end, and y = 0 a middle pocket. The
        // ball starts close to it and rolls outwards, for a middle pocket along x alone.
        ball.r = new(x * 0.44, y * 0.86, 0);
        ball.v = new(x * 0.3, y * 0.3, 0);
        MatchHelper.ChangeMatchState(MatchState.Shot);
        SceneObject onTable = Scene.ballControllers[3], sunk = Scene.ballHoleInControllers[3];
        bool sank = false;
        // 500 frames of 0.02 s give the ball 10 s to drop and to reach its resting place.
        for (int i = 0; i < 500; i++)
        {
            Run(0.02);
            // Remembers whether the second object was ever seen below the table's plane while the
            // ball still counted as in play. A check after the loop would miss this, as in_game is
            // false by then.
            sank |= ball.in_game && sunk is { Active: true, Position.Y: < 0 };
            // The two objects show the same ball, so at no frame may both be visible.
            Assert.False(onTable.Active && sunk.Active);
        }

        Assert.True(sank);
        Assert.False(ball.in_game);
        Assert.Equal(pocket, Pockets.OnScreen(ball.in_hole_store));
        Assert.Equal(100, ball.in_outlet_state);
        // The table's y is the scene's z, at 20 units per metre.
        Assert.Equal(ball.r.y, sunk.Position.Z / 20, 4);
    }

    [Theory]
    [InlineData(GameMode.Mode3Cushion, MatchType.OneVSOne, true, MatchState.BallRandomRollWait)]
    [InlineData(GameMode.Mode3Cushion, MatchType.Race, false, MatchState.Init)]
    [InlineData(GameMode.Mode4Ball, MatchType.OneVSOne, false, MatchState.Init)]
    public void Only_3_cushion_between_two_players_begins_with_an_opening_roll(GameMode mode, MatchType type, bool rolls, MatchState state)
    {
        Open(mode, type);
        Run(0.04);
        Assert.Equal(state, MatchHelper.GetMatchState());
        // The red ball lies beside the others before a roll, and otherwise on its spot.
        if (mode == GameMode.Mode3Cushion) Assert.Equal(rolls ? -0.374 : 0.44, Table.GetBall(2)!.r.y, 3);
        if (!rolls) return;
        // Twenty seconds are enough for the roll to end and for the match to go on to StartWait by
        // itself.
        Run(20);
        Assert.Equal(MatchState.StartWait, MatchHelper.GetMatchState());
        // Ball 0 must have left its place at -0.44, which proves that the roll really moved it.
        Assert.NotEqual(-0.44, Table.GetBall(0)!.r.y, 3);
    }

    [Fact]
    public void The_players_names_are_shown_during_the_opening_roll()
    {
        // Practice at 3-cushion has an opening roll too, as the state asserted below shows.
        Open(GameMode.Mode3Cushion, MatchType.Exercise);
        Run(0.1);
        Assert.Equal(MatchState.BallRandomRollWait, MatchHelper.GetMatchState());
        using Hand hand = new();
        hand.Run();
        Assert.All([Say.Player1, Say.Player2], seat => Assert.True(hand.Sees(Texts.Get(seat))));
    }

    [Fact]
    public void A_match_that_goes_on_opens_its_own_rooms_table()
    {
        GameStart.SetUp();
        Document.Instant.Table.Put(new BS_GAMETABLE
        {
            index = 4101,
            game_RoomType = BS_DATA.EGAME_ROOM_TYPE._9BALL_1V1,
            game_RoomRule1 = BS_DATA.EGAME_ROOM_RULE1._9BALL_STANDARD,
            game_RoomTable = "3table_5",
        });
        // The stage index has to equal the index of the record above, from which the mode and the
        // table's name are taken.
        NetData.Instant.matchRejoin = new MatchRejoinInfo { stageIndex = 4101, randomSeed = 12345 };
        // Mode and seed are wrong on purpose. Nine-ball with 10 balls and the layout of seed 12345
        // can only come from the rejoin data.
        Open(GameMode.Mode8Ball, seed: 1);
        Assert.Equal((GameMode.Mode9Ball, 10), (GlobalGameData.Instant.gameMode, Table.GetBallCount()));
        Assert.Equal("3table_5", KWGameManager.GetTableName());
        // All balls lie exactly where the server and the opponent have them.
        TableWorld theirs = new();
        // A second world, racked without any scene from the same seed, stands for the opponent's
        // table. Positions are compared exactly, without a tolerance.
        theirs.Enter(PhysicGameType.GAME_9BALL, 12345, randomRoll: false);
        theirs.RackByHand(12345);
        Assert.Equal(theirs.GetBallsType().ball.Select(static ball => ball.r), Table.GetBallsType().ball.Select(static ball => ball.r));
    }

    [Fact]
    public void Neither_aiming_nor_a_break_makes_garbage_worth_mentioning()
    {
        Open(GameMode.Mode8Ball, MatchType.Exercise);
        using Hand hand = new();
        // Two seconds pass before measuring, so that what is allocated only once at the start
        // isn't counted.
        hand.Run(2);
        // A little garbage is allowed, since the clock of the turn writes a new number.
        Assert.InRange(Allocations.Of(() => hand.Run(1)), 0, 3000);
        Table.SetCuePower(1);
        Table.QueueShot8Ball(true, 13);
        MatchHelper.ChangeMatchState(MatchState.Shot);
        hand.Run(1);
        // The break has already run for a second, so this measures a later second of the shot,
        // with a higher limit than for aiming.
        Assert.InRange(Allocations.Of(() => hand.Run(1)), 0, 10_000);
    }
}
