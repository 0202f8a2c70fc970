using Felthaven.Core.Data.Records;
using Felthaven.Server.Accounts;
using Felthaven.Server.Cups;
using Felthaven.Server.Matches;
using Felthaven.Server.Profile;
using Felthaven.Server.Rooms;
using Felthaven.Server.World;

namespace Felthaven.Server.Friends;

/// <summary>
/// One friend asks another one for a match. Who agrees waits in front of the table until the first says yes, too; then both sit down. Nobody
/// waits for long, and whoever waits for nothing any more hears why.
/// </summary>
public sealed class Challenges : Passing
{
    static readonly TimeSpan timeToAnswer = TimeSpan.FromSeconds(60), timeToConfirm = TimeSpan.FromSeconds(30);

    public List<Challenge> All { get; set; } = [];

    [Answers]
    public static void Invite(Work work, rq_pvp_invite asked)
    {
        Player player = work.Player, friend = work.PlayerOf(asked.partnerSerial);
        if (player.Get<FriendBook>().Find(friend.Serial) == null) throw new Refused(Refusal.UnknownPlayer);
        CheckRoom(player, asked.battleStage);
        if (work.Get<Challenges>().All.Find(one => one.From == friend.Serial && one.To == player.Serial) is { } crossing)
        {
            // Of two that cross the first counts. For another room the player has to look at it himself.
            if (crossing.Room == asked.battleStage && !crossing.IsAccepted) Tell(player, friend.Serial, InviteAnswer.Agreed);
            return;
        }

        InviteAnswer answer = Look(friend, asked.battleStage);
        if (answer == InviteAnswer.Asked && friend.Account.RefusesMatches) answer = InviteAnswer.Declined;
        if (answer == InviteAnswer.Asked) work.Get<Challenges>().Add(new Challenge(player.Serial, friend.Serial, asked.battleStage, work.NewSerial()));
        Tell(player, friend.Serial, answer);
    }

    [Answers]
    public static void Answer(Work work, rq_pvp_accept asked)
    {
        const int Yes = 1;
        Player player = work.Player;
        // Whoever names himself has no time for anybody who asks. Whom he has asked himself, and who has agreed, still waits.
        bool isForAll = asked.partnerSerial == player.Serial;
        List<Challenge> all = work.Get<Challenges>().All;
        List<Challenge> open = all.FindAll(one => one.Awaits(player.Serial) && (isForAll ? !one.IsAccepted : one.OtherThan(player.Serial) == asked.partnerSerial));
        // Without one to answer, a no takes back what he has proposed himself.
        if (asked.result != Yes && open.Count == 0 && all.Find(one => one.Concerns(player.Serial) && one.OtherThan(player.Serial) == asked.partnerSerial) is { } own)
            End(work, own, player.Serial, InviteAnswer.TakenBack);
        else if (asked.result != Yes) open.ForEach(one => End(work, one, player.Serial, InviteAnswer.Declined));
        else if (open.Count == 0) TellWhy(player, asked.partnerSerial);
        else if (open[0].IsAccepted) SitDown(work, open[0]);
        else Answer(open[0], player, isWelcome: true);
    }

    /// <summary>The one who was asked has made up his mind.</summary>
    public static void Answer(Challenge challenge, Player friend, bool isWelcome)
    {
        Work work = friend.Work;
        Challenges challenges = work.Get<Challenges>();
        if (!challenges.All.Contains(challenge)) return;
        if (!isWelcome)
        {
            End(work, challenge, friend.Serial, InviteAnswer.Declined);
        }
        else if (Look(work.PlayerOf(challenge.From), challenge.Room) is not InviteAnswer.Asked and var why)
        {
            // He has begun to play something else, or spent his coins.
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
            challenges.Await(challenge);
        }
    }

    /// <summary>The player goes, or begins to play something else: nobody waits for him any more.</summary>
    public static void Forget(Player player, InviteAnswer why)
    {
        foreach (Challenge one in player.Work.Get<Challenges>().All.FindAll(one => one.Concerns(player.Serial))) End(player.Work, one, player.Serial, why);
    }

    /// <summary>He doesn't wait at a friend's table any more.</summary>
    public static void StopWaiting(Player player)
    {
        foreach (Challenge one in player.Work.Get<Challenges>().All.FindAll(one => one.IsAccepted && one.To == player.Serial)) EndWithReason(player.Work, one, player.Serial);
    }

    [Leaves]
    public static void Leave(Player player) => Forget(player, InviteAnswer.Away);

    /// <summary>At any table, alone too.</summary>
    public static bool IsPlaying(Player player) => player.Match is { Phase: not MatchPhase.Over } || player.Cup != null || player.Work.Get<Soloists>().All.Contains(player.Serial);

    /// <summary>A friend doesn't come after all.</summary>
    /// <param name="player">Hears it.</param>
    /// <param name="friend">Whom he has waited for.</param>
    /// <param name="room">Where; 0 if nobody knows.</param>
    public static void TellWhy(Player player, long friend, int room = 0) => Tell(player, friend, ReasonOf(player.Work, friend, room));

    void Add(Challenge challenge)
    {
        // Another room takes the place of the first one.
        foreach (Challenge old in All.FindAll(one => one.From == challenge.From && one.To == challenge.To))
        {
            if (old.IsAccepted) End(Work, old, old.From, InviteAnswer.Declined);
            else All.Remove(old);
        }

        All.Add(challenge);
        if (Bot.Find(challenge.To) != null) FriendlyBots.Answer(Work.PlayerOf(challenge.From), challenge);
        else Show(challenge, challenge.From, challenge.To);
        Work.After(timeToAnswer, later => Expire(later, challenge));
    }

    /// <summary>The friend waits; now the challenger has to say yes, too.</summary>
    void Await(Challenge challenge)
    {
        All.Remove(challenge);
        Challenge accepted = challenge with { IsAccepted = true };
        All.Add(accepted);
        Show(accepted, accepted.To, accepted.From);
        Work.After(timeToConfirm, later => Expire(later, accepted));
    }

    void Show(Challenge challenge, long from, long to) => Work.Tell(to, new rs_pvp_invited
    {
        userSerial = [from],
        nickname = [PlayerInfo.Of(Work, from).nickname],
        battleStage = [challenge.Room],
    });

    static void Expire(Work work, Challenge challenge)
    {
        if (work.Get<Challenges>().All.Contains(challenge)) EndWithReason(work, challenge, challenge.IsAccepted ? challenge.From : challenge.To);
    }

    static void EndWithReason(Work work, Challenge challenge, long by) => End(work, challenge, by, ReasonOf(work, by, challenge.Room));

    /// <param name="work">In which it ends.</param>
    /// <param name="challenge">Comes to nothing.</param>
    /// <param name="by">Because of whom; the other one hears it.</param>
    /// <param name="why">What he hears.</param>
    static void End(Work work, Challenge challenge, long by, InviteAnswer why)
    {
        work.Get<Challenges>().All.Remove(challenge);
        Tell(work.PlayerOf(challenge.OtherThan(by)), by, why);
    }

    static void Tell(Player player, long friend, InviteAnswer answer) => player.Tell(new rs_pvp_invite { partnerSerial = friend, result = (int)answer });

    static void SitDown(Work work, Challenge challenge)
    {
        work.Get<Challenges>().All.Remove(challenge);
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

    /// <summary>Whether somebody can play now, in this room if there is one.</summary>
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
