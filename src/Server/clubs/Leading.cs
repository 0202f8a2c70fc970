using Felthaven.Core.Data.Records;
using Felthaven.Server.Money;
using Felthaven.Server.Shop;

namespace Felthaven.Server.Clubs;

/// <summary>Changes that only a club's leader can make.</summary>
static class Leading
{
    const int NameRow = 110005, EmblemRow = 110009;
    const int Done = 0, NoClub = 1, NotLeader = 2;

    /// <summary>Of the changes in this request, only a new name costs something.</summary>
    [Answers]
    public static void Change(Work work, rq_guild_change_info asked)
    {
        const int NameTaken = 3, NameNotAllowed = 4, MoneyShort = 5, Failed = 6;
        Club club = ClubOf(work.Player, Answer);
        string name = asked.name.Trim(), description = asked.desc.Trim(), notice = asked.notice.Trim();
        if (Math.Max(description.Length, notice.Length) > ClubWords.LongestText) throw new Refused(Answer(Failed));
        if (name != club.Name)
        {
            if (!ClubWords.IsRightLength(name) || !ClubWords.IsAllowed(work, name)) throw new Refused(Answer(NameNotAllowed));
            if (ClubWords.IsTaken(work, name, club)) throw new Refused(Answer(NameTaken));
            Pay(work.Player, NameRow, Answer(MoneyShort));
        }

        bool isOpen = asked.isAutoJoin != 0;
        if ((name, description, notice, isOpen) != (club.Name, club.Description, club.Notice, club.IsOpen)) club.Note(ClubEventKind.Changed);
        if (name != club.Name) ClubNames.Give(club, name);
        (club.Description, club.Notice, club.IsOpen) = (description, notice, isOpen);
        club.Place();
        work.Answer(Answer(Done));

        static rs_guild_change_info Answer(int result) => new() { result = result };
    }

    [Answers]
    public static void ChangeEmblem(Work work, rq_guild_change_emblem asked)
    {
        const int MoneyShort = 3, Failed = 4;
        Club club = ClubOf(work.Player, Answer);
        if (!Club.IsEmblem(asked.emblem)) throw new Refused(Answer(Failed));
        if (asked.emblem != club.Emblem) Pay(work.Player, EmblemRow, Answer(MoneyShort));
        club.Emblem = asked.emblem;
        work.Answer(Answer(Done));

        static rs_guild_change_emblem Answer(int result) => new() { result = result };
    }

    [Answers]
    public static void Remove(Work work, rq_kick_guild_member asked)
    {
        Player member = work.PlayerOf(asked.userSerial);
        Club club = ClubOf(work.Player, Answer);
        CheckMember(club, member, Answer);
        club.Note(ClubEventKind.Removed, text: ClubPeople.NameOf(member));
        club.Remove(member);
        // Otherwise the member's client would go on showing the club.
        member.Tell(new rs_leave_guild { result = Done });
        member.Get<Membership>().WasRemoved = !work.PlayersHere.Contains(member.Serial);
        work.Answer(Answer(Done));

        rs_kick_guild_member Answer(int result) => new() { result = result, userSerial = asked.userSerial };
    }

    [Answers]
    public static void HandOver(Work work, rq_delegate_master asked)
    {
        Player member = work.PlayerOf(asked.userSerial);
        Club club = ClubOf(work.Player, Answer);
        CheckMember(club, member, Answer);
        club.Lead(member);
        work.Answer(Answer(Done));

        rs_delegate_master Answer(int result) => new() { result = result, userSerial = asked.userSerial };
    }

    static Club ClubOf(Player player, Func<int, Response> answer)
    {
        if (player.Club is not { } club) throw new Refused(answer(NoClub));
        return club.Leader == player.Serial ? club : throw new Refused(answer(NotLeader));
    }

    /// <summary>Refuses the request unless it is about a member other than the leader.</summary>
    static void CheckMember(Club club, Player member, Func<int, Response> answer)
    {
        const int NoMember = 3, Leader = 4;
        if (club.Find(member.Serial) == null) throw new Refused(answer(NoMember));
        if (club.Leader == member.Serial) throw new Refused(answer(Leader));
    }

    static void Pay(Player player, int row, Response otherwise)
    {
        BS_SHOPTABLE price = player.Work.Row<BS_SHOPTABLE>(row);
        try
        {
            player.Purse.Add(Purchases.MoneyOf(price.shop_PaymentType), -(long)price.shop_PaymentCost);
        }
        catch (Refused)
        {
            throw new Refused(otherwise);
        }
    }
}
