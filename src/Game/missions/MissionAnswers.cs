/*
 * Passes the server's answers on to the game: mission and stage data go into MissionModel, and
 * menus are told through ReferenceManager only after that, because they read the model and not the
 * message. Tutorial progress goes to the account and TutorialManager instead.
 */
namespace Felthaven.Game.Missions;

/// <summary>Handles the server's messages about missions, stages and the tutorial.</summary>
sealed partial class MissionAnswers : Answers
{
    const int DailyMissions = 1;

    static MissionModel Model => MissionModel.Instant;

    [Hears]
    void LoadStages(rs_load_mission_stages message)
    {
        Model.SetStages(message);
        ReferenceManager.ReceivedMissionStageData(message);
    }

    [Hears] void CompleteStage(rs_mission_stage_complete message) => Model.CompleteStage(message);

    [Hears]
    void Status(rs_mission_status message)
    {
        Model.SetMissionData(message);
        if (message.missionGroup == DailyMissions) ReferenceManager.ShowOpenDailyMissionDataSet(message);
        else ReferenceManager.ShowOpenLevelMissionDataSet(message);
    }

    /// <summary>Asks for the daily missions again, since a reward may have become due.</summary>
    [Hears]
    void Progress(rs_set_mission_amount message)
    {
        // Numbers 2000 to 2999 cause a new request, whose answer arrives in Status; 3000 doesn't.
        // The amount in this message isn't stored here.
        if (message.missionIndex is >= 2000 and < 3000) NetworkSession.Instant.On_rq_mission_status(DailyMissions);
    }

    [Hears]
    void Collect(rs_collect_mission_reward message)
    {
        if (message.result != 0) PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.ThatDidntWorkPleaseTryAgain));
    }

    [Hears]
    void Reached(rs_set_event message)
    {
        const int Tutorial = 2, SlotTutorial = 16;
        if (message.result != 1) return;
        NetData.Instant.AccountProfile.money.EventMask = message.eventMask;
        // Each flag is one bit of the mask: 18 is 16 + 2 and sets both, while 2 sets only the
        // first. A cleared bit also resets its flag to false.
        TutorialManager.IsTutorialClear = (message.eventMask & Tutorial) != 0;
        TutorialManager.IsTutorialSlotClear = (message.eventMask & SlotTutorial) != 0;
    }
}
