using Felthaven.Server.Missions.Stages;

namespace Felthaven.Server.Friends;

/// <summary>Whether a player practises or plays a mission stage, and so can't be challenged. Its number is the player's serial.</summary>
public sealed class Soloist : Passing
{
    public bool IsPlaying { get; set; }

    [Answers]
    public static void Begin(Work work, rq_enter_single_game _)
    {
        work.Get<Soloist>(work.Player.Serial).IsPlaying = true;
        Challenges.Forget(work.Player, InviteAnswer.Playing);
        work.Answer(work.Player.Get<StageRun>().Standing());
    }

    [Answers]
    public static void End(Work work, rq_leave_single_game _) => Leave(work.Player);

    [Leaves]
    public static void Leave(Player player) => player.Work.Get<Soloist>(player.Serial).IsPlaying = false;
}
