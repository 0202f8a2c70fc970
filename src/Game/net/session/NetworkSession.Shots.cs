namespace Felthaven.Game.Net.Session;

/// <summary>Sends what the opponent sees of this player: the aim while it moves, the shot, and where the balls come to rest.</summary>
public sealed partial class NetworkSession
{
    public void On_rq_pvp_cue_move_b(double angle) => Send(new rq_pvp_cue_move_b { cueDir = ShotBytes.Pack(angle) });

    public void On_rq_pvp_ball_inhand_b(double ballPosX, double ballPosY) =>
        Send(new rq_pvp_ball_inhand_b { ballPosX = ShotBytes.Pack(ballPosX), ballPosY = ShotBytes.Pack(ballPosY) });

    public void On_rq_pvp_cue_spin_b(double spinX, double spinY, double spinUIX, double spinUIY) => Send(new rq_pvp_cue_spin_b
    {
        hitPointX = ShotBytes.Pack(spinX),
        hitPointY = ShotBytes.Pack(spinY),
        cuePosX = ShotBytes.Pack(spinUIX),
        cuePosY = ShotBytes.Pack(spinUIY),
    });

    public void On_rq_pvp_cue_cutmove_b(double cutShotValue) => Send(new rq_pvp_cue_move2_b { cueDir = ShotBytes.Pack(cutShotValue) });

    public void On_rq_pvp_cue_massemove_b(double masseAngle) => Send(new rq_pvp_cue_move3_b { cueDir = ShotBytes.Pack(masseAngle) });

    public void On_rq_pvp_shot_move_b(double shotMove) => Send(new rq_pvp_shot_move_b { shotMove = ShotBytes.Pack(shotMove) });

    public void On_rq_pvp_shot_b(
        double cueBallPosX, double cueBallPosY, double spinX, double spinY, double cueAngle, double cuePower,
        double shotParam, Vect lineParam, double cutShotValue, double masseAngle) => Send(new rq_pvp_shot_b
        {
            cueBallPosX = ShotBytes.Pack(cueBallPosX),
            cueBallPosY = ShotBytes.Pack(cueBallPosY),
            hitPointX = ShotBytes.Pack(spinX),
            hitPointY = ShotBytes.Pack(spinY),
            cueDir = ShotBytes.Pack(cueAngle),
            cuePower = ShotBytes.Pack(cuePower),
            shotParam = ShotBytes.Pack(shotParam),
            lineParam = ShotBytes.Pack(lineParam),
            additionalParam1 = ShotBytes.Pack(cutShotValue),
            additionalParam2 = ShotBytes.Pack(masseAngle),
        });

    /// <summary>Reports what the balls did, so that players see the score before the shot ends.</summary>
    public void On_rq_pvp_shot_precheck(PoolReport shot, List<Vect> places, List<Vect> turns) =>
        Send(new rq_pvp_shot_precheck
        {
            contectBall = shot.ContactBits,
            cushionBall = shot.CushionBits,
            ballInfo = shot.PocketBits,
            tableInfo = ShotBytes.PackList(places),
            ballDirInfo = ShotBytes.PackList(turns),
        });

    /// <summary>Reports that all balls rest, and where. If the server's own table has other places, those count.</summary>
    public void On_rq_pvp_shot_result_b(PoolReport shot, List<Vect> places, List<Vect> turns) =>
        Send(new rq_pvp_shot_result_b
        {
            contectBall = shot.ContactBits,
            cushionBall = shot.CushionBits,
            ballInfo = shot.PocketBits,
            tableInfo = ShotBytes.PackList(places),
            ballDirInfo = ShotBytes.PackList(turns),
        });

    /// <summary>Reports to the server that the player practises or plays a mission. A practice has the stage 0.</summary>
    public void On_rq_enter_single_play(int type, int stageid) =>
        Send(new rq_enter_single_game { type = (sbyte)type, stageid = (short)stageid });

    public void On_rq_leave_single_play() => Send(new rq_leave_single_game());

    /// <summary>Whether a request belongs to a match. Replays play the same shots, but mustn't send them.</summary>
    static bool IsOfTheTable(Request request) => request is rq_pvp_rejoin_match or rq_pvp_start or rq_pvp_cue_move_b or rq_pvp_shot_move_b
        or rq_pvp_shot_b or rq_pvp_shot_precheck or rq_pvp_shot_result_b or rq_pvp_ball_inhand_b or rq_pvp_foul_guard or rq_pvp_match_score
        or rq_pvp_second_chance or rq_pvp_aim_count or rq_log_game_step;
}
