using Felthaven.Server.Cups;
using Felthaven.Server.Races;
using Felthaven.Server.Rooms;

namespace Felthaven.Server.Matches;

/// <summary>
/// Handles connections that are lost during a match: the opponent waits a while, and a returning player finds everything as it was. After
/// the server has been killed both players are missing; the first to sign in wakes the match.
/// </summary>
static class LostConnections
{
    public const int AllowedReturns = 2;

    [OnDisconnect]
    public static void Lose(Player player)
    {
        if (player.Match is { HasBegun: true } match)
        {
            int seat = match.SeatOf(player.Serial);
            if (match.Seats[seat].IsHere) Miss(match, seat, isExcused: false);
        }
        else if (player.Cup != null) Entrants.Miss(player);
        else Leaving.Leave(player);
    }

    /// <summary>The client that plays this turn is away, so no time passes.</summary>
    public static void StopClock(Match match) => match.Pause ??= match.TurnEnds - match.Now;

    [Answers(IsSentOnce = true)]
    public static void Ask(RequestContext context, rq_pvp_rejoinable_match _)
    {
        // Scheduled at the login, but not stored yet. The client asks only once, and wouldn't hear that its cup is called off.
        if (context.Server.Requests.IsStorageFailing) Wake(context.Player);
        // The server may not have noticed yet that the last connection was lost. A client that still looks for an opponent joins the queue
        // again.
        context.Get<WaitingQueue>().Leave(context.Player.Serial);
        if (context.Player.Match is { } match) FindAway(context, match);
        else Entrants.Miss(context.Player);
        SendRunning(context);
    }

    /// <summary>Sends how the player's last match has ended, and whether there is one to return to.</summary>
    static void SendRunning(RequestContext context)
    {
        MatchStatus status = context.Player.Get<MatchStatus>();
        if (status.IsCalledOff) context.Answer(new rs_pvp_called_off());
        status.HasLost &= !status.IsCalledOff;
        status.IsCalledOff = false;
        // A win or a defeat is sent at each login until the next match: the connection may break again before the client hears it.
        if (status.HasWon) context.Answer(new rs_pvp_won_away());
        if (status.HasLost) context.Answer(new rs_pvp_lost_away());
        if (context.Player.Match == null && context.Player.Cup is { } next) Entrants.Expect(next, context.Player);
        context.Answer(new rs_pvp_rejoinable_match { stageIndex = context.Player.Match is { HasBegun: true } running ? running.Room : 0 });
    }

    static void FindAway(RequestContext context, Match match)
    {
        // A client that asks this has no table, even if nobody has noticed that its last connection was lost.
        int own = match.SeatOf(context.Player.Serial);
        if (!match.Seats[own].IsHere) return;
        if (match.HasBegun && context.Client!.ResumedMatch == match.Number && match.Seats[own].SignIns++ < AllowedReturns)
            Miss(match, own, isExcused: true);
        else Lose(context.Player);
    }

    [Answers(IsSentOnce = true)]
    public static void Return(RequestContext context, rq_pvp_rejoin_match _)
    {
        if (context.Player.Match is not { HasBegun: true } match)
        {
            // The match has ended since the client heard of it. Without an answer it would wait in vain.
            SendRunning(context);
            return;
        }

        int own = match.SeatOf(context.Player.Serial);
        Seat seat = match.Seats[own];
        if (seat.Missing is not { } lost) return;
        seat.Missing = null;
        seat.IsComing = true;
        if (!seat.IsExcused) seat.Returns++;
        context.WhenDone(() => context.Client!.ResumedMatch = match.Number);
        Seat other = match.Seats[1 - own];
        if (other.Missing is { } gone)
        {
            // Nobody has waited for the opponent while both were away.
            other.Missing = match.Now - (gone > lost ? TimeSpan.Zero : lost - gone);
            MatchClock.Wake(match, other.Missing.Value + MatchClock.Patience - match.Now);
        }

        // The returning client doesn't know of a wait after a foul: a shot refused now would leave it waiting for ever.
        match.HeldUntil = default;
        if (match.Phase == MatchPhase.Rolling) Shots.WaitForTables(match);
        else if (match.Phase == MatchPhase.Aiming && match.Seats[match.Driver].IsHere) MatchTime.AwaitShot(match, TimeLeft(match));
        match.Send(1 - own, new rs_pvp_connect { userSerial = seat.Player });
        MatchStart.SendRule(match, own);
        match.Send(own, Teams.Describe(context, match.Seats[1 - own]));
        Gauge.Remind(match, own);
        // Between two frames clients report when their table is ready. A returning one doesn't, so it counts as ready at once. This has to
        // come before the recap, which says who breaks. An opponent who isn't at the table either has a minute from now on.
        if (match.Phase == MatchPhase.Entering)
        {
            if (match is { Due: var due, Cup: null } && due <= match.Now) match.WaitFor(MatchPhase.Entering, MatchClock.Patience);
            MatchStart.GetReady(match, context.Player);
        }

        context.Answer(Recap.Of(match, own));
        if (match.Race is { } race) RaceStart.Introduce(race, match);
        if (match.Cup is { } cup) Entrants.Remind(cup, context.Player);
        if (match.Phase != MatchPhase.Rolling) return;
        if (match.IsGuarded == true) context.Answer(new rs_pvp_foul_guard { userSerial = match.ShootingSeat.Player });
        // The client plays the shot again, from where the balls lay before it.
        context.Answer(match.Shot!);
    }

