/*
 * Sets up a match scene in OnCreated, runs it in OnFixedStep and lets go of it in OnDestroyed. The
 * game mode picks OpenPoolTable or OpenCaromTable; both work out a seed and end in Open, which
 * makes the engine, the picture, the balls and the rules' entry in that order. Either kind of
 * table fills the same two fields, gameMgr and match, so a step needn't know which game is played.
 * The static members near the end answer from the global settings.
 */
using Felthaven.Game.Game.Look;

namespace Felthaven.Game.Game;

/// <summary>
/// Drives the table's scene. It lays the table out for the game that is set, makes the match and its balls, and is the
/// only one who advances both: first the balls, then the rules.
/// </summary>
public sealed partial class KWGameManager : Component
{
    const int ReplaySeed = 100;

    GameManager? gameMgr;
    /// <summary>
    /// Open sets this together with gameMgr. Both stay null when the game mode is none of the four
    /// that OnCreated knows, hence the null checks in each step.
    /// </summary>
    RunningMatch? match;

    /// <summary>Null outside a match.</summary>
    public static KWGameManager? Instant { get; private set; }

    public Camera? mainCamera { get; init; }
    public Camera? uiCamera { get; init; }

    public ExerciseOption ExerOpt { get; } = new();

    protected override void OnCreated()
    {
        Instant = this;
        Clock.FixedStep = GlobalGameData.fixedDeltaTime;
        Stage.TargetFrameRate = GlobalGameData.targetFrame;
        ShareCameras();
        GlobalGameData settings = GlobalGameData.Instant;
        // Has to come before a table is opened: the seed, the roll and the rules' OnEnter all go
        // by the match type.
        if (settings.matchType == MatchType.Lobby) settings.matchType = MatchType.Exercise;
        MatchRejoinInfo? rejoin = settings.videoReplay ? null : NetData.Instant.matchRejoin;
        // Has to precede the switch, as ReturnToRoom may set the game mode that the switch reads.
        if (rejoin != null) ReturnToRoom(rejoin);
        switch (settings.gameMode)
        {
            case GameMode.Mode8Ball:
                OpenPoolTable(PhysicGameType.GAME_8BALL, new BallPoolMatch(), rejoin);
                break;
            case GameMode.Mode9Ball:
                OpenPoolTable(PhysicGameType.GAME_9BALL, new NineBallPoolMatch(), rejoin);
                break;
            case GameMode.Mode3Cushion:
                OpenCaromTable(PhysicGameType.GAME_3CUSHION, rejoin);
                break;
            case GameMode.Mode4Ball:
                OpenCaromTable(PhysicGameType.GAME_4BALL, rejoin);
                break;
        }
    }

    protected override void OnFixedStep()
    {
        // Nobody else sits at a local table, so balls and clocks wait for the player.
        if (MatchHelper.isExerciseMatch() && InGameUI.Instant is { HasOpenMenu: true }) return;
        gameMgr?.UpdateFrame();
        match?.UpdateFrame(GlobalGameData.fixedDeltaTime);
    }

    protected override void OnDestroyed()
    {
        gameMgr?.OnExit();
        match?.OnExit();
        // These statics outlive the component; left set, they would go on pointing at the cameras
        // and a method of a scene that is gone.
        BPUIHelper.MainCamera = BPUIHelper.UICamera = BPUIHelper.TableCamera = null;
        BPCoordinateConverter.ViewBallPosition = null;
        Instant = null;
    }

    /// <summary>A match that goes on after a lost connection says itself what is played.</summary>
    static void ReturnToRoom(MatchRejoinInfo rejoin)
    {
        RoomUtils.SetGameInfo(rejoin.stageIndex);
        if (MatchHelper.isChampionRoomMatch())
        {
            GlobalGameData.Instant.gameMode = RoomUtils.RoomRuleToGameMode(MatchHelper.GetChampionRoomMatchRule());
        }
    }

    void OpenPoolTable(PhysicGameType table, RunningMatch rules, MatchRejoinInfo? rejoin)
    {
        GlobalGameData settings = GlobalGameData.Instant;
        // The first case that fits wins: a rejoined match takes the seed of its rejoin data even
        // if its type would otherwise draw one here. What is left uses the seed from the match
        // info.
        int seed = settings.videoReplay ? ReplaySeed
            : rejoin != null ? rejoin.randomSeed
            : settings.matchType is MatchType.Exercise or MatchType.Race or MatchType.ClubRace ? AnySeed()
            : NetData.Instant.matchInfo.randomSeed;
        Open(table, rules, seed, randomRoll: false, rejoin);
    }

