using Felthaven.Core.Data.Records;
using Felthaven.Server.Accounts;
using Felthaven.Server.Cups;
using Felthaven.Server.Matches;
using Felthaven.Server.Profile;
using Felthaven.Server.Rooms;
using Felthaven.Server.World;

namespace Felthaven.Server.Friends;

/// <summary>
/// Friends challenge each other to a match. A friend who accepts waits until the challenger confirms, and then the match begins. If an
/// answer doesn't come in time, the challenge ends, and the player who waits for it is told why.
/// </summary>
public sealed class Challenges : TransientEntity
{
    static readonly TimeSpan timeToAnswer = TimeSpan.FromSeconds(60), timeToConfirm = TimeSpan.FromSeconds(30);

    /// <summary>The pause after a challenge that the friend declines, or the challenger takes back. The first few need none.</summary>
    static readonly TimeSpan pause = TimeSpan.FromMinutes(5);

    /// <summary>
    /// Open challenges by or to one player, whose serial is this object's number. Each challenge is also in the friend's list.
    /// </summary>
    public List<Challenge> All { get; set; } = [];

    /// <summary>
    /// For each friend who has challenged the player in vain: when the pauses after these challenges are over, as <see cref="RateLimit"/>
    /// counts them.
    /// </summary>
    public Dictionary<long, DateTime> AskedUntil { get; set; } = [];

    [Answers]
    public static void Invite(RequestContext context, rq_pvp_invite asked)
    {
        Player player = context.Player, friend = context.PlayerOf(asked.partnerSerial);
        if (player.Get<FriendBook>().Find(friend.Serial) == null) throw new RefusedException(Refusal.UnknownPlayer);
        CheckRoom(player, asked.battleStage);
        if (Of(context, player.Serial).Find(one => one.From == friend.Serial) is { } crossing)
        {
            // Two friends have challenged each other, and only the first challenge counts. If both are for the same room, the client of the
            // second player accepts the first one by itself.
            Send(
                player, friend.Serial,
                crossing.Room == asked.battleStage && !crossing.IsAccepted ? InviteAnswer.Agreed : InviteAnswer.Crossed);
            return;
        }

        // A player who challenges a friend doesn't mind being challenged by that friend.
        context.Get<Challenges>(player.Serial).AskedUntil.Remove(friend.Serial);
        InviteAnswer answer = Look(friend, asked.battleStage);
        if (answer == InviteAnswer.Asked && friend.Account.RefusesMatches) answer = InviteAnswer.Declined;
        if (answer == InviteAnswer.Asked && !MayAsk(player, friend)) answer = InviteAnswer.AskedTooOften;
        if (answer == InviteAnswer.Asked) Add(context, new Challenge(player.Serial, friend.Serial, asked.battleStage, context.NewSerial()));
        Send(player, friend.Serial, answer);
    }

    [Answers]
    public static void Answer(RequestContext context, rq_pvp_accept asked)
    {
        const int Yes = 1;
        Player player = context.Player;
        // A client that names its own player declines the latest challenge, which it hasn't shown because the player is busy. The player may
        // still answer earlier ones, and friends who have accepted one of the player's own still wait.
        bool isUnseen = asked.partnerSerial == player.Serial;
        List<Challenge> all = Of(context, player.Serial);
        List<Challenge> open = all.FindAll(one =>
            one.Awaits(player.Serial) && (isUnseen ? !one.IsAccepted : one.OtherThan(player.Serial) == asked.partnerSerial));
        if (isUnseen)
        {
            open = [.. open.TakeLast(1)];
            open.ForEach(one => Forgive(context, one));
        }

        // If there is nothing to decline, the player takes back their own challenge, or their yes to the friend's.
        if (asked.result != Yes && open.Count == 0 && all.Find(one => one.OtherThan(player.Serial) == asked.partnerSerial) is { } own)
            End(context, own, player.Serial, InviteAnswer.TakenBack);
        else if (asked.result != Yes) open.ForEach(one => End(context, one, player.Serial, InviteAnswer.Declined));
        else if (open.Count == 0) SendReason(player, asked.partnerSerial);
        else if (open[0].IsAccepted) SitDown(context, open[0]);
        else Answer(open[0], player, isWelcome: true);
    }