    /// <summary>
    /// Called when a client has set up its table. Only now can it show a returning player the score, and whether the opponent is missing.
    /// </summary>
    public static void SitDown(Match match, int seat)
    {
        if (!match.Seats[seat].IsComing) return;
        match.Seats[seat].IsComing = false;
        // Time has passed since the recap.
        MatchTime.Remind(match.Context.PlayerOf(match.Seats[seat].Player));
        match.Send(seat, Relay.ExtraAimOf(match.Seats[1 - seat]));
        SendMissing(match, seat);
        MatchStart.SendDelay(match, seat);
        if (match.IsRace) SecondChance.Remind(match);
        // A race has sent its scores already, and at carom the recap holds them.
        if (match.PoolJudge == null || match.IsRace) return;
        for (int one = 0; one < match.Seats.Length; one++) match.Send(seat, Judgement.ScoreOf(match, one, moved: 0));
    }

    /// <summary>If the opponent is missing, tells this player so, and for how long the match still waits.</summary>
    public static void SendMissing(Match match, int seat)
    {
        Seat other = match.Seats[1 - seat];
        if (other.Missing is { } since)
            match.Send(seat, new rs_pvp_disconnect
            {
                userSerial = other.Player,
                watingTime = (long)(since + MatchClock.Patience - match.Now).TotalMilliseconds,
            });
    }

    /// <summary>How long the turn still lasts. Racers and computer players get their whole time again.</summary>
    static TimeSpan TimeLeft(Match match) => match.IsRace || match.ShootingSeat.Kind == SeatKind.Computer
        ? Turns.TimeFor(match)
        : match.Pause ?? (match.TurnEnds - match.Now);

    static void Miss(Match match, int seat, bool isExcused)
    {
        (match.Seats[seat].Missing, match.Seats[seat].IsExcused) = (match.Now, isExcused);
        MatchTime.Stop(match);
        // If the opponent is missing, too, or has lost the connection as often, both may share the line that fails. The order in which the
        // server notices that mustn't decide.
        bool isAlone = match.Seats[1 - seat].IsHere && match.Seats[seat].Returns > match.Seats[1 - seat].Returns;
        if (!match.IsRace && !isExcused && isAlone && match.Seats[seat].Returns >= AllowedReturns)
        {
            Ending.Win(match, 1 - seat, EndReason.StayedAway);
            return;
        }

        match.Send(
            1 - seat,
            new rs_pvp_disconnect { userSerial = match.Seats[seat].Player, watingTime = (long)MatchClock.Patience.TotalMilliseconds });
        MatchClock.Wake(match, MatchClock.Patience);
        if (match.Phase == MatchPhase.Rolling && match.Seats.Any(one => one.Report != null)) Shots.GoOn(match);
        else if (match.Phase != MatchPhase.Entering && seat == match.Driver) StopClock(match);
    }

    /// <summary>Ends a match because players haven't come back in time.</summary>
    public static void GiveUp(Match match, Seat[] late)
    {
        // If both are late, the one without an excuse has lost, or else the one who is behind. If neither is, the order of the seats
        // mustn't decide.
        Seat loser = late.MinBy(seat =>
            (match.KeepsStake(seat), !match.IsBehind(Array.IndexOf(match.Seats, seat)), match.Context.Random.Next()))!;
        bool isEven = late.Length > 1 && match.IsEven && !late.Any(match.KeepsStake);
        // A round of a cup needs a winner, so there chance has decided.
        if ((match.KeepsStake(loser) || isEven) && match.Cup == null) Ending.CallOff(match);
        else Ending.Win(match, 1 - Array.IndexOf(match.Seats, loser), EndReason.StayedAway);
    }

    /// <summary>
    /// Called when a player signs in. After a server failure this marks both players as missing: otherwise one could play on against an
    /// opponent who isn't back yet.
    /// </summary>
    public static void Wake(Player player)
    {
        if (player.Cup is { } cup) Entrants.Wake(cup);
        if (player.Match is { } match) Wake(match);
        // The excuse ends once the player has been back, if only for a moment.
        player.Get<MatchStatus>().KeepsStake = false;
    }

    /// <summary>Resumes a match from before the last start of the server.</summary>
    public static void Wake(Match match)
    {
        if (match.Run == match.Context.Server.InstanceId) return;
        if (!match.HasBegun)
        {
            // The players aren't at the table any more. Otherwise the first to return could begin alone, and win while the opponent is
            // away.
            foreach (Seat seat in (match.Race?.Tables ?? [match]).SelectMany(static table => table.Seats)) seat.IsReady = false;
            return;
        }

        match.BeginRun();
        if (match.Race is { } race) RaceStart.Resume(race);
        // Nobody knows how long the server was away, so the turn gets its whole time once more.
        match.TurnEnds = match.Now + Turns.TimeFor(match);
        match.Started = null;
        match.Struck = default;
        // A round of a cup may again keep others waiting for the full half hour.
        match.AwaitedSince = null;
        for (int seat = 0; seat < match.Seats.Length; seat++)
        {
            if (!match.Seats[seat].IsPerson) continue;
            // No excuse for players who were gone already or are behind: they would stay away on purpose.
            if (match.Seats[seat].Missing == null)
                match.Context.PlayerOf(match.Seats[seat].Player).Get<MatchStatus>().KeepsStake = !match.IsBehind(seat);
            // The server has failed, not their connections: that counts against nobody.
            Miss(match, seat, isExcused: true);
        }

        if (match is { Phase: MatchPhase.Aiming, ShootingSeat.Kind: SeatKind.Scripted }) ScriptedPlayer.Play(match);
    }
}
