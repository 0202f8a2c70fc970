/*
 * Answers requests to page through the shared shots, list the best ones, play a recording and like
 * a shot. Each handler gets its round from `ShotRound.Current`, which may first end a round and
 * count likes that have come due, so ranks are read after that. `List` and `ListBest` both fill
 * their answers through `Rows`. A like is noted in the player's `LikedShots`, added to the shot,
 * and then brought into the ranking.
 */
using Felthaven.Server.Accounts;
using Felthaven.Server.Clubs;
using Felthaven.Server.Friends;
using Felthaven.Server.Profile;

namespace Felthaven.Server.Shots;

/// <summary>Lists the shared shots, and lets players watch and like them.</summary>
static class ShotLists
{
    const int OnePage = 20;

    /// <summary>
    /// Clients send these as numbers, from 0 for `All` to 3 for `Country`, so their order must
    /// stay. Other numbers get an empty list.
    /// </summary>
    enum Group
    {
        All,
        Friends,
        Club,
        Country,
    }

    [Answers]
    public static void List(RequestContext context, rq_share_shot_list asked)
    {
        ScoreList ranked = ListOf(ShotRound.Current(context).Shots, (SharedGame)asked.modeType, (Group)asked.groupType, context.Player);
        IEnumerable<ScoreEntry> rows = ranked.Rows(asked.start, Math.Min((int)asked.count, OnePage));
        // Likes come from the list's score, which includes those of made-up players; `shot.Likes`
        // doesn't during the round.
        rs_share_shot_list page = Rows(context, rows.Select(row => (context.Get<SharedShot>(row.Number), RankedShots.LikesOf(row))));
        (page.groupType, page.modeType, page.searchWord, page.start) = (asked.groupType, asked.modeType, asked.searchWord, asked.start);
        (page.totalCount, page.maxRecommandedCount) = (ranked.Count, ranked.Count == 0 ? 0 : RankedShots.LikesOf(ranked[0]));
        context.Answer(page);
    }

    [Answers]
    public static void ListBest(RequestContext context, rq_best_shot_list asked)
    {
        const int Best = 2, Winner = 3;
        ShotRound round = ShotRound.Current(context);
        // An array, because it is read twice: the rows and `clipStatus` must match place by place.
        // Shots of deleted accounts stay in `Best` and are left out here.
        SharedShot[] best =
        [
            .. round.Best.Select(context.Get<SharedShot>)
                .Where(shot => (int)shot.Game == asked.modeType && FriendBook.Exists(context, shot.Player)),
        ];
        // The end of the round has added the made-up players' likes to `Likes`, so nothing is
        // added here.
        rs_best_shot_list answer = Rows(context, best.Select(static shot => (shot, shot.Likes))).As<rs_best_shot_list>();
        answer.modeType = asked.modeType;
        answer.clipStatus = [.. best.Select(shot => round.HasWon(shot) ? Winner : Best)];
        context.Answer(answer);
    }

    [Answers]
    public static void Play(RequestContext context, rq_play_share_shot asked)
    {
        const int Unknown = 1;
        SharedShot? shot = ShotRound.Current(context).Find(asked.clipSerial);
        context.Answer(new rs_play_share_shot
        {
            result = shot == null ? Unknown : 0,
            clipSerial = asked.clipSerial,
            metaData = shot == null
                ? []
                : [.. shot.Recording == "" ? context.Get<ShotRecord>(shot.Number).Content : FirstShots.Read(context, shot.Recording)],
        });
    }

    [Answers]
    public static void Like(RequestContext context, rq_share_shot_recommand asked)
    {
        const int Unknown = 1, LikedBefore = 2, Own = 3;
        ShotRound round = ShotRound.Current(context);
        SharedShot? shot = round.Find(asked.clipSerial);
        LikedShots liked = context.Player.Get<LikedShots>();
        int refusal = shot == null ? Unknown
            : shot.Player == context.Player.Serial ? Own
            : liked.Serials.Contains(shot.Number) ? LikedBefore
            : 0;
        if (refusal == 0)
        {
            // No refusal means that the shot was found, so it isn't null from here on.
            liked.Add(round, shot!);
            shot!.Likes++;
            // The new rank is computed from `Likes`, so the like must be added before. A best shot
            // stands in no list, and placing it would put it into this round.
            if (!round.IsBest(shot)) round.Shots.Place(shot);
        }

        context.Answer(new rs_share_shot_recommand
        {
            result = refusal,
            clipSerial = asked.clipSerial,
            recommandedCount = shot == null ? 0 : round.LikesOf(shot),
        });
    }

    /// <summary>
    /// The lists for all and for a country are kept up to date elsewhere; those for friends and
    /// club are put together for each request from the members' shots. A player without a club gets
    /// an empty list.
    /// </summary>
    static ScoreList ListOf(RankedShots shots, SharedGame game, Group group, Player player) => group switch
    {
        // Each new name would make a list that stays in memory.
        _ when !Enum.IsDefined(game) => new([]),
        Group.All => shots.Of(game),
        Group.Friends => shots.Of(game, player.Get<FriendBook>().All.Select(static friend => friend.Player)),
        Group.Club => shots.Of(game, (player.Club?.Members ?? []).Select(static member => member.Player)),
        Group.Country => shots.Of(game, player.Account.Country),
        _ => new([]),
    };

    /// <summary>
    /// Fills parallel columns: entry 2 of each belongs to the third shot. A shot must therefore add
    /// one value to each column, which is why a missing club still gives "" and 0.
    /// </summary>
    static rs_share_shot_list Rows(RequestContext context, IEnumerable<(SharedShot, int)> shots)
    {
        rs_share_shot_list rows = new();
        foreach ((SharedShot shot, int likes) in shots)
        {
            rs_user_info player = PlayerInfo.Of(context, shot.Player);
            Club? club = player.guildSerial == 0 ? null : context.Clubs.Find(player.guildSerial);
            rows.clipSerial.Add(shot.Number);
            rows.userSerial.Add(shot.Player);
            rows.nickName.Add(player.nickname);
            rows.profile.Add(player.profile);
            rows.location.Add(player.location);
            rows.grade.Add(player.grade);
            rows.lv.Add(player.lv);
            rows.guildSerial.Add(player.guildSerial);
            rows.guildName.Add(club?.Name ?? "");
            rows.guildEmblem.Add(club?.Emblem ?? 0);
            rows.symbolMask.Add(shot.Badges);
            rows.recommandedCount.Add(likes);
            rows.elapseTime.Add((long)(context.Now - shot.Time).TotalSeconds);
        }

        return rows;
    }
}

/// <summary>Shots that a player has liked; each counts once.</summary>
[StorageName("LikedShots")]
public sealed class LikedShots : PlayerPart
{
    public List<long> Serials { get; set; } = [];

    /// <summary>The last round in which the player has liked a shot.</summary>
    public int Round { get; set; }

    internal void Add(ShotRound round, SharedShot shot)
    {
        // Compared before `Round` is updated, so old serials are cleared at the first like in a
        // new round. Liked in round 5, a shot that became one of the best is kept in round 6 and
        // can't be liked again; the others are dropped.
        if (Round != round.Round) Serials.RemoveAll(old => !round.Has(old));
        Round = round.Round;
        Serials.Add(shot.Number);
    }
}
