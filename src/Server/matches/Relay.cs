using Felthaven.Core.Data.Records;
using Felthaven.Server.Chat;

namespace Felthaven.Server.Matches;

/// <summary>
/// Shows both players what is done at the table. The cue, the cue ball and the called pocket are only taken from the client that plays this turn:
/// from another one they are late or made up, and need no answer.
/// </summary>
static class Relay
{
    const int Pockets = 6;
    const int MostAims = 99;

    [Answers]
    public static void Aim(Work work, rq_pvp_cue_move_b asked)
    {
        if (Turn(work) is { } match && ShotWords.AreNumbers(asked.cueDir))
            match.Tell(new rs_pvp_cue_move_b { userSerial = match.ShootingSeat.Player, cueDir = asked.cueDir });
    }

    [Answers]
    public static void Cut(Work work, rq_pvp_cue_move2_b asked)
    {
        if (Turn(work) is { } match && ShotWords.AreNumbers(asked.cueDir))
            match.Tell(new rs_pvp_cue_move2_b { userSerial = match.ShootingSeat.Player, cueDir = asked.cueDir });
    }

    [Answers]
    public static void Raise(Work work, rq_pvp_cue_move3_b asked)
    {
        if (Turn(work) is { } match && ShotWords.AreNumbers(asked.cueDir))
            match.Tell(new rs_pvp_cue_move3_b { userSerial = match.ShootingSeat.Player, cueDir = asked.cueDir });
    }

    [Answers]
    public static void Spin(Work work, rq_pvp_cue_spin_b asked)
    {
        if (Turn(work) is { } match && ShotWords.AreNumbers(asked.hitPointX, asked.hitPointY, asked.cuePosX, asked.cuePosY))
        {
            match.Tell(new rs_pvp_cue_spin_b
            {
                userSerial = match.ShootingSeat.Player,
                hitPointX = asked.hitPointX,
                hitPointY = asked.hitPointY,
                cuePosX = asked.cuePosX,
                cuePosY = asked.cuePosY,
            });
        }
    }

    [Answers]
    public static void Pull(Work work, rq_pvp_shot_move_b asked)
    {
        if (Turn(work) is { } match && ShotWords.AreNumbers(asked.shotMove))
            match.Tell(new rs_pvp_shot_move_b { userSerial = match.ShootingSeat.Player, shotMove = asked.shotMove });
    }

    [Answers]
    public static void PlaceCueBall(Work work, rq_pvp_ball_inhand_b asked)
    {
        if (Turn(work) is not { } match || !ShotWords.IsPlace(asked.ballPosX, asked.ballPosY) || !OwnTable.MayPlace(match, OwnTable.PlaceOf(asked.ballPosX, asked.ballPosY))) return;
        match.CueBall = asked;
        match.Tell(new rs_pvp_ball_inhand_b { userSerial = match.ShootingSeat.Player, ballPosX = asked.ballPosX, ballPosY = asked.ballPosY });
    }

    [Answers(IsSentOnce = true)]
    public static void CallPocket(Work work, rq_pvp_call_pocket asked)
    {
        if (Turn(work) is not { PoolJudge: { } judge } match || !judge.MustCall(match.Pool) || asked.callInfo is < 0 or >= Pockets) return;
        match.Pool = match.Pool with { CalledPocket = asked.callInfo };
        match.Tell(new rs_pvp_call_pocket { userSerial = match.ShootingSeat.Player, callInfo = asked.callInfo });
    }

    /// <summary>Each client sends this for its own player, first when a match starts.</summary>
    [Answers(IsSentOnce = true)]
    public static void ExtraAim(Work work, rq_pvp_aim_count asked)
    {
        if (work.Player.Match is not { } match) return;
        match.Tell(new rs_pvp_aim_count { userSerial = work.Player.Serial, aimCount = Math.Clamp(asked.aimCount, 0, MostAims) });
        LostConnections.SitDown(match, match.SeatOf(work.Player.Serial));
    }

    /// <summary>Sends a message from one of the player's packs to both players, in a race to all racers.</summary>
    [Answers]
    public static void Say(Work work, rq_pvp_send_message asked)
    {
        if (work.Player.Match is not { } match || work.Player.MessagePacks.All.Find(pack => pack.Serial == asked.messagePackSerial) is not { } pack
            || asked.messageIndex == 0 || !work.Row<BS_MESSAGEPACKTABLE>(pack.Index).messagepack_Messages.Contains(asked.messageIndex)) return;
        rs_pvp_send_message said = new() { userSerial = work.Player.Serial, messagePack = pack.Index, messageIndex = asked.messageIndex };
        foreach (Match table in match.Race?.Tables ?? [match]) table.Tell(said);
    }

    /// <summary>The match in which the asking client plays the current turn.</summary>
    public static Match? Turn(Work work) =>
        work.Player.Match is { Phase: MatchPhase.Aiming, ShootingSeat.Kind: not SeatKind.Scripted } match && match.Driver == match.SeatOf(work.Player.Serial)
            ? match
            : null;
}
