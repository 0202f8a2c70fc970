/*
 * Answers the requests with which a leader changes the club's details or emblem, removes a member
 * or hands over the leadership. Each handler gets the club from ClubOf, which refuses anyone but
 * the leader, then checks the request, changes the club and answers with Done. A refusal is a
 * RefusedException carrying the request's own response type, which is why the helpers take an
 * Answer function or a ready response. Payment comes after the checks and before the changes, so a
 * request that fails a check costs nothing.
 */
using Felthaven.Core.Data.Records;
using Felthaven.Server.Money;
using Felthaven.Server.Shop;

namespace Felthaven.Server.Clubs;

/// <summary>Changes that only a club's leader can make.</summary>
static class Leading
{
    const int NameRow = 110005, EmblemRow = 110009;
    /// <summary>
    /// These codes mean the same in all answers here. From 3 on the meaning depends on the request:
    /// 3 is a taken name in Change, but too little money in ChangeEmblem.
    /// </summary>
    const int Done = 0, NoClub = 1, NotLeader = 2;

    /// <summary>Of the changes in this request, only a new name costs something.</summary>
    [Answers]
    public static void Change(RequestContext context, rq_guild_change_info asked)
    {
        const int NameTaken = 3, NameNotAllowed = 4, MoneyShort = 5, Failed = 6;
        Club club = ClubOf(context.Player, Answer);
        string name = asked.name.Trim(), description = asked.desc.Trim(), notice = asked.notice.Trim();
        if (Math.Max(description.Length, notice.Length) > ClubWords.LongestText) throw new RefusedException(Answer(Failed));
        // The comparison is exact and follows the trimming: " Nova " is still "Nova" and free,
        // while "nova" is a new name that is checked and paid for.
        if (name != club.Name)
        {
            if (!ClubWords.IsRightLength(name) || !ClubWords.IsAllowed(context, name)) throw new RefusedException(Answer(NameNotAllowed));
            if (ClubWords.IsTaken(context, name, club)) throw new RefusedException(Answer(NameTaken));
            Pay(context.Player, NameRow, Answer(MoneyShort));
        }

        bool isOpen = asked.isAutoJoin != 0;
        // Compared before anything is assigned; afterwards the values would be equal and no change
        // would be noted.
        if ((name, description, notice, isOpen) != (club.Name, club.Description, club.Notice, club.IsOpen))
            club.Note(ClubEventKind.Changed);
        if (name != club.Name) ClubNames.Give(club, name);
        (club.Description, club.Notice, club.IsOpen) = (description, notice, isOpen);
        club.Place();
        context.Answer(Answer(Done));

        static rs_guild_change_info Answer(int result) => new() { result = result };
    }

    [Answers]
    public static void ChangeEmblem(RequestContext context, rq_guild_change_emblem asked)
    {
        const int MoneyShort = 3, Failed = 4;
        Club club = ClubOf(context.Player, Answer);
        if (!Club.IsEmblem(asked.emblem)) throw new RefusedException(Answer(Failed));
        // Sending the current emblem again is free and still answered with Done.
        if (asked.emblem != club.Emblem) Pay(context.Player, EmblemRow, Answer(MoneyShort));
        club.Emblem = asked.emblem;
        context.Answer(Answer(Done));

        static rs_guild_change_emblem Answer(int result) => new() { result = result };
    }

    [Answers]
    public static void Remove(RequestContext context, rq_kick_guild_member asked)
    {
        Player member = context.PlayerOf(asked.userSerial);
        Club club = ClubOf(context.Player, Answer);
        CheckMember(club, member, Answer);
        club.Note(ClubEventKind.Removed, text: ClubPeople.NameOf(member));
        club.Remove(member);
        // Otherwise the member's client would go on showing the club.
        member.Send(new rs_leave_guild { result = Done });
        Membership membership = member.Get<Membership>();
        // Membership.SendRemoval reads this flag at the login, so only a member who is away now is
        // told then. The club and day stored next make MayJoin refuse this club for today, even if
        // it is open, unless it has invited the player.
        membership.WasRemoved = !context.OnlinePlayers.Contains(member.Serial);
        (membership.RemovedFrom, membership.RemovedOn) = (club.Serial, context.Today);
        context.Answer(Answer(Done));

        rs_kick_guild_member Answer(int result) => new() { result = result, userSerial = asked.userSerial };
    }

    [Answers]
    public static void HandOver(RequestContext context, rq_delegate_master asked)
    {
        Player member = context.PlayerOf(asked.userSerial);
        Club club = ClubOf(context.Player, Answer);
        CheckMember(club, member, Answer);
        club.Lead(member);
        context.Answer(Answer(Done));

        rs_delegate_master Answer(int result) => new() { result = result, userSerial = asked.userSerial };
    }

    static Club ClubOf(Player player, Func<int, Response> answer)
    {
        // Player.Club is also null when the club can't be read, so that case gets NoClub too.
        if (player.Club is not { } club) throw new RefusedException(answer(NoClub));
        return club.Leader == player.Serial ? club : throw new RefusedException(answer(NotLeader));
    }

    /// <summary>Refuses the request unless it is about a member other than the leader.</summary>
    static void CheckMember(Club club, Player member, Func<int, Response> answer)
    {
        const int NoMember = 3, Leader = 4;
        if (club.Find(member.Serial) == null) throw new RefusedException(answer(NoMember));
        if (club.Leader == member.Serial) throw new RefusedException(answer(Leader));
    }

    static void Pay(Player player, int row, Response otherwise)
    {
        BS_SHOPTABLE price = player.Context.Row<BS_SHOPTABLE>(row);
        try
        {
            player.Purse.Add(Purchases.MoneyOf(price.shop_PaymentType), -(long)price.shop_PaymentCost);
        }
        catch (RefusedException)
        {
            // Replaces the purse's own refusal with the answer that belongs to the request being
            // handled.
            throw new RefusedException(otherwise);
        }
    }
}
