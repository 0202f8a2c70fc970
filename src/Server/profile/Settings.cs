using Felthaven.Core.Data.Records;
using Felthaven.Server.Accounts;
using Felthaven.Server.Rankings;
using Felthaven.Server.Shots;

namespace Felthaven.Server.Profile;

/// <summary>Stores the player's country and other settings, as the client sends them.</summary>
static class Settings
{
    const int Done = 1;

    [Answers]
    public static void Country(RequestContext context, rq_set_location asked)
    {
        context.Player.Account.Country = context.Row<BS_COUNTRY_TABLE>(asked.location).index;
        RankingWeek.Now(context).Winners.Move(context.Player.Serial, RankingKind.Country, asked.location);
        ShotRound.Move(context.Player);
        context.Answer(new rs_set_location { result = Done, location = asked.location });
    }

    [Answers]
    public static void Refusals(RequestContext context, rq_option asked)
    {
        Account account = context.Player.Account;
        account.RefusesFriends = asked.inviteFriendDeny != 0;
        account.RefusesMatches = asked.inviteMatchDeny != 0;
        context.Answer(new rs_option());
    }

    /// <summary>Marks something as seen for good, like the tutorial, which players would otherwise have to go through again.</summary>
    [Answers(IsSentOnce = true)]
    public static void Event(RequestContext context, rq_set_event asked)
    {
        Account account = context.Player.Account;
        if (asked.eventId is >= 0 and < 31) account.EventMask |= 1 << asked.eventId;
        context.Answer(new rs_set_event { result = Done, eventMask = account.EventMask });
    }

    /// <summary>Accepted without effect: nothing is ever pushed to a desktop.</summary>
    [Answers]
    public static void Push(RequestContext context, rq_register_push _) => context.Answer(new rs_register_push());

    [Answers]
    public static void NoPush(RequestContext context, rq_unregister_push _) => context.Answer(new rs_unregister_push());
}
