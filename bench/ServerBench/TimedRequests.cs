using System.Diagnostics;
using Felthaven.Core.Data.Records;
using Felthaven.Server.Cues;
using Felthaven.Server.Cups;
using Felthaven.Server.Friends;
using Felthaven.Server.Shots;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.ServerBench;

/// <summary>What clients ask at the login, in the lobby's menus and around a match.</summary>
sealed class TimedRequests(House house, Guest guest)
{
    public const int Room = 1101, CupRoom = 1201;

    /// <summary>How often a round times a request that leaves something behind: after thousands of them, it would take longer.</summary>
    const int Few = 5;

    const double LongEnough = 40;

    /// <summary>Fills the processor's caches, see <see cref="Time(Action)"/>.</summary>
    static readonly long[] unrelated = new long[16 << 20];

    static readonly (string Name, Func<Guest, Request> Make)[] all =
    [
        ("A sign of life", static _ => new rq_alive()),
        ("One's own profile", static guest => new rq_user_info { userSerial = guest.Serial }),
        ("A new country", static _ => new rq_set_location { location = Random.Shared.Next(1, 200) }),
        ("One's friends, and who is here", static _ => new rq_friends_here()),
        ("The friends' page", static _ => new rq_facebook_friend_list_end()),
        ("A friend sought by name", static _ => new rq_invite_friend_nickname { nickname = "Player50x" }),
        ("Today's missions", static _ => new rq_mission_status { missionGroup = (int)MISSION_GROUP_TYPE.MISSION_DAILY }),
        ("The day's gifts", static _ => new rq_check_attendance()),
        ("The mails", static _ => new rq_post_list()),
        ("The shop", static _ => new rq_item_sale_data()),
        ("The rooms' events", static _ => new rq_stage_event_list()),
        ("Ranking: the league", static _ => new rq_rb_ranklist { rankType = 1, count = 50 }),
        ("Ranking: one's own row", static _ => new rq_rb_ranklist { rankType = 1, start = -1, count = 1 }),
        ("Ranking: the country", static _ => new rq_rb_ranklist { rankType = 2, count = 50 }),
        ("Ranking: friends", static _ => new rq_rb_ranklist { rankType = 3, count = 50 }),
        ("Ranking: everybody", static _ => new rq_rb_ranklist { rankType = 0, count = 50 }),
        ("Ranking: champions", static _ => new rq_champ_ranklist { count = 50 }),
        ("One's rank in the league", static _ => new rq_my_league_status()),
        ("Last week's first three", static _ => new rq_rb_weekresult()),
        ("Last week's champions", static _ => new rq_champ_weekresult()),
        ("The daily prize", static _ => new rq_confirm_daily_rank_reward()),
        ("A club", static _ => new rq_guild_info { guildSerial = 7 }),
        ("A club by its name", static _ => new rq_guild_info { guildName = "Seven Corners" }),
        ("The club's members", static _ => new rq_guild_members()),
        ("The best clubs", static _ => new rq_guildlist { type = 0, count = 50 }),
        ("Recommended clubs", static _ => new rq_guildlist { type = 2, count = 10 }),
        ("Clubs sought by a part of the name", static _ => new rq_guild_search_name { name = "Lamp" }),
        ("Clubs sought by a common letter", static _ => new rq_guild_search_name { name = "l" }),
        ("Clubs that have invited one", static _ => new rq_guildlist { type = 1, count = 50 }),
        ("The club's history", static _ => new rq_guild_history()),
        ("The club's chat", static _ => new rq_guild_chat_list()),
        ("The rooms", static _ => new rq_stage_list()),
        ("The clubs' rooms", static _ => new rq_guild_stage_list()),
        ("A room's holder", static _ => new rq_stage_guild_info { stageIndex = Room }),
        ("The clubs in a room", static _ => new rq_stage_guildlist { stageIndex = Room }),
        ("Shared shots", static _ => new rq_share_shot_list { count = 20 }),
        ("Shared shots: friends", static _ => new rq_share_shot_list { groupType = 1, count = 20 }),
        ("Shared shots: the club", static _ => new rq_share_shot_list { groupType = 2, count = 20 }),
        ("The best shots", static _ => new rq_best_shot_list()),
    ];

    /// <summary>Number of the last shared shot.</summary>
    long clip;

    /// <summary>Milliseconds that each request takes: the best of all rounds.</summary>
    public Dictionary<string, double> Times { get; } = [];

    /// <summary>Times each request for one more round.</summary>
    public async Task TimeAll()
    {
        foreach ((string name, Func<Guest, Request> make) in all) Note(name, Time(make));
        TimeFriends();
        await TimeShots();
        for (int i = 0; i < Few; i++)
        {
            await TimeMatch();
            await TimeNewcomer();
        }
    }

    /// <summary>
    /// Sends each request once, and returns how many milliseconds it took. If a garbage collection took most of them, that is named
    /// instead.
    /// </summary>
    public IEnumerable<(string Why, double Time)> AskEach()
    {
        guest.IsDeaf = true;
        foreach ((string name, Func<Guest, Request> make) in all)
        {
            Garbage before = Garbage.Now;
            double start = OwnTime.Now;
            guest.Send(make(guest));
            double time = OwnTime.Now - start;
            yield return (before.Blame(time, name), time);
        }

        guest.IsDeaf = false;
    }

