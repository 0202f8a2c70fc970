using Felthaven.Core.Data.Parameters;
using Felthaven.Core.Data.Records;
using Felthaven.Server.Chat;

namespace Felthaven.Server.Matches;

/// <summary>
/// Shows both players what is done at the table. The cue, the cue ball and the called pocket are only taken from the client that plays this
/// turn: from another one they are late or made up, and need no answer.
/// </summary>
static class Relay
{
    const int Pockets = 6;
    const int MostAims = 99;

    [Answers]
    public static void Aim(RequestContext context, rq_pvp_cue_move_b asked)
    {
        if (Turn(context) is { } match && ShotWords.AreNumbers(asked.cueDir))
            match.Send(new rs_pvp_cue_move_b { userSerial = match.ShootingSeat.Player, cueDir = asked.cueDir });
    }

    [Answers]
    public static void Cut(RequestContext context, rq_pvp_cue_move2_b asked)
    {
        if (Turn(context) is { } match && ShotWords.AreNumbers(asked.cueDir))
            match.Send(new rs_pvp_cue_move2_b { userSerial = match.ShootingSeat.Player, cueDir = asked.cueDir });
    }

    [Answers]
    public static void Raise(RequestContext context, rq_pvp_cue_move3_b asked)
    {
        if (Turn(context) is { } match && ShotWords.AreNumbers(asked.cueDir))
            match.Send(new rs_pvp_cue_move3_b { userSerial = match.ShootingSeat.Player, cueDir = asked.cueDir });
    }

    [Answers]
    public static void Spin(RequestContext context, rq_pvp_cue_spin_b asked)
    {
        if (Turn(context) is { } match && ShotWords.AreNumbers(asked.hitPointX, asked.hitPointY, asked.cuePosX, asked.cuePosY))
        {
            match.Send(new rs_pvp_cue_spin_b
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
    public static void Pull(RequestContext context, rq_pvp_shot_move_b asked)
    {
        if (Turn(context) is { } match && ShotWords.AreNumbers(asked.shotMove))
            match.Send(new rs_pvp_shot_move_b { userSerial = match.ShootingSeat.Player, shotMove = asked.shotMove });
    }

    [Answers]
    public static void PlaceCueBall(RequestContext context, rq_pvp_ball_inhand_b asked)
    {
        if (Turn(context) is not { } match || !ShotWords.IsPlace(asked.ballPosX, asked.ballPosY)) return;
        if (!ServerTable.MayPlace(match, ServerTable.PlaceOf(asked.ballPosX, asked.ballPosY))) return;
        match.CueBall = asked;
        ShowCueBall(match, asked);
    }

    /// <summary>Moves the cue ball on all tables but the shooter's own.</summary>
    public static void ShowCueBall(Match match, rq_pvp_ball_inhand_b place) => match.Send(
        new rs_pvp_ball_inhand_b { userSerial = match.ShootingSeat.Player, ballPosX = place.ballPosX, ballPosY = place.ballPosY });

    [Answers(IsSentOnce = true)]
    public static void CallPocket(RequestContext context, rq_pvp_call_pocket asked)
    {
        if (Turn(context) is not { PoolJudge: { } judge } match || !judge.MustCall(match.Pool) || asked.callInfo is < 0 or >= Pockets)
            return;
        match.Pool = match.Pool with { CalledPocket = asked.callInfo };
        match.Send(new rs_pvp_call_pocket { userSerial = match.ShootingSeat.Player, callInfo = asked.callInfo });
    }

    /// <summary>Each client sends this for its own player, first when a match starts.</summary>
    [Answers(IsSentOnce = true)]
    public static void ExtraAim(RequestContext context, rq_pvp_aim_count asked)
    {
        if (context.Player.Match is not { } match) return;
        int own = match.SeatOf(context.Player.Serial);
        match.Seats[own].ExtraAim = Math.Clamp(asked.aimCount, 0, MostAims);
        match.Send(ExtraAimOf(match.Seats[own]));
        LostConnections.SitDown(match, own);
    }

    public static rs_pvp_aim_count ExtraAimOf(Seat seat) => new() { userSerial = seat.Player, aimCount = seat.ExtraAim };

    /// <summary>Sends a message from one of the player's packs to both players, in a race to all racers.</summary>
    [Answers]
    public static void Say(RequestContext context, rq_pvp_send_message asked)
    {
        if (context.Player.Match is not { } match || asked.messageIndex == 0) return;
        if (context.Player.MessagePacks.All.Find(pack => pack.Serial == asked.messagePackSerial) is not { } pack) return;
        if (!context.Row<BS_MESSAGEPACKTABLE>(pack.Index).messagepack_Messages.Contains(asked.messageIndex)) return;
        if (!MaySpeak(match, match.Seats[match.SeatOf(context.Player.Serial)])) return;
        rs_pvp_send_message said = new()
        {
            userSerial = context.Player.Serial,
            messagePack = pack.Index,
            messageIndex = asked.messageIndex,
        };
        foreach (Match table in match.Race?.Tables ?? [match]) table.Send(said);
    }

    /// <summary>
    /// Keeps the limits that clients keep, too: a few messages in each turn, and a pause after each. Without them, a changed client could
    /// hide its player's name and balls from the others. A delay may bring messages together, or into the next turn; none of these is lost.
    /// </summary>
    static bool MaySpeak(Match match, Seat seat)
    {
        PAM parameters = match.Context.Data.Parameters;
        int most = 2 * parameters.MsgSendTurnCount;
        TimeSpan pause = TimeSpan.FromSeconds(parameters.MsgSendWaitTime);
        if (seat.Said >= most || RateLimit.Count(seat.SaidUntil, match.Now, pause, most) is not { } until) return false;
        (seat.Said, seat.SaidUntil) = (seat.Said + 1, until);
        return true;
    }

    /// <summary>The match in which the asking client plays the current turn.</summary>
    public static Match? Turn(RequestContext context) =>
        context.Player.Match is { Phase: MatchPhase.Aiming, ShootingSeat.Kind: not SeatKind.Scripted } match
        && match.Driver == match.SeatOf(context.Player.Serial)
            ? match
            : null;
}
