/*
 * Builds places that list stored shots or play one back. Open and Return go through Arrival: both
 * set the menu's category in GlobalGameData and leave the lobby, Open for the menu itself and
 * Return for its ComeBack, after a callback has prepared a watched shot. Replays need no server:
 * Watch furnishes the lobby and gives a KeepShot to VideoReplay. Play makes such shots by planning
 * one on a fresh TableWorld, and KeepSome stores some of them for the menu of saved shots.
 */
using Felthaven.Core.Strategy;
using Felthaven.Engine.Services.Storage;

namespace Felthaven.Game.Places;

/// <summary>Stored shots: the list of them, and the newest one at a table.</summary>
static class ShotPlaces
{
    /// <summary>
    /// Both go to the planner, and Speed goes into the recorded shot as well, so the replay runs at
    /// the speed that the plan was made for.
    /// </summary>
    const double Speed = 8.5, Spin = 0.03;

    [Place("shots", "the shots that other players share", HasServer = true)]
    public static SceneObject Shared() => Open(1);

    [Place("best-shots", "the best shared shots of the last round, and the player's reward for sharing", HasServer = true)]
    public static SceneObject Best() => Open(0, "shotpoints all 12");

    [Place("my-shots", "the player's saved shots", HasServer = true)]
    public static SceneObject MyShots() => Open(2);

    [Place("share", "sharing a saved shot", HasServer = true)]
    public static SceneObject Share() => Return(2, static () =>
    {
        // Has to come first: the next line takes record 0 and relies on its being there.
        KeepSome();
        SharedShots.Instant.glbalSelectMyShotMetaData.Choose(ShotRecordManager.Instant.GetShotRecordRootNode(0)!, isShared: false);
    });

    [Place("shot-liked", "liking another player's shot after watching it", HasServer = true)]
    public static SceneObject Like() =>
        Return(1, static () => SharedShots.Instant.Watched = new(1, 1, "CopperHeron", "", 0, 103, 12, "", 0, 5, 86, 60, 0, false));

    /// <summary>
    /// Falls back to an 8-ball break when NewestSaved returns null, so the place also works before
    /// anything has been saved.
    /// </summary>
    [Place("replay", "a replay of the shot that was saved last, or of a break if there is none")]
    public static SceneObject Replay() => Watch(NewestSaved() ?? Play(GameMode.Mode8Ball));

    [Place("replay-9ball", "a replay of a 9-ball break")]
    public static SceneObject NineBall() => Watch(Play(GameMode.Mode9Ball));

    [Place("replay-3cushion", "a replay of a 3-cushion shot that wins the pot")]
    public static SceneObject ThreeCushion()
    {
        const int Pot = 200, Gain = 300;
        KeepShot kept = Play(GameMode.Mode3Cushion);
        // Play always sets currShot. It is an object inside kept, so the changes made through this
        // variable reach the replay, as long as they come before Watch.
        LiveShotData shot = kept.currShot!;
        (long shooter, kept.roomRule) = (shot.matchData.currTurnSerialID, BS_DATA.EGAME_ROOM_RULE1._3CUSHION_BETTING);
        // Play makes an ordinary shot without stakes. The pot, the coins, the betting rule and the
        // two events together turn it into one that scores a point and wins money for the player
        // whose turn it is.
        shot.matchData.cushion3TableMoney = Pot;
        foreach (Player player in shot.players) player.havingCoin = 5000;
        (shot.shotAfterEvent.scoreEvent, shot.shotAfterEvent.moneyEvent) = (new(shooter, 1), new(shooter, 1, 0, Gain, -Gain, Gain));
        return Watch(kept);
    }

    [Place("replay-4ball", "a replay of a 4-ball shot")]
    public static SceneObject FourBall() => Watch(Play(GameMode.Mode4Ball));

    /// <param name="category">Tab of the menu.</param>
    /// <param name="commands">For the server.</param>
    static SceneObject Open(byte category, params string[] commands) => Arrival.Begin(new Arrival
    {
        Nickname = "Mika",
        Commands = ["fill all", .. commands],
        Then = () =>
        {
            // Category 2 lists the player's own shots, which would be empty for a new player; the
            // other categories are filled by the server.
            if (category == 2) KeepSome();
            // Set before the menu is asked for, so that it opens on the right tab.
            GlobalGameData.Instant.videoPlayMenuMode = category;
            MainLobbyController.LeaveFor(ReferenceManager.ShowGlobalShareShotVideoMenu);
        },
    });

    /// <summary>Opens the menu of shared shots as if the player had just watched one.</summary>
    static SceneObject Return(byte category, Action watch) => Arrival.Begin(new Arrival
    {
        Nickname = "Mika",
        Commands = ["fill all"],
        Then = () =>
        {
            // Runs before ComeBack, because it leaves behind the shot that the menu is to return
            // from.
            watch();
            GlobalGameData.Instant.videoPlayMenuMode = category;
            MainLobbyController.LeaveFor(GlobalShareVideoMenuController.ComeBack);
        },
    });

