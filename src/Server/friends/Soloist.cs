using Felthaven.Server.Missions.Stages;

namespace Felthaven.Server.Friends;

/// <summary>Whether a player practises or plays a mission stage, and so can't be challenged. Its number is the player's serial.</summary>
public sealed class Soloist : TransientEntity
{
    public bool IsPlaying { get; set; }

    [Answers]
    public static void Begin(RequestContext context, rq_enter_single_game _)
    {
        context.Get<Soloist>(context.Player.Serial).IsPlaying = true;
        Challenges.Forget(context.Player, InviteAnswer.Playing);
        context.Answer(context.Player.Get<StageRun>().Standing());
    }

    [Answers]
    public static void End(RequestContext context, rq_leave_single_game _) => Leave(context.Player);

    [OnDisconnect]
    public static void Leave(Player player) => player.Context.Get<Soloist>(player.Serial).IsPlaying = false;
}
