/*
 * Builds places for the list of mission stages and for single stages. Begin arrives on a server
 * where a given number of stages is passed, then runs a callback that shows the list or enters a
 * stage. Play does the latter for a stage number.
 */
using Felthaven.Game.Missions.Stages;

namespace Felthaven.Game.Places;

/// <summary>The mission stages, on a place's own server.</summary>
static class StagePlaces
{
    const int Carom = 1;

    [Place("stages", "the list of mission stages, ten of them passed", HasServer = true)]
    public static SceneObject Stages() => Begin(passed: 10, ReferenceManager.ShowSingleMissionMenu);

    [Place("stages-new", "the list of mission stages, as a new player sees it", HasServer = true)]
    public static SceneObject NewStages() => Begin(passed: 0, ReferenceManager.ShowSingleMissionMenu);

    [Place("stage-1", "the first mission stage", HasServer = true)]
    public static SceneObject First() => Play(1);

    [Place("stage-5", "a mission stage with a cushion, in three waves", HasServer = true)]
    public static SceneObject Wall() => Play(5);

    [Place("stage-6", "a mission stage that counts points against the clock", HasServer = true)]
    public static SceneObject FreePlay() => Play(6);

    [Place("stage-9", "a mission stage of 3-cushion", HasServer = true)]
    public static SceneObject RailFirst() => Play(9);

    [Place("stage-16", "the last mission stage", HasServer = true)]
    public static SceneObject Last() => Play(16);

    /// <summary>
    /// Counts the stages before the wanted one as passed: stage 5 starts with 4 passed, stage 1
    /// with none.
    /// </summary>
    static SceneObject Play(int stage) => Begin(stage - 1, () =>
    {
        BS_MISSIONSTAGE row = TableUtil.missionStageTable(Carom, stage)!;
        // The row alone doesn't give the game mode, so stage data is created from it just to read
        // that. Row and data must both exist for the stage.
        StageEntry.Play(row, MissionStageData.Create(row)!.GameMode);
    });

    static SceneObject Begin(int passed, Action then) =>
        Arrival.Begin(new Arrival { Nickname = "Mika", Commands = ["fill all", $"stages all {passed} 2"], Then = then });
}
