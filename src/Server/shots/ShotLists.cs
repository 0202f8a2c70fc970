using Felthaven.Server.Accounts;
using Felthaven.Server.Clubs;
using Felthaven.Server.Friends;
using Felthaven.Server.Profile;
using Felthaven.Server.World;

namespace Felthaven.Server.Shots;

/// <summary>Lists the shared shots, and lets players watch and like them.</summary>
static class ShotLists
{
    const int OnePage = 20;

    enum Group
    {
        All,
        Friends,
        Club,
        Country,
    }

    [Answers]
    public static void List(Work work, rq_share_shot_list asked)
    {
        ShotRound round = ShotRound.Current(work);
        Predicate<long> isInGroup = PlayersOf((Group)asked.groupType, work.Player);
        (SharedShot Shot, int Likes)[] all =
            [.. round.Visible.Where(shot => (int)shot.Game == asked.modeType && isInGroup(shot.Player)).Select(shot => (shot, round.LikesOf(shot)))];
        var ranked = all.OrderByDescending(static one => one.Likes).ThenBy(static one => one.Shot.Serial);
        // Former releases left the shots of deleted accounts in the round.
        rs_share_shot_list page = Rows(work, ranked.Skip(asked.start).Take(Math.Min((int)asked.count, OnePage)).Where(one => FriendBook.Exists(work, one.Shot.Player)));
        (page.groupType, page.modeType, page.searchWord, page.start) = (asked.groupType, asked.modeType, asked.searchWord, asked.start);
        (page.totalCount, page.maxRecommandedCount) = (all.Length, all.Select(static one => one.Likes).DefaultIfEmpty().Max());
        work.Answer(page);
    }

    [Answers]
    public static void ListBest(Work work, rq_best_shot_list asked)
    {
        const int Best = 2, Winner = 3;
        ShotRound round = ShotRound.Current(work);
        SharedShot[] best = [.. round.Best.Where(shot => (int)shot.Game == asked.modeType && FriendBook.Exists(work, shot.Player))];
        rs_best_shot_list answer = Rows(work, best.Select(static shot => (shot, shot.Likes))).As<rs_best_shot_list>();
        answer.modeType = asked.modeType;
        answer.clipStatus = [.. best.Select(shot => round.HasWon(shot) ? Winner : Best)];
        work.Answer(answer);
    }

    [Answers]
    public static void Play(Work work, rq_play_share_shot asked)
    {
        const int Unknown = 1;
        SharedShot? shot = ShotRound.Current(work).Find(asked.clipSerial);
        work.Answer(new rs_play_share_shot
        {
            result = shot == null ? Unknown : 0,
            clipSerial = asked.clipSerial,
            metaData = shot == null ? [] : [.. shot.Recording == "" ? work.Get<ShotRecord>(shot.Serial).Content : FirstShots.Read(work, shot.Recording)],
        });
    }

    [Answers]
    public static void Like(Work work, rq_share_shot_recommand asked)
    {
        const int Unknown = 1, LikedBefore = 2, Own = 3;
        ShotRound round = ShotRound.Current(work);
        SharedShot? shot = round.Find(asked.clipSerial);
        List<long> liked = work.Player.Get<LikedShots>().Serials;
        int refusal = shot == null ? Unknown : shot.Player == work.Player.Serial ? Own : liked.Contains(shot.Serial) ? LikedBefore : 0;
        if (refusal == 0)
        {
            liked.RemoveAll(old => round.Find(old) == null);
            liked.Add(shot!.Serial);
            shot.Likes++;
        }

        work.Answer(new rs_share_shot_recommand { result = refusal, clipSerial = asked.clipSerial, recommandedCount = shot == null ? 0 : round.LikesOf(shot) });
    }

    static Predicate<long> PlayersOf(Group group, Player player) => group switch
    {
        Group.All => static _ => true,
        Group.Friends => player.Get<FriendBook>().All.Select(static friend => friend.Player).ToHashSet().Contains,
        Group.Club => (player.Club?.Members ?? []).Select(static member => member.Player).ToHashSet().Contains,
        Group.Country => sharer => (Bot.Find(sharer)?.Country ?? player.Work.PlayerOf(sharer).Account.Country) == player.Account.Country,
        _ => static _ => false,
    };

    static rs_share_shot_list Rows(Work work, IEnumerable<(SharedShot, int)> shots)
    {
        rs_share_shot_list rows = new();
        foreach ((SharedShot shot, int likes) in shots)
        {
            rs_user_info player = PlayerInfo.Of(work, shot.Player);
            Club? club = player.guildSerial == 0 ? null : work.Clubs.Find(player.guildSerial);
            rows.clipSerial.Add(shot.Serial);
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
            rows.elapseTime.Add((long)(work.Now - shot.Time).TotalSeconds);
        }

        return rows;
    }
}

/// <summary>Shots that a player has liked; each counts once.</summary>
[KeptAs("LikedShots")]
public sealed class LikedShots : PlayerPart
{
    public List<long> Serials { get; set; } = [];
}