    /// <summary>
    /// Stores two records for each of four games, eight in all for one call. A second call adds to
    /// what is there, as nothing is cleared first.
    /// </summary>
    internal static void KeepSome()
    {
        foreach (GameMode game in (ReadOnlySpan<GameMode>)
        [
            GameMode.Mode8Ball, GameMode.Mode3Cushion, GameMode.Mode9Ball, GameMode.Mode4Ball,
        ])
        {
            // One planned shot serves both records of a game, so the pair shows the same play.
            KeepShot shot = Play(game);
            for (int i = 0; i < 2; i++) ShotRecordManager.Instant.Keep(shot, isCurrShotRecord: true);
        }
    }

    /// <summary>
    /// Records count from 0, so with eight of them the newest is number 7. With none the index is
    /// -1, and Replay counts on getting null for that.
    /// </summary>
    static KeepShot? NewestSaved() =>
        KeepShot.Read(ShotRecordManager.Instant.GetShotRecordRootNode(ShotRecordManager.Instant.ShotRecordCurrentCount - 1));

    static SceneObject Watch(KeepShot shot)
    {
        // The replay starts from a furnished lobby, so this has to precede it. The object returned
        // below is only a named, empty one, as VideoReplay brings up what is to be seen.
        LobbyPlaces.Furnish();
        VideoReplay.Watch(shot);
        return new SceneObject("On the way");
    }

    /// <summary>Makes a shot as a good player would.</summary>
    static KeepShot Play(GameMode game)
    {
        const long Mika = 1, Otto = 2;
        // The built-in table data must be loaded and sorted before a room is looked up in it
        // further down.
        Document.Instant.Table.LoadBuiltIn(UserFolders.Shipped);
        TableUtil.SortData();
        Discipline played = Discipline.Of(game);
        // Needs a discipline that has a table kind. The four games passed in this class are
        // 8-ball, 9-ball, 3-cushion and 4-ball.
        PhysicGameType kind = played.Table!.Value;
        TableWorld table = new() { MasseSpinWeight = PAM.Instant.MasseSpinWeight };
        // The fixed seed here and the new Random(1) for the planner make the shot come out the
        // same each time.
        table.Enter(kind, randomSeed: 3, randomRoll: false);
        // Pool disciplines get a planned break, judged by their own judge. Others get a carom
        // shot, judged by the 4-ball rules for that table and by the 3-cushion rules otherwise.
        PlannedShot shot = (played is Pool pool
            ? PlanBreak(table, pool.Judge)
            : new CaromPlayer(kind, new Random(1), Handicap.GoodAmateur).Plan(
                table.GetBallsType(),
                kind == PhysicGameType.GAME_4BALL ? FourBallJudge.Standard : ThreeCushionJudge.Standard,
                0, Speed, Spin)).Shot;
        // Angle and spin go onto the table before LiveShotData.Now and PlayedShot.On read it;
        // later they would be missing from the record.
        table.CueAngle(shot.Angle);
        table.SetSpinStrength(shot.SpinX, shot.SpinY);
        Player[] players =
        [
            new() { serialID = Mika, nickName = "Mika", grade = 103, lv = 24, arrayIndex = 0, tableCharPortrait = 3102 },
            new()
            {
                serialID = Otto,
                nickName = "Otto K.",
                grade = 104,
                lv = 31,
                arrayIndex = 1,
                cushionBall = Ball3CushionType.BallYellow,
            },
        ];
        // Has to agree with currTurnSerialID below: the first player, Mika, is both the owner of
        // the record and the one who shoots.
        players[0].SetPlayTurn(PlayTurn.TurnOn);
        // Both break flags follow the discipline: true for 8-ball and 9-ball, where the shot is a
        // break, and false for the carom games.
        KeepMatchData match = new()
        {
            mySerialID = Mika,
            currTurnSerialID = Mika,
            breakingStep = played.IsPool,
            breakCueBall = played.IsPool,
        };
        // Takes the first room of this game in table order; First throws if the data has none. The
        // room gives the match its time, and the record its index and rule.
        BS_GAMETABLE room = TableUtil.All<BS_GAMETABLE>().First(room => room.Game == game);
        match.totMatchTime = room.game_Time;
        KeepShot kept = new()
        {
            gameMode = game,
            matchType = MatchType.OneVSOne,
            roomIndex = room.index,
            roomRule = room.game_RoomRule1,
            goalScore = 10,
            ownerNickName = "Mika",
            player1 = RecordedCue.Of(CueModel.MyCue, players[0]),
            player2 = RecordedCue.Of(CueModel.MyCue, players[1]),
            currShot = LiveShotData.Now(table, match, players),
        };
        // Filled in last, since it takes the table as aimed above and the power from the plan.
        kept.currShot.shotData = PlayedShot.On(table, shot.Power, Speed, default);
        return kept;
    }

    static PoolPlan PlanBreak(TableWorld table, PoolJudge judge) =>
        new PoolPlayer(judge.Table, new Random(1), Handicap.GoodAmateur).Plan(table.GetBallsType(), judge, judge.Begin(0), Speed, Spin);
}
