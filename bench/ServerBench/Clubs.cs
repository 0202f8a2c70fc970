/*
 * Stress-tests the clubs of a game server that runs in this process and keeps its accounts in a
 * temporary folder. Check gives the players gold and diamonds, starts their storms together and
 * returns one line of text, or the faults found. Faults come from two places: while answers
 * arrive, each Member compares its purse with the one before and notes a change that doesn't fit
 * the answer. Once the storms have ended, the outer Judge asks the server for its clubs and
 * compares lists, leaders and counts.
 */
namespace Felthaven.ServerBench;

/// <summary>
/// Eight players send club requests at the same time, each over a connection of their own. Afterwards clubs and purses have to be right.
/// </summary>
static class Clubs
{
    /// <summary>
    /// The purse check compares changes with these prices exactly, so they must agree with what the
    /// server charges. The gold pays for 30 foundings, the diamonds for 25 paid changes of name.
    /// </summary>
    const int Players = 8, Gold = 30_000_000, Diamonds = 5000, NamePrice = 200,
        EmblemPrice = 50, FoundingPrice = 1_000_000, CheckInGold = 100;

    /// <summary>
    /// The players share these few names, so that several of them ask for the same one and the
    /// check for double names has something to find.
    /// </summary>
    static readonly string[] names = ["Night Cues", "Late Rails", "Seven Corners", "Blue Cues", "X", "Seven Cues"];

    public static async Task<string> Check(int count)
    {
        DirectoryInfo folder = Directory.CreateTempSubdirectory("felthaven-clubs-");
        GameData data = GameData.Load(Path.Combine(AppContext.BaseDirectory, "resources"), Console.Error.WriteLine);
        using GameServer server = new(
            data, ConnectionSettings.Load(), Path.Combine(folder.FullName, "accounts.db"),
            TimeProvider.System, new Random(), Console.Error.WriteLine);
        // Port 0 lets the system pick a free one, so guests must use the port returned here.
        int port = server.Listen(0);
        Member[] members = [.. Enumerable.Range(0, Players).Select(static _ => new Member())];
        try
        {
            foreach (Member member in members)
            {
                await member.Guest.SignIn(port);
                server.RunCommand($"level {member.Guest.Serial} 10");
                server.RunCommand($"money {member.Guest.Serial} gold {Gold}");
                server.RunCommand($"money {member.Guest.Serial} diamond {Diamonds}");
                // The answer makes Hear take the purse, with the money just given, as its starting
                // point. Otherwise the first judged answer would seem to have brought that money.
                await member.Guest.Ask<rs_alive>(new rq_alive());
            }

            long[] people = [.. members.Select(static member => member.Guest.Serial)];
            // Seeds 0 to 7 make each player's draws repeatable, but not the order in which the
            // server meets the requests of different players.
            await Task.WhenAll(members.Select((member, seed) => Task.Run(() => member.Storm(count / Players, people, new Random(seed)))));
            List<string> faults = [.. members.SelectMany(static member => member.Faults), .. await Judge(members)];
            return $"{count} requests, {members.Sum(static member => member.Granted)} of them granted: {(faults.Count == 0 ? "clubs and purses are right" : string.Join(Environment.NewLine, faults))}";
        }
        finally
        {
            foreach (Member member in members) member.Guest.Dispose();
            // The using above would dispose of the server only after this block, but its database
            // lies in the folder that is deleted next.
            server.Dispose();
            folder.Delete(recursive: true);
        }
    }

    /// <summary>
    /// Checks that each player in a club is listed there once, that its leader is a member, that members are counted right and that no two
    /// clubs have one name.
    /// </summary>
    static async Task<List<string>> Judge(Member[] members)
    {
        List<string> faults = [];
        Guest any = members[0].Guest;
        rs_guildlist clubs = await any.Ask<rs_guildlist>(new rq_guildlist { type = 0, count = 50 });
        if (clubs.name.Distinct(StringComparer.OrdinalIgnoreCase).Count() < clubs.name.Count) faults.Add("Two clubs have one name.");
        // The two lists run parallel: a count and its club's limit have the same index.
        if (clubs.membercount.Where((people, club) => people < 1 || people > clubs.maxMembercount[club]).Any())
            faults.Add("A club is empty, or has more members than seats.");
        foreach (Member member in members)
        {
            int club = (await any.Ask<rs_user_info>(new rq_user_info { userSerial = member.Guest.Serial })).guildSerial;
            // This request names no club, so each member has to ask over a connection of its own.
            long[] people = await member.Clubmates();
            // Serial 0 means no club, and then the player must be missing from the list. In a
            // club, both a lost and a doubled entry are faults.
            if (people.Count(serial => serial == member.Guest.Serial) != (club == 0 ? 0 : 1))
                faults.Add($"{member.Guest.Serial} isn't once in the club {club}.");
            if (club == 0) continue;
            rs_guild_info info = await any.Ask<rs_guild_info>(new rq_guild_info { guildSerial = club });
            if (!people.Contains(info.leaderSerial) || info.memberCount != people.Length)
                faults.Add($"The club {club} has no leader among its members, or miscounts them.");
        }

        return faults;
    }