    void TimeFriends()
    {
        long friend = 0;
        house.Server.Do(context =>
        {
            friend = context.PlayerOf(guest.Serial).Get<FriendBook>().All[0].Player;
            context.Get<Challenges>(friend).AskedUntil.Clear();
        });
        // The server refuses more than eight in a row.
        NoteMean(
            "A challenge to a friend", [.. Enumerable.Repeat(new rq_pvp_invite { partnerSerial = friend, battleStage = Room }, 5)]);
        guest.IsDeaf = true;
        for (int i = 0; i < Few; i++)
        {
            Note("A cup, drawn and left", Time(DrawCup));
            Note("A cue made of its pieces", Time(MakeCue));
        }

        guest.IsDeaf = false;
    }

    /// <summary>
    /// Times requests that would be refused if they were sent over and over: a player likes a shot once, and shares five a day.
    /// </summary>
    async Task TimeShots()
    {
        const int SharesADay = 5;
        List<long> shots = (await guest.Ask<rs_share_shot_list>(new rq_share_shot_list { count = 20 })).clipSerial;
        // The country in which even a small town has many shots.
        await guest.Ask<rs_set_location>(new rq_set_location { location = 1 });
        Note("Shared shots: the country", Time(static _ => new rq_share_shot_list { groupType = 3, count = 20 }));
        List<byte> record = [100, 0, 0, 0, .. "BZh9"u8, .. new byte[8000]];
        house.Server.Do(context =>
        {
            context.PlayerOf(guest.Serial).Get<LikedShots>().Serials.Clear();
            context.PlayerOf(guest.Serial).Get<SharePoints>().Shares = 0;
        });
        NoteMean("Watching a shared shot", [.. shots.Select(static shot => new rq_play_share_shot { clipSerial = shot })]);
        NoteMean("Liking a shared shot", [.. shots.Select(static shot => new rq_share_shot_recommand { clipSerial = shot })]);
        NoteMean(
            "Sharing a shot",
            [.. Enumerable.Range(0, SharesADay).Select(_ => new rq_shot_clip_share { shotClipId = ++clip, metaData = record })]);
    }

    async Task TimeMatch()
    {
        guest.Leave();
        Note("A login", await Time(() => guest.SignIn(house.Server)));
        guest.IsDeaf = true;
        Note("Looking for an opponent", Time(() => guest.Send(new rq_pvp_register { battleStage = Room })));
        guest.IsDeaf = false;
        house.Pass(TimeSpan.FromSeconds(25));
        await guest.Ask<rs_pvp_ready>(new rq_pvp_ready());
        await guest.Ask<rs_pvp_start>(new rq_pvp_start());
        house.Pass(TimeSpan.FromSeconds(20));
        Note("The end of a match", Time(() => house.Server.RunCommand($"wins {guest.Serial}")));
    }

    async Task TimeNewcomer()
    {
        using Guest newcomer = new();
        await newcomer.SignIn(house.Server);
        house.Server.RunCommand($"level {newcomer.Serial} 10");
        house.Server.RunCommand($"money {newcomer.Serial} gold 50000000");
        newcomer.IsDeaf = true;
        Note("A club, founded and left", Time(() =>
        {
            newcomer.Send(new rq_create_guild { name = "Newcomers", emblem = 1001, location = 1 });
            newcomer.Send(new rq_leave_guild());
        }));
        Note("A deleted account", Time(() => newcomer.Send(new rq_unregist_account())));
    }

    void NoteMean(string name, Request[] requests)
    {
        guest.IsDeaf = true;
        double start = OwnTime.Now;
        foreach (Request request in requests) guest.Send(request);
        Note(name, (OwnTime.Now - start) / requests.Length);
        guest.IsDeaf = false;
    }

    void Note(string name, double time) => Times[name] = Math.Min(Times.GetValueOrDefault(name, double.MaxValue), time);

    double Time(Func<Guest, Request> make)
    {
        guest.IsDeaf = true;
        double start = OwnTime.Now;
        long began = Stopwatch.GetTimestamp();
        int count = 0;
        for (; count == 0 || Stopwatch.GetElapsedTime(began).TotalMilliseconds < LongEnough; count++) guest.Send(make(guest));
        guest.IsDeaf = false;
        return (OwnTime.Now - start) / count;
    }

    void DrawCup()
    {
        house.Server.Do(context => Draw.Arrange(context, CupRoom, [guest.Serial]));
        guest.Send(new rq_pvp_leave());
    }

    /// <summary>The server tells all players of a new cue, for which its owner mustn't have to wait.</summary>
    void MakeCue()
    {
        long pieces = 0;
        house.Server.Do(context =>
        {
            BS_CUE_PIECE cue = context.Data.Tables.Rows<BS_CUE_PIECE>()[0];
            pieces = context.PlayerOf(guest.Serial).CuePieces.Add(cue.index, cue.piece_Count).Serial;
        });
        guest.Send(new rq_piece_complete { pieceSerial = pieces });
    }

    /// <summary>
    /// Empties the processor's caches first: in a large town they are full of other things when a rare request comes, and in a small one
    /// the request would find its own data there.
    /// </summary>
    static double Time(Action action)
    {
        Array.Fill(unrelated, Stopwatch.GetTimestamp());
        double start = OwnTime.Now;
        action();
        return OwnTime.Now - start;
    }

    static async Task<double> Time(Func<Task> action)
    {
        long start = Stopwatch.GetTimestamp();
        await action();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
