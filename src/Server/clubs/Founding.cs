/*
 * Founds a club for a player who pays for it in gold. Judge checks the request and gives the first
 * reason against it, which Found throws as a refusal before anything has changed. Only then is the
 * price taken, the club made with the player as leader and its texts, emblem and rules filled in.
 */
using Felthaven.Core.Data.Records;
using Felthaven.Server.Money;

namespace Felthaven.Server.Clubs;

static class Founding
{
    const int PriceRow = 110004;
    const int Done = 0, InClub = 1, NameTaken = 2, LevelTooLow = 3, GoldShort = 4,
        WrongLength = 5, NameNotAllowed = 6, TextTooLong = 7, Failed = 8;

    [Answers]
    public static void Found(RequestContext context, rq_create_guild asked)
    {
        Player player = context.Player;
        string name = asked.name.Trim();
        long price = (long)context.Row<BS_SHOPTABLE>(PriceRow).shop_PaymentCost;
        if (Judge(player, asked, name, price) is var result and not Done)
            throw new RefusedException(new rs_create_guild { result = (byte)result });
        player.Purse.Gold -= price;
        Club club = context.Clubs.Found(name, player);
        (club.Description, club.Notice) = (asked.desc.Trim(), asked.notice.Trim());
        (club.Emblem, club.Country, club.IsOpen) = (asked.emblem, asked.location, asked.isAutoJoin != 0);
        // The register placed the club when its leader was added, but IsOpen was still false then.
        // Without this second call an open club would be missing from the list of clubs with
        // seats.
        club.Place();
        OwnClub.SendStatus(player);
        context.Answer(new rs_create_guild { result = Done, guildSerial = club.Serial });
    }

    static int Judge(Player player, rq_create_guild asked, string name, long price)
    {
        // The order decides which reason the player sees if several apply. A level or an amount of
        // gold exactly at the limit is enough.
        if (player.HasClub) return InClub;
        if (!ClubWords.IsRightLength(name)) return WrongLength;
        if (!ClubWords.IsAllowed(player.Context, name)) return NameNotAllowed;
        if (ClubWords.IsTaken(player.Context, name)) return NameTaken;
        if (Math.Max(asked.desc.Length, asked.notice.Length) > ClubWords.LongestText) return TextTooLong;
        if (player.Purse.Level < player.Context.Data.Parameters.ClubCreationLvLimit) return LevelTooLow;
        if (player.Purse.Gold < price) return GoldShort;
        return Club.IsEmblem(asked.emblem) && player.Context.Data.Tables.FindData<BS_COUNTRY_TABLE>(asked.location) != null ? Done : Failed;
    }
}
