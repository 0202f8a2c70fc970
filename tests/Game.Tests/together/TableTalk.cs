using System.Text.RegularExpressions;
using Felthaven.Core.Rules;
using Felthaven.Server;
using Felthaven.Server.Matches;
using ServersMatch = Felthaven.Server.Matches.Match;

namespace Felthaven.Game.Tests.Together;

/// <summary>Follows a match, and knows of each shot what has happened and what both players have read about it.</summary>
/// <param name="heard">All that the server tells one of them.</param>
sealed class TableTalk(GameServer server, Client[] players, List<Message> heard)
{
    readonly string[] read = ["", ""];
    int next;
    long shooter;
    string game = "", what = "";
    PoolTurn pool;
    ServersMatch? match;

    /// <param name="What">By the rules, as the server has judged it.</param>
    /// <param name="Shooter">What he has read. He is called Anna there, the other one Ben.</param>
    public sealed record Shot(string What, string Shooter, string Opponent);

    public List<Shot> Shots { get; } = [];

    /// <summary>Where bench/matches collects what was read; null where nobody asks for it.</summary>
    public static string? ListFile { get; } = Environment.GetEnvironmentVariable("TALK");

    /// <summary>Who has to shoot; 0 while balls roll.</summary>
    public long Turn { get; set; }

    /// <summary>In each frame.</summary>
    public void Follow()
    {
        if (game == "") game = players[0].Ask(Reader.Game);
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
                    Close();
                    (Turn, shooter) = (0, shot.userSerial);
                    long account = players[0].Ask(Seat.Account);
                    server.Do(work =>
                    {
                        match = work.Get<ServersMatch>(work.PlayerOf(account).Get<Place>().Match);
                        pool = match.Pool;
                    });
                    break;
                case rs_pvp_shot_result_b result:
                    what = PoolJudge.For(match!.Rule) is { } judge ? Describe(judge.Judge(pool, PoolReport.Read(pool.Table, result.contectBall, result.cushionBall, result.ballInfo)))
                        : Describe((Rule3CushionType)result.cushionBall, CaromJudge.For(match.Rule)!);
                    break;
            }
        }

        for (int player = 0; player < players.Length; player++)
        {
            if (players[player].Ask(Reader.Take) is not "" and var words) read[player] += (read[player] == "" ? "" : Reader.Between) + words;
        }
    }

    /// <summary>What was read until now belongs to the last shot.</summary>
    public void Close()
    {
        int own = Array.FindIndex(players, player => player.Ask(Seat.Account) == shooter);
        string[] names = [.. players.Select(static player => player.Ask(static () => NetData.Instant.AccountProfile.account.nickName ?? ""))];
        if (what != "") Shots.Add(new(what, Name(read[own]), Name(read[1 - own])));
        (what, read[0], read[1]) = ("", "", "");

        string Name(string words) => words.Replace(names[own], "Anna").Replace(names[1 - own], "Ben");
    }

    /// <summary>
    /// Lines with tabs: game, event, and what both have read; and each sentence of the commentator by itself. Balls and points by number would
    /// make every shot another one.
    /// </summary>
    public void List()
    {
        if (ListFile is not { } file) return;
        Close();
        foreach ((string happened, string shooter, string opponent) in Shots)
        {
            string[] said = [.. shooter.Split(Reader.Between).Concat(opponent.Split(Reader.Between)).Where(IsComment).Distinct()];
            File.AppendAllLines(file,
            [
                $"{game}\t{happened}\t{Notices(shooter)}\t{Notices(opponent)}",
                .. said.Select(words => $"{game}\t{happened}\tcommentator\t{Alike(words)}"),
            ]);
        }

        static string Notices(string read) => Alike(string.Join(Reader.Between, read.Split(Reader.Between).Where(static one => !IsComment(one))));
        static bool IsComment(string words) => words.StartsWith('"');
        static string Alike(string words) => Regex.Replace(words, @"(?<!\w)-?\d+", "#");
    }

    string Describe(PoolVerdict shot)
    {
        string told = shot.Foul != PoolFoul.None ? $"foul, {shot.Foul}" : shot.Scored.IsEmpty ? "misses" : "pots";
        if (pool.IsBreak) told = "break: " + told;
        if (shot.Group != PlayBallType.None) told += ", gets a group";
        if (shot.Returned != null) told += ", the 9 comes back";
        return told + Winner(shot.Winner);
    }

    string Describe(Rule3CushionType result, CaromJudge judge) => $"{judge.GetType().Name.Replace("Judge", "")}: {result}, worth {judge.PointsOf(result)}" + Winner(match!.Verdict?.Winner);

    string Winner(int? seat) => seat is not { } winner ? "" : match!.Seats[winner].Player == shooter ? ", wins" : ", loses";
}
