using Felthaven.Core.Data.Records;
using Felthaven.Server.Cups;
using Felthaven.Server.Friends;
using Felthaven.Server.Races;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Server.Matches;

/// <summary>
/// Leads players from the pairing to the first turn: introduces them to each other, takes the fee, and waits for their tables.
/// </summary>
static class MatchStart
{
    static readonly EGAME_ROOM_RULE1[] championRules =
        [EGAME_ROOM_RULE1._3CUSHION_STANDARD, EGAME_ROOM_RULE1._3CUSHION_STANDARD_OUTSIDERAIL];
    static readonly TimeSpan timeToGetReady = TimeSpan.FromSeconds(15),
        timeToEnter = TimeSpan.FromSeconds(60), usualTimeToEnter = TimeSpan.FromSeconds(5);

    /// <summary>Creates a match and asks its players to get ready.</summary>
    public static Match Arrange(RequestContext context, int room, params Seat[] seats)
    {
        Match match = Prepare(context, room, seats);
        Call(match);
        return match;
    }

    /// <summary>Creates a match without telling its players yet.</summary>
    public static Match Prepare(RequestContext context, int room, params Seat[] seats)
    {
        Match match = context.Get<Match>(context.NewSerial());
        (match.Room, match.Seats) = (room, seats);
        match.BeginRun();
        foreach (Seat seat in seats.Where(seat => seat is { IsPerson: true, HasLeft: false }))
            context.PlayerOf(seat.Player).Get<MatchStatus>().Match = match.Number;
        return match;
    }

    /// <summary>Asks the players to get ready, for a new match or a rematch.</summary>
    public static void Call(Match match)
    {
        foreach (Seat seat in match.Seats) seat.BeginFrame();
        match.Series = new int[2];
        match.FirstTurn = null;
        BS_GAMETABLE room = match.Table;
        match.Fee = room.IsAllIn ? match.Seats.Min(seat => Stakes.CoinsOf(match, seat)) : room.game_RoomEntranceMoney;
        for (int seat = 0; seat < match.Seats.Length; seat++)
        {
            // What the player has left after the fee: the opponent's coins are shown that way, too.
            match.Send(
                seat,
                new rs_pvp_entry_fee { havingMoney = Stakes.CoinsOf(match, match.Seats[seat]) - match.Price, entryFee = match.Price });
            match.Send(seat, new rs_pvp_matched());
        }

        // Between two rounds of a cup, or after asking for a rematch, players may have minimised the window: they get more time.
        match.WaitFor(MatchPhase.GettingReady, match.Cup == null && match.Frames == 0 ? timeToGetReady : Entrants.LongestAbsence);
    }

    [Answers(IsSentOnce = true)]
    public static void GetReady(RequestContext context, rq_pvp_ready _)
    {
        if (context.Player.Match is not { } match) Entrants.Return(context.Player);
        else if (match.Phase == MatchPhase.GettingReady) GetReady(match, context.Player);
    }

    /// <summary>The clients load their tables, and report when they are ready.</summary>
    public static void Enter(Match match)
    {
        foreach (Seat seat in match.Seats) seat.BeginFrame();
        // A player who comes back before the opponent has to know already who breaks.
        Turns.Reset(match, match.Frames > 0 ? FirstShooter.Find(match) : 0);
        match.WaitFor(MatchPhase.Entering, timeToEnter);
    }

    /// <summary>Called when a client's table is ready. Ignored if no match waits for it any more.</summary>
    [Answers(IsSentOnce = true)]
    public static void Start(RequestContext context, rq_pvp_start _)
    {
        if (context.Player.Match is not { Phase: MatchPhase.Entering } match) return;
        GetReady(match, context.Player);
        // Between two frames the opponent may have lost the connection before this table was there to show it.
        int seat = match.SeatOf(context.Player.Serial);
        LostConnections.SendMissing(match, seat);
        long number = match.Number;
        context.After(usualTimeToEnter, later => SendDelay(later.Get<Match>(number), seat));
    }

    /// <summary>Tells a player why nothing happens at the table yet: an opponent's window may be minimised.</summary>
    public static void SendDelay(Match match, int seat)
    {
        if (match.Phase != MatchPhase.Entering) return;
        IEnumerable<Seat> others = match.Race?.Tables.Where(table => table.Number != match.Number)
            .Select(static table => table.ShootingSeat) ?? [match.Seats[1 - seat]];
        if (others.FirstOrDefault(static other => other is { IsPerson: true, IsReady: false, Missing: null }) is { } late)
            match.Send(seat, new rs_pvp_disconnect { userSerial = late.Player, watingTime = -1 });
    }

