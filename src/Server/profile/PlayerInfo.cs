using Felthaven.Core.Data;
using Felthaven.Server.Accounts;
using Felthaven.Server.Chat;
using Felthaven.Server.Clubs;
using Felthaven.Server.Cues;
using Felthaven.Server.Friends;
using Felthaven.Server.Matches;
using Felthaven.Server.Money;
using Felthaven.Server.Rankings;
using Felthaven.Server.World;

namespace Felthaven.Server.Profile;

/// <summary>What everybody may know about a player.</summary>
static class PlayerInfo
{
    [Answers]
    public static void Send(RequestContext context, rq_user_info asked)
    {
        // At the table, a bot's profile shows the cue with which the bot plays there.
        rs_user_info info = context.Player.Match != null
            ? BotOpponents.Describe(context.Player, asked.userSerial)
            : Of(context, asked.userSerial);
        Encounters own = Encounters.Of(context.Player);
        (info.myWinCount, info.myLoseCount) = (own.WonAgainst(asked.userSerial), own.LostAgainst(asked.userSerial));
        info.totalRank = RankingWeek.Now(context).Rank(RankingKind.Everybody, group: 0).RankOf(asked.userSerial);
        context.Answer(info);
    }

    /// <exception cref="RefusedException">The player has deleted the account. Lists that may hold such players have to leave them
    /// out.</exception>
    public static rs_user_info Of(RequestContext context, long player) =>
        Bot.Find(player) is { } bot ? Of(context, bot) : Of(context.PlayerOf(player));

    /// <summary>
    /// Seconds since a player was last online; 0 for one who is. To their friends, made-up players are always online.
    /// </summary>
    public static long SecondsAway(RequestContext context, long player)
    {
        const int Visit = 30 * 60;
        if (Bot.Find(player) == null)
        {
            if (context.OnlinePlayers.Contains(player)) return 0;
            long lastSeen = context.ReadOrDefault(player, () => context.PlayerOf(player).Account.LastSeen, otherwise: 0);
            return Math.Max(60, context.Seconds - lastSeen);
        }

        // Made-up friends are always online, so that nobody has to play alone.
        if (context.Player.Get<FriendBook>().Find(player) != null) return 0;
        // Other made-up players come online again and again, some rarely. One who has just written to the asking player's club is online,
        // too.
        long came = (context.Seconds + player * 7919) % ((1 + player % 9) * 3 * Visit);
        ChatLine? said = context.Player.Club is not { } club ? null
            : context.ReadOrDefault(
                club.Serial, () => context.Get<ClubChat>(club.Serial).Lines.FindLast(line => line.Player == player), null);
        if (said != null) came = Math.Min(came, Math.Max(0, context.Seconds - said.When));
        return Math.Max(0, came - Visit);
    }

    static rs_user_info Of(Player player)
    {
        try
        {
            if (player.Account.Created == 0) throw new RefusedException(Refusal.UnknownPlayer);
            return Describe(
                player, player.Account, player.Purse, player.Get<PlayerStats>(), player.Cues.Current, player.Get<Membership>().Club);
        }
        catch (InvalidDataException problem)
        {
            // The file holds something of this player that this release doesn't know. Others can still see rankings and lists with the
            // player in them.
            player.Context.Server.Requests.LogOnce(problem.Message);
            return Describe(player, new Account(), new Purse(), new PlayerStats(), cue: null, club: 0);
        }
    }

    static rs_user_info Describe(Player player, Account account, Purse purse, PlayerStats stats, Cue? cue, int club) => new()
    {
        userSerial = player.Serial,
        grade = purse.Grade,
        lv = purse.Level,
        profile = account.Picture != "" ? account.Picture : PictureOf(player.Context, player.Serial),
        nickname = GuestName.Of(account.Name, player.Serial),
        location = account.Country,
        winCnt = [.. stats.Won],
        playCnt = [.. stats.Played],
        wonPrize = stats.Prizes,
        consWinCnt = stats.Series,
        inPocketCnt8Ball = stats.Potted8Ball,
        inPocketCnt9Ball = stats.Potted9Ball,
        successCushion = stats.CaromPoints,
        equippedCueIndex = cue?.Index ?? 0,
        equippedCueGrade = cue?.Grade ?? 0,
        equippedCueLv = cue?.Level ?? 0,
        cueAdvStat = [.. cue?.Parts ?? new int[4]],
        guildSerial = club,
    };

    static string PictureOf(RequestContext context, long player) => context.PictureLink(DrawnFaces.Of(player) + ".jpg");

    static rs_user_info Of(RequestContext context, Bot bot)
    {
        int league = RankingWeek.Now(context).LeagueOf(bot.Serial);
        return new()
        {
            userSerial = bot.Serial,
            grade = league,
            lv = bot.LevelIn(league),
            profile = PictureOf(context, bot.Serial),
            nickname = bot.Name,
            location = bot.Country,
            winCnt = [.. bot.Won],
            playCnt = [.. bot.Played],
            wonPrize = bot.Won.Sum() * 400L,
            consWinCnt = bot.Won[0] % 5,
            inPocketCnt8Ball = bot.Played[0] * 5,
            inPocketCnt9Ball = bot.Played[4] * 4,
            successCushion = bot.Played[2] * 6,
            equippedCueIndex = bot.Cue,
            equippedCueGrade = bot.CueGrade,
            equippedCueLv = Cue.LevelOf(bot.CueGrade),
            cueAdvStat = [.. new Cue { Grade = bot.CueGrade }.Parts],
            guildSerial = context.PlayerOf(bot.Serial).Get<Membership>().Club,
        };
    }
}
