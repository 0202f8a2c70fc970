/*
 * Turns each line of text into a turn and a shot report, has the judge that PoolJudge.For picks
 * rule on them, and words the verdict as six fields. The public Judge loops over the input, while
 * the private one parses a line with ReadLists and hands the verdict to Describe. Nothing is kept
 * between lines, so each must carry the whole position. A line that can't be parsed throws and
 * ends the run, after the earlier answers have been written.
 */
using System.Globalization;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Core.Rules;

/// <summary>
/// Judges a list of pool shots and writes a line for each, so that rules can be tried without a table. A shot is "game rule turn", then
/// named lists: <c>8ball 1 open table 1 3 8 9 first 3 cushions 3 potted 9 0</c>. An answer is "foul group next cue-ball returned winner".
/// </summary>
public static class JudgedShots
{
    static readonly string[] listNames = ["table", "cards", "call", "time", "first", "cushions", "potted"];
    /// <summary>
    /// Indexed by the value of PoolFoul, so the order must match that enum.
    /// </summary>
    static readonly string[] fouls = ["fair", "time", "nothing-hit", "cue-potted", "no-cushion", "weak-break", "wrong-ball"];

    public static void Judge(TextReader shots, TextWriter answers)
    {
        while (shots.ReadLine() is { } line)
        {
            // Blank lines get no answer.
            if (string.IsNullOrWhiteSpace(line)) continue;
            answers.Write(Judge(line));
            answers.Write('\n');
        }
    }

    static string Judge(string line)
    {
        string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // The rule number alone picks the judge; a carom or undefined rule gives null and is
        // refused here.
        if (words.Length < 4 || PoolJudge.For((EGAME_ROOM_RULE1)Number(words[1])) is not { } judge)
        {
            throw new FormatException($"A shot begins with game, rule and turn, then come its lists: \"{line}\"");
        }

        Dictionary<string, List<int>> lists = ReadLists(words[3..]);
        PoolTurn turn = new()
        {
            IsBreak = words[2] == "break",
            Group = words[2] switch
            {
                "solids" => PlayBallType.SolidBall,
                "stripes" => PlayBallType.StripeBall,
                "break" or "open" or "play" => PlayBallType.None,
                _ => throw new FormatException($"Unknown turn \"{words[2]}\""),
            },
            Table = BallSet.Of(lists["table"]),
            Cards = BallSet.Of(lists.GetValueOrDefault("cards", [])),
            CalledPocket = lists.TryGetValue("call", out List<int>? call) ? call[0] : null,
        };
        // The bare word is enough, since only its presence counts; the lists of the shot itself
        // are then not needed.
        if (lists.ContainsKey("time")) return Describe(turn, PoolJudge.JudgeTimeOut(turn));
        List<int> potted = lists["potted"];
        // Potted numbers come in pairs of ball and pocket: "9 0 3 2" is the 9 in pocket 0 and the
        // 3 in pocket 2. A first ball of 0 means that nothing was hit.
        return Describe(turn, judge.Judge(turn, new PoolReport(
            lists["first"][0],
            BallSet.Of(lists["cushions"]),
            [.. potted.Chunk(2).Select(pair => new PottedBall(pair[0], pair[1]))])));
    }

    static Dictionary<string, List<int>> ReadLists(string[] words)
    {
        Dictionary<string, List<int>> lists = [];
        List<int> current = [];
        foreach (string word in words)
        {
            // The dictionary and current share one list, so the numbers that follow land under
            // this name. A repeated name throws.
            if (listNames.Contains(word)) lists.Add(word, current = []);
            else current.Add(Number(word));
        }

        return lists;
    }

    static string Describe(PoolTurn turn, PoolVerdict verdict)
    {
        string foul = fouls[(int)verdict.Foul];
        if (verdict.Winner is { } winner) return $"{foul} - - - - {Who(winner)}";
        // Names only a group decided by this shot; a shooter who already had one gets "-".
        string group = verdict.Group switch
        {
            PlayBallType.SolidBall => "solids",
            PlayBallType.StripeBall => "stripes",
            _ => "-",
        };
        // Judge clears IsBreak, so "break" appears only after a time-out on the break.
        string cueBall = verdict.Next switch
        {
            { IsBreak: true } => "break",
            { BallInHand: true } => "hand",
            _ => "lies",
        };
        return $"{foul} {group} {Who(verdict.Next.Seat)} {cueBall} {verdict.Returned?.ToString(CultureInfo.InvariantCulture) ?? "-"} -";

        string Who(int seat) => seat == turn.Seat ? "shooter" : "other";
    }

    static int Number(string word) => int.Parse(word, CultureInfo.InvariantCulture);
}
