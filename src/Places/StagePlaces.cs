using Felthaven.Game.Missions.Stages;

namespace Felthaven.Game.Places;

/// <summary>The mission stages, on a place's own server.</summary>
static class StagePlaces
{
    const int Carom = 1;

    [Place("stages", "the menu of the mission stages, of which ten are passed", HasServer = true)]
    public static SceneObject Stages() => Begin(passed: 10, ReferenceManager.ShowSingleMissionMenu);

    [Place("stages-new", "... as a new player sees it", HasServer = true)]
    public static SceneObject NewStages() => Begin(passed: 0, ReferenceManager.ShowSingleMissionMenu);

    [Place("stage-1", "the first mission stage", HasServer = true)]
    public static SceneObject First() => Play(1);

    [Place("stage-5", "... one with a cushion, in three waves", HasServer = true)]
    public static SceneObject Wall() => Play(5);

    [Place("stage-6", "... one in which points are collected against the clock", HasServer = true)]
    public static SceneObject FreePlay() => Play(6);

    [Place("stage-9", "... one of 3-cushion", HasServer = true)]
    public static SceneObject RailFirst() => Play(9);

    [Place("stage-16", "... the last one", HasServer = true)]
    public static SceneObject Last() => Play(16);

    static SceneObject Play(int stage) => Begin(stage - 1, () =>
    {
        BS_MISSIONSTAGE row = TableUtil.missionStageTable(Carom, stage)!;
        StageEntry.Play(row, MissionStageData.Create(row)!.GameMode);
    });

    static SceneObject Begin(int passed, Action then) =>
        Arrival.Begin(new Arrival { Nickname = "Mika", Orders = ["fill all", $"stages all {passed} 2"], Then = then });
}
