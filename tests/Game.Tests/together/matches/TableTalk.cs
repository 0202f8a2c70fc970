using System.Text.RegularExpressions;
using Felthaven.Core.Rules;
using Felthaven.Server;
using Felthaven.Server.Matches;
using ServersMatch = Felthaven.Server.Matches.Match;

namespace Felthaven.Game.Tests.Together.Matches;

/// <summary>Follows a match and records, for each shot, what has happened and what both players have read about it.</summary>
/// <param name="heard">All that the server sends to one of the players.</param>
sealed class TableTalk(GameServer server, Client[] players, List<Message> heard)
{
    readonly string[] read = ["", ""];
    int next;
    long shooter;
    string game = "", what = "";
    PoolTurn pool;
    CaromTurn carom;
    ServersMatch? match;
    bool isRolling;

    /// <param name="What">What the shot was by the rules, as the server has judged it.</param>
    /// <param name="Shooter">What the shooter has read. In the texts the shooter is always called Anna, the opponent Ben.</param>
    public sealed record Shot(string What, string Shooter, string Opponent);

    public List<Shot> Shots { get; } = [];

    /// <summary>The file in which bench/matches collects what was read; null in other runs.</summary>
    public static string? ListFile { get; } = Environment.GetEnvironmentVariable("TALK");

    /// <summary>The player who has to shoot; 0 while balls roll.</summary>
    public long Turn { get; set; }

    /// <summary>Called in each frame.</summary>
    public void Follow()
    {
        if (game == "") game = players[0].Ask(Reader.Game);
        bool wasRolling = isRolling;
        isRolling = players.Any(static player => player.Ask(static () => MatchHelper.GetMatchState() == MatchState.Shot));
        // The shooter reads about a shot before the server has sent it.
        if (isRolling && !wasRolling && Turn != 0)
        {
            Close();
            Turn = 0;
        }

        for (; next < heard.Count; next++)
        {
            switch (heard[next])
            {
                case rs_pvp_turn_start begins:
                    if (Turn != 0)
                    {
                        Close();
                        (what, shooter) = ("lets the time run out", Turn);
                    }

                    Turn = begins.userSerial;
                    break;
                case rs_pvp_shot_b shot:
                    if (Turn != 0) Close();
                    (Turn, shooter) = (0, shot.userSerial);
                    long account = players[0].Ask(Seat.Account);
                    server.Do(context =>
                    {
                        match = context.Get<ServersMatch>(context.PlayerOf(account).Get<MatchStatus>().Match);
                        (pool, carom) = (match.Pool, match.Carom);
                    });
                    break;
                case rs_pvp_shot_result_b result when PoolJudge.For(match!.Rule) is { } judge:
                    PoolReport report = PoolReport.Read(pool.Table, result.contectBall, result.cushionBall, result.ballInfo);
                    what = ShotStory.Describe(pool, judge.Judge(pool, report));
                    break;
                case rs_pvp_shot_result_b result:
                    var worth = (Rule3CushionType)result.cushionBall;
                    int goal = players[0].Ask(static () => MatchHelper.GetGoalScore());
                    what = ShotStory.Describe(carom, worth, CaromJudge.For(match!.Rule)!, goal, match.RaceNumber != 0);
                    break;
            }
        }

        for (int player = 0; player < players.Length; player++)
        {
            string words = players[player].Ask(Reader.Take);
            if (words == "") continue;
            // A comment that comes so late seems to be about the next shot.
            if (Turn != 0) words = Regex.Replace(words, "\"([^\"]+)\"", "\"In the next turn: $1\"");
            read[player] += (read[player] == "" ? "" : Reader.Between) + words;
        }
    }

    /// <summary>Ends the record of the last shot: everything read until now belongs to it.</summary>
    public void Close()
    {
        int own = Array.FindIndex(players, player => player.Ask(Seat.Account) == shooter);
        string[] names =
            [.. players.Select(static player => player.Ask(static () => NetData.Instant.AccountProfile.account.nickName ?? ""))];
        if (what != "") Shots.Add(new(what, Name(read[own]), Name(read[1 - own])));
        (what, read[0], read[1]) = ("", "", "");

        string Name(string words) => words.Replace(names[own], "Anna").Replace(names[1 - own], "Ben");
    }

    public void List()
    {
        Close();
        List(game, Shots);
    }

    /// <summary>
    /// Writes a line for each shot, with tabs: game, event, and what both players have read. Each of the commentator's sentences gets its
    /// own line, with a mark if it praises a shot that came to nothing or regrets one that scored. Numbers become "#", or every shot would
    /// be different.
    /// </summary>
    public static void List(string game, List<Shot> shots)
    {
        if (ListFile is not { } file) return;
        foreach ((string happened, string shooter, string opponent) in shots)
        {
            string[] said = [.. CommentsOf(shooter).Union(CommentsOf(opponent))];
            File.AppendAllLines(file,
            [
                $"{game}\t{happened}\t{Notices(shooter)}\t{Notices(opponent)}",
                .. said.Select(words => $"{game}\t{happened}\tcommentator{(Belies(happened, words) ? ", wrongly" : "")}\t{Alike(words)}"),
            ]);
        }

        static string Notices(string read) =>
            Alike(string.Join(Reader.Between, read.Split(Reader.Between).Where(static one => !IsComment(one))));
        static string Alike(string words) => Regex.Replace(words, @"(?<!\w)-?\d+", "#");
    }

    public static bool HasWrongComment(Shot shot) => CommentsOf(shot.Shooter).Any(words => Belies(shot.What, words));

    static IEnumerable<string> CommentsOf(string read) => read.Split(Reader.Between).Where(IsComment);

    static bool IsComment(string words) => words.StartsWith('"');

    static bool Belies(string happened, string comment)
    {
        const string Praise =
            "Beautiful shot|counts!|the kiss helped|Grand!|What a position|What a break|Two in one|What power|and in!|That's it!";
        const string Regret = "So close|Not far off|more power|between the two|on the outside|too full|too thin|That hurts|Too early|kissed away|Oh no|Wrong ball|Not the 8|Foul!";
        bool hasScored = !happened.Contains("foul") && Regex.IsMatch(happened, @"pots|worth [1-9]");
        return Regex.IsMatch(comment, hasScored ? Regret : Praise);
    }
}
