/*
 * Carries a player's stage run from one request to the next: begin, report a wave, or pay to go on
 * after a loss. The player's StageRun holds the state, and the answers are built from it. Step
 * begins a run or lets Find check that the request fits the current wave, then passes or fails it.
 * Once the run is over, Complete records the stars, gives any first-time prize and sends two
 * answers.
 */
using Felthaven.Core.Data;
using Felthaven.Core.Data.Records;
using Felthaven.Server.Goods;
using Felthaven.Server.Money;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Server.Missions.Stages;

/// <summary>Takes a player through a stage, from its first wave to its prize.</summary>
static class StageSteps
{
    /// <summary>Results of a step, as the client numbers them.</summary>
    const sbyte Begun = 1, Passed = 2, Failed = 3, Completed = 10, Lost = 20;

    /// <summary>
    /// Row of BS_SHOPTABLE that holds the price of going on after a loss.
    /// </summary>
    const int Retry = 111000;

    [Answers(IsSentOnce = true)]
    public static void Step(RequestContext context, rq_step_mission_stage asked)
    {
        // Step 0 asks to begin, so it must branch off before Find, which expects a run that is
        // already under way.
        if (asked.stepid == 0)
        {
            Begin(context, asked.groupid, asked.stageid);
            return;
        }

        StageRun run = Find(context, asked.groupid, asked.stageid, asked.stepid, isLost: false);
        // The client's word isn't enough: a wave passes only if it reports 1 and the run itself
        // counts as solved.
        if (asked.result != 1 || !run.IsSolved)
        {
            // IsLost is read after Fail, so that the answer tells the state which this failure
            // leaves.
            run.Fail();
            Answer(context, run, run.IsLost ? Lost : Failed);
            return;
        }

        run.Pass();
        if (run.IsOver) Complete(context, run);
        else Answer(context, run, Passed);
    }

    [Answers]
    public static void Again(RequestContext context, rq_retry_mission_stage asked)
    {
        StageRun run = Find(context, asked.groupid, asked.stageid, asked.stepid, isLost: true);
        // The setter of Diamonds throws if the balance would fall below 0, so a player who can't
        // pay never reaches run.Retry.
        context.Player.Purse.Diamonds -= (int)context.Row<BS_SHOPTABLE>(Retry).shop_PaymentCost;
        run.Retry();
        Answer(context, run, Begun);
    }

    static void Begin(RequestContext context, short group, short stage)
    {
        StageRun run = context.Player.Get<StageRun>();
        // Must come before the checks, as Row and IsOver are to speak of the stage asked for.
        run.Begin(group, stage);
        if (run.Row == null || !context.Player.Get<StageProgress>().IsOpen(group, stage)) throw new RefusedException(Refusal.StageClosed);
        if (run.IsOver) throw new RefusedException(Refusal.StageFailed);
        Answer(context, run, Begun);
    }

    static void Complete(RequestContext context, StageRun run)
    {
        StageProgress progress = context.Player.Get<StageProgress>();
        bool isFirst = progress.Pass(run.Group, run.Stage, run.Stars);
        // Only the first pass earns prizes, and a row without any sends no empty reward.
        if (isFirst && PrizesOf(run.Row!).ToArray() is { Length: > 0 } prizes)
            context.Player.Reward(RewardKind.MissionStage, run.Stage, prizes);
        context.Answer(
            new rs_mission_stage_complete { groupid = run.Group, stageid = run.Stage, stars = progress.StarsOf(run.Group, run.Stage) });
        // Unlike Answer, this sends Wave without adding one, since no wave follows the last.
        context.Answer(
            new rs_step_mission_stage { groupid = run.Group, stageid = run.Stage, stepid = (sbyte)run.Wave, result = Completed });
    }

    /// <summary>
    /// With Wave at 2 the client gets stepid 3, the number that Find then accepts in its next
    /// request.
    /// </summary>
    static void Answer(RequestContext context, StageRun run, sbyte result) => context.Answer(new rs_step_mission_stage
    {
        groupid = run.Group,
        stageid = run.Stage,
        stepid = (sbyte)(run.Wave + 1),
        tryremains = run.TriesLeft,
        result = result,
    });

    /// <summary>Returns the player's stage; refuses a request about any wave but the current one.</summary>
    static StageRun Find(RequestContext context, short group, short stage, sbyte step, bool isLost)
    {
        StageRun run = context.Player.Get<StageRun>();
        // A repeated or late request fails here because its step no longer equals Wave + 1. A lost
        // run is open to Again only, a run that isn't lost to Step only.
        bool isThere = !run.IsOver && (run.Group, run.Stage, run.Wave + 1, run.IsLost) == (group, stage, step, isLost);
        return isThere ? run : throw new RefusedException(Refusal.StepUnknown);
    }

    /// <summary>
    /// The three reward arrays run in parallel, so entry i of each describes one prize.
    /// </summary>
    static IEnumerable<Item> PrizesOf(BS_MISSIONSTAGE row)
    {
        for (int i = 0; i < row.rewardType.Length; i++)
        {
            (int index, int value) = (row.rewardIndex[i], row.rewardParam1[i]);
            // The value is a grade for a cue but an amount for the rest: 2 means a cue of grade 2,
            // or two pieces. Other types yield nothing.
            switch (row.rewardType[i])
            {
                case SINGLE_MISSION_REWARD_TYPE.Money: yield return Item.Of((ServerMoneyType)index, value); break;
                case SINGLE_MISSION_REWARD_TYPE.Cue: yield return new Item(ItemKind.Cue, index, Grade: value); break;
                case SINGLE_MISSION_REWARD_TYPE.CuePiece: yield return new Item(ItemKind.CuePiece, index, value); break;
                case SINGLE_MISSION_REWARD_TYPE.Material: yield return new Item(ItemKind.Material, index, value); break;
            }
        }
    }
}
