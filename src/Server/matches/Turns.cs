using Felthaven.Core.Data;
using Felthaven.Core.Data.Parameters;
using Felthaven.Core.Data.Records;
using Felthaven.Core.Rules;
using Felthaven.Server.Cues;

namespace Felthaven.Server.Matches;

/// <summary>Decides whose turn it is, and for how long.</summary>
static class Turns
{
    const int AllowedTimeOuts = 3;
    const int BreakShot = 2;

    /// <summary>Clients take this off the time for a turn.</summary>
    static readonly TimeSpan hidden = TimeSpan.FromSeconds(1);

    /// <summary>
    /// In a race at pool a foul costs a wait, not the turn. Clients wait 10 seconds; the server a second less, so that it never refuses the
    /// next shot.
    /// </summary>
    static readonly TimeSpan penalty = TimeSpan.FromSeconds(9);

    /// <summary>A computer player plays on the opponent's client, where no clock runs for it.</summary>
    static readonly TimeSpan computersTime = TimeSpan.FromSeconds(60);

    /// <summary>
    /// How long a round of a cup may keep others waiting. Without a limit, a player who only ever pushes the ball could do so for ever.
    /// </summary>
    static readonly TimeSpan longestRound = TimeSpan.FromMinutes(30);

    /// <summary>The time for the current turn, as players see it. It stays the same if the shooter takes another cue.</summary>
    public static TimeSpan ShownTime(Match match) => match.TurnTime ?? TimeOfShooter(match);

    /// <summary>The shooter's cue and characters lengthen a turn.</summary>
    static TimeSpan TimeOfShooter(Match match)
    {
        (RequestContext context, Seat shooter) = (match.Context, match.ShootingSeat);
        PAM parameters = context.Data.Parameters;
        if (!shooter.IsPerson || context.PlayerOf(shooter.Player).Cues.Current is not { } cue)
            return TimeSpan.FromSeconds(parameters.Turn_MinTime);
        int own = context.Data.Views.Cues.StatsOf(cue.Index, cue.Grade)[(int)CueStat.TIME];
        int added = Teams.Of(context, shooter).Select(static one => one.Skill)
            .Where(static skill => skill?.Passive_Skill_Index == (int)CHAR_SKILL_TYPE.CHAR_SKILL_TIME_STAT)
            .Sum(static skill => skill!.Passive_Value);
        return TimeSpan.FromSeconds(MathF.Round(parameters.GetAbilityTurnTime(own, added)));
    }

    /// <summary>What players see of the time that is left.</summary>
    public static TimeSpan ShownRest(Match match)
    {
        TimeSpan rest = (match.Pause ?? (match.TurnEnds - match.Now)) - hidden;
        return TimeSpan.FromTicks(Math.Clamp(rest.Ticks, 0, ShownTime(match).Ticks));
    }

    /// <summary>How long the match waits for the shot.</summary>
    public static TimeSpan TimeFor(Match match) =>
        match.ShootingSeat.Kind == SeatKind.Computer ? computersTime : ShownTime(match) + hidden;

    /// <summary>The first turn of a frame.</summary>
    public static void Begin(Match match, int seat)
    {
        Reset(match, seat);
        match.White = seat;
        match.FirstTurn ??= match.Now;
        if (match.PoolJudge == null) match.Layout = ServerTable.OpenCarom(match);
        Next(match, seat);
    }

    /// <summary>Goes back to the start of a frame, in which this seat breaks.</summary>
    public static void Reset(Match match, int seat)
    {
        (match.Layout, match.CueBall) = (null, null);
        MatchTime.Begin(match);
        match.Combo = 0;
        if (match.PoolJudge is { } judge) match.Pool = Cards.Hold(match, judge.Begin(seat));
        else match.Carom = new(seat, 0, 0, false);
    }