    void OpenCaromTable(PhysicGameType table, MatchRejoinInfo? rejoin)
    {
        GlobalGameData settings = GlobalGameData.Instant;
        int seed = settings.matchType == MatchType.Exercise ? AnySeed() : NetData.Instant.matchInfo.randomSeed;
        bool roll = rejoin == null && BeginsWithRoll(settings);
        Cushion3Match carom = new();
        Open(table, carom, seed, roll, rejoin);
        // Runs after Open, when the engine and the rules have been entered, and reuses the very
        // seed that the engine was given.
        if (roll) carom.OnBallRandomRoll(seed);
    }

    static bool BeginsWithRoll(GlobalGameData settings)
    {
        if (settings.videoReplay || settings.matchType == MatchType.MissionStage) return false;
        // Asked before the game mode: a race at three cushions with isRaceRandomRoll off begins
        // without a roll, though the next line would give it one.
        if (settings.matchType == MatchType.Race) return PAM.Instant.isRaceRandomRoll;
        return settings.gameMode == GameMode.Mode3Cushion || PAM.Instant.isBall4RandomRoll;
    }

    static int AnySeed() => Stage.Random.Whole(1, 100_000);

    void Open(PhysicGameType type, RunningMatch rules, int seed, bool randomRoll, MatchRejoinInfo? rejoin)
    {
        match = rules;
        gameMgr = new GameManager();
        gameMgr.OnEnter(type, seed, randomRoll);
        // Asked after OnEnter, which is what tells the engine its type of table; the ball count
        // below waits for the same reason.
        bool pool = !gameMgr.IsCarom;
        TableView view = new(TableSet.Of(GetTableName()), ClothOf(GlobalGameData.Instant), pool);
        Object.Add(view.Table);
        CreateBalls(gameMgr.GetBallCount(), pool, view);
        if (rejoin == null) match.OnEnter(GlobalGameData.Instant.matchType);
        else match.OnEnerRejoin(GlobalGameData.Instant.matchType);
    }

    /// <summary>
    /// Arms are tried from the top, so the match type outweighs the game: a club race at nine-ball
    /// gets ClubBattle, not NineBall.
    /// </summary>
    static string ClothOf(GlobalGameData settings) => settings switch
    {
        { matchType: MatchType.MissionStage } => Cloth.Missions,
        { matchType: MatchType.ClubRace } => Cloth.ClubBattle,
        { gameMode: GameMode.Mode9Ball } => Cloth.NineBall,
        { gameMode: GameMode.Mode3Cushion } => Cloth.ThreeCushion,
        { gameMode: GameMode.Mode4Ball } => Cloth.FourBall,
        _ => Cloth.EightBall,
    };

    void ShareCameras()
    {
        // One camera sees the balls and the flat pictures of the table.
        BPUIHelper.MainCamera = BPUIHelper.TableCamera = mainCamera == null ? null : new SceneCamera(mainCamera);
        BPUIHelper.UICamera = uiCamera == null ? null : new SceneCamera(uiCamera);
        BPCoordinateConverter.ViewBallPosition = GetViewBallPosition;
    }

    /// <summary>
    /// Looked up anew at each use, and null outside a club race. Callers need an answer for null:
    /// GetTableName falls back to its club table, isTableNoLine to false.
    /// </summary>
    static BS_CLUB_LEAGUE? League =>
        GlobalGameData.Instant.matchType == MatchType.ClubRace ? TableUtil.Find<BS_CLUB_LEAGUE>(ClubBattleMenuModel.Instant.LeagueState) : null;

    /// <summary>The set of pictures that the table wears.</summary>
    public static string GetTableName()
    {
        const string UsualTable = "table_1", ClubTable = "table_3";
        if (GlobalGameData.Instant.matchType == MatchType.ClubRace) return League?.RoomTable ?? ClubTable;
        return RoomUtils.currentGameTable?.game_RoomTable ?? UsualTable;
    }

    /// <summary>Nobody sees an aim line here.</summary>
    public static bool isTableNoLine => GlobalGameData.Instant.matchType switch
    {
        MatchType.Exercise => Instant is { ExerOpt.optNoLine: true },
        MatchType.ClubRace => League is { GameRule2: 0 },
        _ => RoomUtils.currentGameTable is { game_RoomRule2: 0 },
    };

    /// <summary>Practice lets the player move any ball.</summary>
    public static bool isExerciseFreeball =>
        GlobalGameData.Instant.matchType is MatchType.Exercise or MatchType.EventMissionEdit && Instant is { ExerOpt.optFreeball: true };
}
