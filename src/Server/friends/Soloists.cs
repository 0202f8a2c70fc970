/*
 * Keeps one shared set of the serials of players who are busy alone: beginning adds a serial, and
 * both ways out go through Leave.
 */
using Felthaven.Server.Missions.Stages;

namespace Felthaven.Server.Friends;

/// <summary>Players who practise or play a mission stage. They can't be challenged meanwhile.</summary>
public sealed class Soloists : Passing
{
    public HashSet<long> All { get; set; } = [];

    [Answers]
    public static void Begin(Work work, rq_enter_single_game _)
    {
        work.Get<Soloists>().All.Add(work.Player.Serial);
        Challenges.Forget(work.Player, InviteAnswer.Playing);
        work.Answer(work.Player.Get<StageRun>().Standing());
    }

    [Answers]
    public static void End(Work work, rq_leave_single_game _) => Leave(work.Player);

    /// <summary>
    /// Removing an absent serial does nothing, so this may run twice or without a Begin.
    /// </summary>
    [Leaves]
    public static void Leave(Player player) => player.Work.Get<Soloists>().All.Remove(player.Serial);
}