    /// <summary>Begins the next turn.</summary>
    /// <param name="match">Holds the next turn already.</param>
    /// <param name="last">The seat that had the last turn.</param>
    public static void Next(Match match, int last)
    {
        // The wait is over once all persons play again. One who loses the connection meanwhile still counts as waiting.
        if (match.Cup is { } cup && cup.People.All(static player => player.Match is { HasBegun: true })) match.AwaitedSince = null;
        if (match.IsAwaited && match.Now - (match.AwaitedSince ??= match.Now) > longestRound)
        {
            // The player with fewer balls left wins. With equal numbers, it is the one who would shoot next.
            bool isBehind = match.Pool.OwnBalls.Count > match.Pool.Passed().OwnBalls.Count;
            Ending.Win(match, isBehind ? 1 - match.Shooter : match.Shooter, EndReason.TookTooLong);
            return;
        }

        Seat shooter = match.ShootingSeat;
        bool playsOn = match.IsRace ? match.Verdict is { Scores: true } : match.Shooter == last;
        match.Combo = playsOn ? match.Combo + 1 : 1;
        match.HeldUntil = match is { IsRace: true, PoolJudge: not null, Verdict.IsFoul: true } ? match.Now + penalty : default;
        match.IsGuarded = null;
        match.BonusPocket = PocketBonus.Draw(match);
        match.Turn++;
        match.TurnTime = TimeOfShooter(match);
        // If the time ran out, the cue ball stays where the last shooter has moved it. Only for a break it returns to its spot.
        if (match.Shot != null || match.Pool.IsBreak) match.CueBall = null;
        (match.Shot, match.Foreseen, match.Report, match.Verdict) = (null, null, null, null);
        int allowed = match.Context.Data.Parameters.MsgSendTurnCount;
        foreach (Seat seat in match.Seats) (seat.Report, seat.Said) = (null, Math.Max(0, seat.Said - allowed));
        match.Send(new rs_pvp_turn_start
        {
            userSerial = shooter.Player,
            ballInHand = match.Pool.IsBreak ? BreakShot : match.Pool.BallInHand ? 1 : 0,
            turnTime = (long)(ShownTime(match) + hidden).TotalMilliseconds,
            remainTime = MatchTime.Milliseconds(match),
            comboCount = match.Combo,
            suddenDeath = (byte)(match.Carom.SuddenDeath ? 1 : 0),
            comboPocket = PocketBonus.PocketsOf(match),
            comboRewardIndex = PocketBonus.RewardsOf(match),
        });
        // The last shooter's client may have moved it further before it heard that the time was up.
        if (match.CueBall is { } cueBall) Relay.ShowCueBall(match, cueBall);
        MatchTime.AwaitShot(match, TimeFor(match));
        if (shooter is { Kind: SeatKind.Scripted, IsHere: true }) ScriptedPlayer.Play(match);
        else if (!match.Seats[match.Driver].IsHere) LostConnections.StopClock(match);
    }

    /// <summary>The client that plays for the computer is away. That harms nobody, unless others wait for their round.</summary>
    public static void AwaitDriver(Match match)
    {
        if (match.IsAwaited && ++match.ShootingSeat.TimeOuts >= AllowedTimeOuts) Ending.Win(match, match.Shooter, EndReason.WasAway);
        else MatchTime.AwaitShot(match, TimeFor(match));
    }

    /// <summary>Called when a turn ends without a shot, or without any report about its shot.</summary>
    public static void TimeOut(Match match)
    {
        int seat = match.Shooter;
        if (match.IsRace)
        {
            Next(match, seat);
            return;
        }

        // The opponent's client plays for a computer player, and must not win by letting its time run out.
        if (match.Seats[seat] is { Kind: not SeatKind.Computer } late && ++late.TimeOuts >= AllowedTimeOuts)
        {
            Ending.Win(match, 1 - seat, EndReason.TimeOuts);
            return;
        }

        if (match.PoolJudge != null) match.Pool = PoolJudge.JudgeTimeOut(match.Pool).Next;
        else match.Carom = match.Carom.Passed();
        Next(match, seat);
    }
}
