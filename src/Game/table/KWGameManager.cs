using Felthaven.Game.Table.Effects;
using Felthaven.Game.Table.Look;

namespace Felthaven.Game.Table;

/// <summary>
/// Drives the table's scene: creates the table, the match and the balls for the chosen game, and advances them every fixed step, first the
/// balls, then the rules.
/// </summary>
public sealed partial class KWGameManager : Component
{
    const int ReplaySeed = 100;

    GameManager? gameMgr;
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
        if (settings.matchType == MatchType.Lobby) settings.matchType = MatchType.Exercise;
        MatchRejoinInfo? rejoin = settings.videoReplay ? null : NetData.Instant.matchRejoin;
        if (rejoin != null) ReturnToRoom(rejoin);
        if (Discipline.Current is { Table: { } table } played) Open(played, table, rejoin);
    }

    protected override void OnFixedStep()
    {
        // In practice nobody else has to wait, so an open menu stops balls and clocks.
        if (MatchHelper.isExerciseMatch() && InGameUI.Instant is { HasOpenMenu: true }) return;
        Step();
    }

    /// <summary>
    /// Plays the rest of a shot at once and without sound, when the server has gone on while the window was minimised or the machine was
    /// busy. The balls then lie where everybody else has them.
    /// </summary>
    public void CatchUp()
    {
        const int MostSteps = 5000;
        if (gameMgr == null || match == null) return;
        IBallSounds? sounds = gameMgr.Physic.Sounds;
        gameMgr.Physic.Sounds = null;
        for (int step = 0; step < MostSteps && match.GetMatchState == MatchState.Shot; step++) Step();
        gameMgr.Physic.Sounds = sounds;
    }

    protected override void OnDestroyed()
    {
        gameMgr?.OnExit();
        match?.OnExit();
        BPUIHelper.MainCamera = BPUIHelper.UICamera = BPUIHelper.TableCamera = null;
        BPCoordinateConverter.ViewBallPosition = null;
        Instant = null;
    }

    void Step()
    {
        gameMgr?.UpdateFrame();
        // Another match may have replaced this one at its table.
        if (match == RunningMatch.Current) match?.UpdateFrame(GlobalGameData.fixedDeltaTime);
    }

    /// <summary>Sets the room and the game of a match that goes on after a lost connection.</summary>
    static void ReturnToRoom(MatchRejoinInfo rejoin)
    {
        RoomUtils.SetGameInfo(rejoin.stageIndex);
        if (MatchHelper.isChampionRoomMatch())
        {
            GlobalGameData.Instant.gameMode = RoomUtils.RoomRuleToGameMode(MatchHelper.GetChampionRoomMatchRule());
        }
    }

    void Open(Discipline played, PhysicGameType table, MatchRejoinInfo? rejoin)
    {
        MatchType type = GlobalGameData.Instant.matchType;
        int seed = SeedOf(played, type, rejoin);
        bool roll = rejoin == null && BeginsWithRoll(played, type);
        match = played.NewMatch();
        gameMgr = new GameManager();
        gameMgr.Physic.Sounds = Object.Add(new TableSounds());
        gameMgr.OnEnter(table, seed, roll);
        TableView view = new(TableSet.Of(GetTableName()), ClothOf(played, type), played.IsPool);
        Object.Add(view.Table);
        if (played.IsPool) view.Table.Add(new HoleInBallEffect().Object);
        CreateBalls(gameMgr.GetBallCount(), played.IsPool, view);
        if (rejoin == null) match.OnEnter(type);
        else match.OnEnerRejoin(type);
        if (roll) match.OnBallRandomRoll(seed);
    }

    /// <summary>
    /// The seed for racking the balls. Players of the same match and the server need the same one; in practice any will do.
    /// </summary>
    static int SeedOf(Discipline played, MatchType type, MatchRejoinInfo? rejoin)
    {
        if (played.IsPool && GlobalGameData.Instant.videoReplay) return ReplaySeed;
        if (played.IsPool && rejoin != null) return rejoin.randomSeed;
        bool alone = type == MatchType.Exercise || (played.IsPool && type == MatchType.ClubRace);
        return alone ? Stage.Random.Whole(1, 100_000) : NetData.Instant.matchInfo.randomSeed;
    }

    static bool BeginsWithRoll(Discipline played, MatchType type)
    {
        if (played.IsPool || GlobalGameData.Instant.videoReplay || type == MatchType.MissionStage) return false;
        return type == MatchType.Race ? PAM.Instant.isRaceRandomRoll : played.BeginsWithRoll;
    }

    static string ClothOf(Discipline played, MatchType type) => type switch
    {
        MatchType.MissionStage => Cloth.Missions,
        MatchType.ClubRace => Cloth.ClubBattle,
        _ => played.Cloth,
    };

    void ShareCameras()
    {
        // The same camera shows the balls and the table overlay.
        BPUIHelper.MainCamera = BPUIHelper.TableCamera = mainCamera == null ? null : new SceneCamera(mainCamera);
        BPUIHelper.UICamera = uiCamera == null ? null : new SceneCamera(uiCamera);
        BPCoordinateConverter.ViewBallPosition = GetViewBallPosition;
    }

    static BS_CLUB_LEAGUE? League =>
        GlobalGameData.Instant.matchType == MatchType.ClubRace
            ? TableUtil.Find<BS_CLUB_LEAGUE>(ClubBattleMenuModel.Instant.LeagueState)
            : null;

    /// <summary>The name of the table's look, one that <see cref="TableSet"/> knows.</summary>
    public static string GetTableName()
    {
        const string UsualTable = "table_1", ClubTable = "table_3";
        if (GlobalGameData.Instant.matchType == MatchType.ClubRace) return League?.RoomTable ?? ClubTable;
        return RoomUtils.currentGameTable?.game_RoomTable ?? UsualTable;
    }

    /// <summary>Whether this table has no guide lines: at pool those behind the first contact, at carom the row of points.</summary>
    public static bool isTableNoLine => GlobalGameData.Instant.matchType switch
    {
        MatchType.Exercise => Instant is { ExerOpt.optNoLine: true },
        MatchType.ClubRace => League is { GameRule2: 0 },
        _ => RoomUtils.currentGameTable is { game_RoomRule2: 0 },
    };

    /// <summary>Whether the player may move any ball, as practice offers.</summary>
    public static bool isExerciseFreeball =>
        GlobalGameData.Instant.matchType is MatchType.Exercise or MatchType.EventMissionEdit && Instant is { ExerOpt.optFreeball: true };
}