    /// <summary>Handles the answer of the friend who was challenged.</summary>
    public static void Answer(Challenge challenge, Player friend, bool isWelcome)
    {
        RequestContext context = friend.Context;
        if (!IsOpen(context, challenge)) return;
        if (!isWelcome)
        {
            End(context, challenge, friend.Serial, InviteAnswer.Declined);
            return;
        }

        context.Get<Challenges>(friend.Serial).AskedUntil.Remove(challenge.From);
        if (Look(context.PlayerOf(challenge.From), challenge.Room) is not InviteAnswer.Asked and var why)
        {
            // The challenger has begun to play something else, or spent the coins.
            End(context, challenge, challenge.From, why);
            if (why == InviteAnswer.KeptOut) Send(context.PlayerOf(challenge.From), challenge.To, InviteAnswer.CoinsShort);
        }
        else if (Look(friend, challenge.Room) is not InviteAnswer.Asked and var ownFault)
        {
            End(context, challenge, friend.Serial, ownFault);
            friend.Send(new rs_error { cmd = (int)Refusal.CoinsShort });
        }
        else
        {
            GetUp(friend);
            Await(context, challenge);
        }
    }

    /// <summary>Ends all challenges of a player who leaves or begins to play, and tells the friends why.</summary>
    public static void Forget(Player player, InviteAnswer why)
    {
        foreach (Challenge one in Of(player.Context, player.Serial).ToArray())
        {
            if (one.To == player.Serial) Forgive(player.Context, one);
            End(player.Context, one, player.Serial, why);
        }
    }

    /// <summary>
    /// Called when the player no longer waits for a friend to confirm a match: ends the challenges that the player has accepted.
    /// </summary>
    public static void StopWaiting(Player player)
    {
        foreach (Challenge one in Of(player.Context, player.Serial).FindAll(one => one.IsAccepted && one.To == player.Serial))
            EndWithReason(player.Context, one, player.Serial);
    }

    [OnDisconnect]
    public static void Leave(Player player) => Forget(player, InviteAnswer.Away);

    /// <summary>Also true for players who play alone, or are between two rounds of a cup.</summary>
    public static bool IsPlaying(Player player) =>
        player.Match is { Phase: not MatchPhase.Over } || player.Cup != null || player.Context.Get<Soloist>(player.Serial).IsPlaying;

    /// <summary>Tells a player why there is no match with a friend after all.</summary>
    /// <param name="room">Where the two wanted to play; 0 if unknown.</param>
    public static void SendReason(Player player, long friend, int room = 0) => Send(player, friend, ReasonOf(player.Context, friend, room));

    static List<Challenge> Of(RequestContext context, long player) => context.Get<Challenges>(player).All;

    /// <summary>False for a player who challenges a friend again and again in vain. Bots don't mind.</summary>
    static bool MayAsk(Player player, Player friend)
    {
        const int InARow = 8;
        if (Bot.Find(friend.Serial) != null) return true;
        RequestContext context = player.Context;
        DateTime now = context.Server.MonotonicNow;
        Dictionary<long, DateTime> asked = context.Get<Challenges>(friend.Serial).AskedUntil;
        foreach ((long other, DateTime end) in asked)
            if (end <= now) asked.Remove(other);
        if (RateLimit.Count(asked.GetValueOrDefault(player.Serial), now, pause, InARow) is not { } until) return false;
        asked[player.Serial] = until;
        return true;
    }

    /// <summary>Takes back the pause after a challenge that the friend may not have seen: nobody was pestered.</summary>
    static void Forgive(RequestContext context, Challenge challenge)
    {
        Dictionary<long, DateTime> asked = context.Get<Challenges>(challenge.To).AskedUntil;
        if (asked.TryGetValue(challenge.From, out DateTime until)) asked[challenge.From] = until - pause;
    }

    static bool IsOpen(RequestContext context, Challenge challenge) => Of(context, challenge.From).Contains(challenge);

    static void Put(RequestContext context, Challenge challenge)
    {
        Of(context, challenge.From).Add(challenge);
        Of(context, challenge.To).Add(challenge);
    }

    static void Remove(RequestContext context, Challenge challenge)
    {
        Of(context, challenge.From).Remove(challenge);
        Of(context, challenge.To).Remove(challenge);
    }

