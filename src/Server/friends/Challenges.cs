using Felthaven.Core.Data.Records;
using Felthaven.Server.Accounts;
using Felthaven.Server.Cups;
using Felthaven.Server.Matches;
using Felthaven.Server.Profile;
using Felthaven.Server.Rooms;
using Felthaven.Server.World;

namespace Felthaven.Server.Friends;

/// <summary>
/// Friends challenge each other to a match. A friend who accepts waits until the challenger confirms, and then the match begins. If an answer doesn't
/// come in time, the challenge ends, and the player who waits for it is told why.
/// </summary>
public sealed class Challenges : Passing
{
    static readonly TimeSpan timeToAnswer = TimeSpan.FromSeconds(60), timeToConfirm = TimeSpan.FromSeconds(30);

    /// <summary>Open challenges by or to one player, whose serial is this object's number. Each challenge is also in the friend's list.</summary>
    public List<Challenge> All { get; set; } = [];

    [Answers]
    public static void Invite(Work work, rq_pvp_invite asked)
    {
        Player player = work.Player, friend = work.PlayerOf(asked.partnerSerial);
        if (player.Get<FriendBook>().Find(friend.Serial) == null) throw new Refused(Refusal.UnknownPlayer);
        CheckRoom(player, asked.battleStage);
        if (Of(work, player.Serial).Find(one => one.From == friend.Serial) is { } crossing)
        {
            // Two friends have challenged each other, and only the first challenge counts. If both are for the same room, the client of the second
            // player accepts the first one by itself.
            Tell(player, friend.Serial, crossing.Room == asked.battleStage && !crossing.IsAccepted ? InviteAnswer.Agreed : InviteAnswer.Crossed);
            return;
        }

        InviteAnswer answer = Look(friend, asked.battleStage);
        if (answer == InviteAnswer.Asked && friend.Account.RefusesMatches) answer = InviteAnswer.Declined;
        if (answer == InviteAnswer.Asked) Add(work, new Challenge(player.Serial, friend.Serial, asked.battleStage, work.NewSerial()));
        Tell(player, friend.Serial, answer);
    }

    [Answers]
    public static void Answer(Work work, rq_pvp_accept asked)
    {
        const int Yes = 1;
        Player player = work.Player;
        // A client that names its own player declines all open challenges. Friends who have accepted one of the player's own still wait.
        bool isForAll = asked.partnerSerial == player.Serial;
        List<Challenge> all = Of(work, player.Serial);
        List<Challenge> open = all.FindAll(one => one.Awaits(player.Serial) && (isForAll ? !one.IsAccepted : one.OtherThan(player.Serial) == asked.partnerSerial));
        // If there is nothing to decline, the player takes back their own challenge, or their yes to the friend's.
        if (asked.result != Yes && open.Count == 0 && all.Find(one => one.OtherThan(player.Serial) == asked.partnerSerial) is { } own)
            End(work, own, player.Serial, InviteAnswer.TakenBack);
        else if (asked.result != Yes) open.ForEach(one => End(work, one, player.Serial, InviteAnswer.Declined));
        else if (open.Count == 0) TellWhy(player, asked.partnerSerial);
        else if (open[0].IsAccepted) SitDown(work, open[0]);
        else Answer(open[0], player, isWelcome: true);
    }

    /// <summary>Handles the answer of the friend who was challenged.</summary>
    public static void Answer(Challenge challenge, Player friend, bool isWelcome)
    {
        Work work = friend.Work;
        if (!IsOpen(work, challenge)) return;
        if (!isWelcome)
        {
            End(work, challenge, friend.Serial, InviteAnswer.Declined);
        }
        else if (Look(work.PlayerOf(challenge.From), challenge.Room) is not InviteAnswer.Asked and var why)
        {
            // The challenger has begun to play something else, or spent the coins.
            End(work, challenge, challenge.From, why);
            if (why == InviteAnswer.KeptOut) Tell(work.PlayerOf(challenge.From), challenge.To, InviteAnswer.CoinsShort);
        }
        else if (Look(friend, challenge.Room) is not InviteAnswer.Asked and var ownFault)
        {
            End(work, challenge, friend.Serial, ownFault);
            friend.Tell(new rs_error { cmd = (int)Refusal.CoinsShort });
        }
        else
        {
            GetUp(friend);
            Await(work, challenge);
        }
    }

    /// <summary>Ends all challenges of a player who leaves or begins to play, and tells the friends why.</summary>
    public static void Forget(Player player, InviteAnswer why)
    {
        foreach (Challenge one in Of(player.Work, player.Serial).ToArray()) End(player.Work, one, player.Serial, why);
    }

    /// <summary>Called when the player no longer waits for a friend to confirm a match: ends the challenges that the player has accepted.</summary>
    public static void StopWaiting(Player player)
    {
        foreach (Challenge one in Of(player.Work, player.Serial).FindAll(one => one.IsAccepted && one.To == player.Serial)) EndWithReason(player.Work, one, player.Serial);
    }

    [Leaves]
    public static void Leave(Player player) => Forget(player, InviteAnswer.Away);

    /// <summary>Also true for players who play alone, or are between two rounds of a cup.</summary>
    public static bool IsPlaying(Player player) => player.Match is { Phase: not MatchPhase.Over } || player.Cup != null || player.Work.Get<Soloist>(player.Serial).IsPlaying;