    /// <summary>In champions' rooms the rule changes from match to match, so the players hear which one it is.</summary>
    public static void SendRule(Match match, int seat)
    {
        if (match.Rule != match.Table.game_RoomRule1)
            match.Send(seat, new rs_champ_match_info { gameRule = (int)match.Rule, targetScore = match.Table.game_TargetScore });
    }

    /// <summary>Notes that the player has done what the match waits for.</summary>
    public static void GetReady(Match match, Player player)
    {
        match.Seats[match.SeatOf(player.Serial)].IsReady = true;
        GoOn(match);
    }

    /// <summary>Takes the next step if all players are ready. Called when a player gets ready, or a racer leaves.</summary>
    public static void GoOn(Match match)
    {
        Match[] tables = match.Race?.Tables ?? [match];
        if (!tables.All(static table => table.Seats.All(static seat => seat.IsReady || !seat.IsPerson))) return;
        if (match.Phase == MatchPhase.Entering)
        {
            if (match.Race is { } race) RaceStart.Begin(race);
            foreach (Match table in tables) Begin(table);
        }
        else if (match.Phase == MatchPhase.GettingReady && !SendAwayPoor(tables))
        {
            int seed = match.Context.Random.Next();
            foreach (Match table in tables) SitDown(table, seed);
        }
    }

    /// <summary>A player may have spent the fee since the match was found.</summary>
    static bool SendAwayPoor(Match[] tables)
    {
        foreach (Match match in tables)
        {
            if (match.Seats.FirstOrDefault(seat => Stakes.CoinsOf(match, seat) < match.Price) is not { } poor) continue;
            match.Context.Send(poor.Player, new rs_error { cmd = (int)Refusal.CoinsShort });
            Leaving.Leave(match.Context.PlayerOf(poor.Player));
            return true;
        }

        return false;
    }

    static void SitDown(Match match, int seed)
    {
        RequestContext context = match.Context;
        foreach (Seat seat in match.Seats)
        {
            Stakes.Pay(match, seat, -match.Price);
            if (!seat.IsPerson) continue;
            Player player = context.PlayerOf(seat.Player);
            MatchStatus status = player.Get<MatchStatus>();
            status.HasWon = status.HasLost = status.IsCalledOff = false;
            Challenges.Forget(player, InviteAnswer.Playing);
        }

        match.Seed = seed;
        match.Rule = match.Table.game_RoomRule1 is var rule and not EGAME_ROOM_RULE1._3CUSHION_CHAMPION_RANDOM
            ? rule
            : championRules[context.Random.Next(championRules.Length)];
        match.Send(new rs_pvp_ready());
        if (match.Cup is { } cup) Rounds.Begin(cup, match);
        for (int seat = 0; seat < match.Seats.Length; seat++)
        {
            SendRule(match, seat);
            match.Send(seat, Introduce(match, seat));
            match.Send(seat, Teams.Describe(context, match.Seats[1 - seat]));
        }

        if (match.Race is { } race) RaceStart.Introduce(race, match);
        Enter(match);
    }

    static void Begin(Match match)
    {
        // The cards come before the start, so that clients can show them at once.
        Cards.Deal(match);
        match.Send(new rs_pvp_start());
        Gauge.Begin(match);
        Turns.Begin(match, !match.IsRace ? FirstShooter.Find(match) : 0);
    }

    /// <param name="own">The seat of the player who is told about the opponent.</param>
    static rs_pvp_match_info_b Introduce(Match match, int own)
    {
        Seat other = match.Seats[1 - own];
        rs_user_info info = BotOpponents.Describe(match.Context.PlayerOf(match.Seats[own].Player), other.Player);
        return new()
        {
            stageIndex = match.Room,
            initValue = match.Seed,
            userSerial = info.userSerial,
            nickname = info.nickname,
            profile = info.profile,
            grade = info.grade,
            lv = info.lv,
            location = info.location,
            coin = Stakes.CoinsOf(match, other),
            cueIndex = info.equippedCueIndex,
            cueGrade = info.equippedCueGrade,
            cueLevel = info.equippedCueLv,
            cueAdvStat = info.cueAdvStat,
            myWinCount = match.WinsOf(own),
            otherWinCount = match.WinsOf(1 - own),
            aiPlayer = (byte)(other.Kind == SeatKind.Computer ? 1 : 0),
        };
    }
}