    static void Add(RequestContext context, Challenge challenge)
    {
        // A new challenge to the same friend, for example to another room, replaces the last one.
        foreach (Challenge old in Of(context, challenge.From).FindAll(one => one.To == challenge.To))
        {
            if (old.IsAccepted) End(context, old, old.From, InviteAnswer.Declined);
            else Remove(context, old);
        }

        Put(context, challenge);
        if (Bot.Find(challenge.To) != null) FriendlyBots.Answer(context.PlayerOf(challenge.From), challenge);
        else Show(context, challenge, challenge.From, challenge.To);
        context.After(timeToAnswer, later => Expire(later, challenge));
    }

    /// <summary>Called when the friend has accepted, and waits: asks the challenger to confirm.</summary>
    static void Await(RequestContext context, Challenge challenge)
    {
        Remove(context, challenge);
        Challenge accepted = challenge with { IsAccepted = true };
        Put(context, accepted);
        Show(context, accepted, accepted.To, accepted.From);
        context.After(timeToConfirm, later => Expire(later, accepted));
    }

    static void Show(RequestContext context, Challenge challenge, long from, long to) => context.Send(to, new rs_pvp_invited
    {
        userSerial = [from],
        nickname = [PlayerInfo.Of(context, from).nickname],
        battleStage = [challenge.Room],
    });

    static void Expire(RequestContext context, Challenge challenge)
    {
        if (!IsOpen(context, challenge)) return;
        if (!challenge.IsAccepted) Forgive(context, challenge);
        EndWithReason(context, challenge, challenge.IsAccepted ? challenge.From : challenge.To);
    }

    static void EndWithReason(RequestContext context, Challenge challenge, long by) =>
        End(context, challenge, by, ReasonOf(context, by, challenge.Room));

    /// <param name="by">The player because of whom the challenge ends. Only the other player is told.</param>
    /// <param name="why">What the other player is told.</param>
    static void End(RequestContext context, Challenge challenge, long by, InviteAnswer why)
    {
        Remove(context, challenge);
        Send(context.PlayerOf(challenge.OtherThan(by)), by, why);
    }

    static void Send(Player player, long friend, InviteAnswer answer) =>
        player.Send(new rs_pvp_invite { partnerSerial = friend, result = (int)answer });

    static void SitDown(RequestContext context, Challenge challenge)
    {
        Remove(context, challenge);
        GetUp(context.PlayerOf(challenge.From));
        Seat friend = Bot.Find(challenge.To) == null
            ? Seat.For(challenge.To)
            : BotOpponents.SeatOf(context, challenge.To, challenge.Room, context.Get<NextOpponent>().Kind);
        MatchStart.Arrange(context, challenge.Room, Seat.For(challenge.From), friend).IsAmongFriends = true;
    }

    /// <summary>Leaves any queue, and the opponent of the last match.</summary>
    static void GetUp(Player player)
    {
        Matchmaking.StopLooking(player);
        Leaving.Leave(player);
    }

    static void CheckRoom(Player player, int room)
    {
        switch (Entrance.Ask(player, room))
        {
            case RegisterAnswer.LevelTooLow: throw new RefusedException(Refusal.LevelTooLow);
            case RegisterAnswer.CoinsShort: throw new RefusedException(Refusal.CoinsShort);
            case RegisterAnswer.Welcome when player.Context.Row<BS_GAMETABLE>(room) is { IsForTwo: true, IsAllIn: false }: break;
            default: throw new RefusedException();
        }
    }

    static InviteAnswer ReasonOf(RequestContext context, long friend, int room) =>
        Look(context.PlayerOf(friend), room) is not InviteAnswer.Asked and var why ? why : InviteAnswer.Declined;

    /// <summary>
    /// Returns <see cref="InviteAnswer.Asked"/> if the player could play now, otherwise the reason why not. With room 0, level and coins
    /// aren't checked.
    /// </summary>
    internal static InviteAnswer Look(Player player, int room)
    {
        RequestContext context = player.Context;
        if (Bot.Find(player.Serial) is { } bot)
            return room != 0 && bot.Level < context.Row<BS_GAMETABLE>(room).game_RoomEntranceLv ? InviteAnswer.KeptOut : InviteAnswer.Asked;
        if (!context.OnlinePlayers.Contains(player.Serial)) return InviteAnswer.Away;
        if (IsPlaying(player)) return InviteAnswer.Playing;
        return room == 0 || Entrance.Ask(player, room) == RegisterAnswer.Welcome ? InviteAnswer.Asked : InviteAnswer.KeptOut;
    }
}