    /// <summary>Tells a player why there is no match with a friend after all.</summary>
    /// <param name="room">Where the two wanted to play; 0 if unknown.</param>
    public static void TellWhy(Player player, long friend, int room = 0) => Tell(player, friend, ReasonOf(player.Work, friend, room));

    static List<Challenge> Of(Work work, long player) => work.Get<Challenges>(player).All;

    static bool IsOpen(Work work, Challenge challenge) => Of(work, challenge.From).Contains(challenge);

    static void Put(Work work, Challenge challenge)
    {
        Of(work, challenge.From).Add(challenge);
        Of(work, challenge.To).Add(challenge);
    }

    static void Remove(Work work, Challenge challenge)
    {
        Of(work, challenge.From).Remove(challenge);
        Of(work, challenge.To).Remove(challenge);
    }

    static void Add(Work work, Challenge challenge)
    {
        // A new challenge to the same friend, for example to another room, replaces the last one.
        foreach (Challenge old in Of(work, challenge.From).FindAll(one => one.To == challenge.To))
        {
            if (old.IsAccepted) End(work, old, old.From, InviteAnswer.Declined);
            else Remove(work, old);
        }

        Put(work, challenge);
        if (Bot.Find(challenge.To) != null) FriendlyBots.Answer(work.PlayerOf(challenge.From), challenge);
        else Show(work, challenge, challenge.From, challenge.To);
        work.After(timeToAnswer, later => Expire(later, challenge));
    }

    /// <summary>Called when the friend has accepted, and waits: asks the challenger to confirm.</summary>
    static void Await(Work work, Challenge challenge)
    {
        Remove(work, challenge);
        Challenge accepted = challenge with { IsAccepted = true };
        Put(work, accepted);
        Show(work, accepted, accepted.To, accepted.From);
        work.After(timeToConfirm, later => Expire(later, accepted));
    }

    static void Show(Work work, Challenge challenge, long from, long to) => work.Tell(to, new rs_pvp_invited
    {
        userSerial = [from],
        nickname = [PlayerInfo.Of(work, from).nickname],
        battleStage = [challenge.Room],
    });

    static void Expire(Work work, Challenge challenge)
    {
        if (IsOpen(work, challenge)) EndWithReason(work, challenge, challenge.IsAccepted ? challenge.From : challenge.To);
    }

    static void EndWithReason(Work work, Challenge challenge, long by) => End(work, challenge, by, ReasonOf(work, by, challenge.Room));

    /// <param name="by">The player because of whom the challenge ends. Only the other player is told.</param>
    /// <param name="why">What the other player is told.</param>
    static void End(Work work, Challenge challenge, long by, InviteAnswer why)
    {
        Remove(work, challenge);
        Tell(work.PlayerOf(challenge.OtherThan(by)), by, why);
    }

    static void Tell(Player player, long friend, InviteAnswer answer) => player.Tell(new rs_pvp_invite { partnerSerial = friend, result = (int)answer });

    static void SitDown(Work work, Challenge challenge)
    {
        Remove(work, challenge);
        GetUp(work.PlayerOf(challenge.From));
        Seat friend = Bot.Find(challenge.To) == null ? Seat.For(challenge.To) : Rivals.SeatOf(work, challenge.To, challenge.Room, work.Get<NextOpponent>().Kind);
        Meeting.Arrange(work, challenge.Room, Seat.For(challenge.From), friend).IsAmongFriends = true;
    }

    /// <summary>Leaves any queue, and the opponent of the last match.</summary>
    static void GetUp(Player player)
    {
        Matchmaking.StopLooking(player);
        Leavetaking.Leave(player);
    }

    static void CheckRoom(Player player, int room)
    {
        switch (Entrance.Ask(player, room))
        {
            case RegisterAnswer.LevelTooLow: throw new Refused(Refusal.LevelTooLow);
            case RegisterAnswer.CoinsShort: throw new Refused(Refusal.CoinsShort);
            case RegisterAnswer.Welcome when player.Work.Row<BS_GAMETABLE>(room) is { IsForTwo: true, IsAllIn: false }: break;
            default: throw new Refused();
        }
    }

    static InviteAnswer ReasonOf(Work work, long friend, int room) => Look(work.PlayerOf(friend), room) is not InviteAnswer.Asked and var why ? why : InviteAnswer.Declined;

    /// <summary>
    /// Returns <see cref="InviteAnswer.Asked"/> if the player could play now, otherwise the reason why not. With room 0, level and coins aren't
    /// checked.
    /// </summary>
    internal static InviteAnswer Look(Player player, int room)
    {
        Work work = player.Work;
        if (Bot.Find(player.Serial) is { } bot)
            return room != 0 && bot.Level < work.Row<BS_GAMETABLE>(room).game_RoomEntranceLv ? InviteAnswer.KeptOut : InviteAnswer.Asked;
        if (!work.PlayersHere.Contains(player.Serial)) return InviteAnswer.Away;
        if (IsPlaying(player)) return InviteAnswer.Playing;
        return room == 0 || Entrance.Ask(player, room) == RegisterAnswer.Welcome ? InviteAnswer.Asked : InviteAnswer.KeptOut;
    }
}