    /// <summary>A player who checks what each answer has cost or brought.</summary>
    sealed class Member
    {
        readonly List<long> clubmates = [];
        (long Gold, int Diamonds) purse, before;

        public Member() => Guest.Heard += Hear;

        public Guest Guest { get; } = new();

        public List<string> Faults { get; } = [];

        public int Granted { get; private set; }

        /// <summary>Sends random requests, mostly without waiting for answers.</summary>
        public async Task Storm(int count, long[] people, Random random)
        {
            for (int request = 1; request <= count; request++)
            {
                Guest.Send(Wish(people, random));
                // The server closes a connection on which too many answers wait to be read.
                if (request % 20 == 0) await Guest.Ask<rs_alive>(new rq_alive());
            }

            // Waits for the answers still due since the last full twenty. This counts on the
            // server answering in order.
            await Guest.Ask<rs_alive>(new rq_alive());
        }

        public async Task<long[]> Clubmates()
        {
            // Hear appends pages to this list, so those of an earlier call must go first. Guest
            // raises Heard before it completes a waiting request, so pages that precede the end
            // message are in the list when the await returns.
            clubmates.Clear();
            await Guest.Ask<rs_guild_member_list_end>(new rq_guild_members());
            return [.. clubmates];
        }

        static Request Wish(long[] people, Random random)
        {
            // One time in four this is a serial from 0 to 124, whoever that may be; otherwise one
            // of the eight, possibly the sender.
            long anybody = random.Next(4) == 0 ? random.Next(125) : people[random.Next(people.Length)];
            string name = names[random.Next(names.Length)];
            return random.Next(10) switch
            {
                0 or 1 => new rq_create_guild
                {
                    name = name,
                    desc = "",
                    notice = "",
                    emblem = 1000 + random.Next(11),
                    location = 5,
                    isAutoJoin = (byte)random.Next(2),
                },
                2 or 3 => new rq_join_guild { guildSerial = random.Next(45) },
                4 => new rq_leave_guild(),
                5 => new rq_guild_invite { userSerial = anybody },
                6 => random.Next(2) == 0
                    ? new rq_kick_guild_member { userSerial = anybody }
                    : new rq_delegate_master { userSerial = anybody },
                7 => new rq_donate_guild(),
                8 => new rq_guild_change_info { name = name, desc = "Hello", notice = "", isAutoJoin = (byte)random.Next(2) },
                _ => new rq_guild_change_emblem { emblem = 1000 + random.Next(11) },
            };
        }

        void Hear(Message message)
        {
            // Order matters: an update of the purse must be heard before the answer to the request
            // that caused it, or the change is laid to the next answer.
            if (message is rs_user_update update) purse = (update.coin, update.cash);
            else if (message is rs_guild_member_list page) clubmates.AddRange(page.memberSerials);
            else if (message is rs_alive) before = purse;
            else if (ResultOf(message) is { } result) Judge(message, result);
        }

        /// <summary>
        /// A founding granted with 30,000,000 gold in the purse should leave 29,000,000, a change
        /// of (-1,000,000, 0). The same change with a result other than 0 is a fault.
        /// </summary>
        void Judge(Message answer, int result)
        {
            (long Gold, int Diamonds) change = (purse.Gold - before.Gold, purse.Diamonds - before.Diamonds);
            // Moves on after refused requests too, so that a wrong change is reported once and not
            // again with the next answer.
            before = purse;
            if (result == 0) Granted++;
            bool isRight = change == default || (result == 0 && answer switch
            {
                rs_create_guild => change == (-FoundingPrice, 0),
                rs_donate_guild => change == (CheckInGold, 0),
                rs_guild_change_info => change == (0, -NamePrice),
                rs_guild_change_emblem => change == (0, -EmblemPrice),
                _ => false,
            });
            // An unchanged purse passes the test above, but a granted founding or donation must
            // have moved gold. Granted changes of details or emblem may cost nothing.
            bool isFree = change == default && result == 0 && answer is rs_create_guild or rs_donate_guild;
            if (!isRight || isFree) Faults.Add($"{answer.GetType().Name} {result} has changed a purse by {change}.");
        }

        /// <summary>
        /// An answer missing here isn't judged: its cost would be laid to the next judged answer,
        /// or be lost at the next rs_alive.
        /// </summary>
        static int? ResultOf(Message message) => message switch
        {
            rs_create_guild answer => answer.result,
            rs_join_guild answer => answer.result,
            rs_leave_guild answer => answer.result,
            rs_guild_invite answer => answer.result,
            rs_kick_guild_member answer => answer.result,
            rs_delegate_master answer => answer.result,
            rs_donate_guild answer => answer.result,
            rs_guild_change_info answer => answer.result,
            rs_guild_change_emblem answer => answer.result,
            _ => null,
        };
    }
}
