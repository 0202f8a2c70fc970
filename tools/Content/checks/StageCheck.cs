/*
 * Checks each mission file in steps: the JSON itself, the fields of the stage, its texts, and the
 * balls of its waves. Broken JSON or a stage that StageFile can't parse ends the check of that
 * file, because the later steps need the parsed stage. To report a line, LineOf searches the
 * source text for a word.
 */
using System.Text.Json;
using Felthaven.Core.Data;
using Felthaven.Core.Physics;
using Felthaven.Core.Rules.Stages;

namespace Felthaven.Content.Checks;

/// <summary>Checks mission stages: the game leaves out what it can't read, and shows the bare key of a missing text.</summary>
static class StageCheck
{
    public static void Run(Sources sources)
    {
        foreach (var file in sources.FilesOf("missions", "*.json"))
            foreach (var (line, problem) in Problems(sources, File.ReadAllText(file)))
                sources.Problems.Add(new(file, line), problem);
    }

    static IEnumerable<(int Line, string Problem)> Problems(Sources sources, string text)
    {
        if (WhereItBreaks(text) is { } broken)
            return [broken];
        List<(int, string)> found = [];
        if (StageFile.Parse(text, problem => found.Add((1, problem))) is not { } stage)
            return found;
        if (stage.gamemode is not (GameMode.Mode3Cushion or GameMode.Mode4Ball))
            found.Add((LineOf("gamemode"), "gamemode is 2 for 3-cushion or 3 for 4-ball."));
        if (stage.title == "")
            found.Add((1, "The stage has no title."));
        if (stage.waves.Count == 0)
            found.Add((1, "The stage has no waves."));
        string[] keys = [.. stage.waves.SelectMany(wave => (string[])[wave.message, wave.hint]), stage.title, stage.desc];
        foreach (var key in keys.Distinct())
            if (key != "" && !sources.Texts.Has(key))
                found.Add((LineOf(key), $"There is no text \"{key}\"."));
        for (var wave = 0; wave < stage.waves.Count; wave++)
        {
            if (stage.waves[wave].initballs is not { } balls || WhatIsWrong(balls, stage.gamemode) is not { } wrong)
                continue;
            // Counts only waves that have balls: if waves 1 and 3 have them, wave 3 gets 1, and
            // LineOf passes over the first occurrence.
            var before = stage.waves.Take(wave).Count(earlier => earlier.initballs != null);
            found.Add((LineOf("initballs", before), $"In wave {wave + 1} {wrong}."));
        }
        return found;

        int LineOf(string word, int before = 0)
        {
            var place = text.IndexOf($"\"{word}\"", StringComparison.Ordinal);
            for (; before > 0 && place >= 0; before--)
                place = text.IndexOf($"\"{word}\"", place + 1, StringComparison.Ordinal);
            return text[..Math.Max(0, place)].Count(sign => sign == '\n') + 1;
        }
    }

    static string? WhatIsWrong(IReadOnlyList<StageBall> balls, GameMode game)
    {
        var most = game == GameMode.Mode4Ball ? 4 : 3;
        // If no ball is out of range, the result is a default value, which the pattern rejects. A
        // ball out of range never has index 0, so none is lost.
        if (balls.FirstOrDefault(ball => ball.Index < 0 || ball.Index >= most) is { Index: not 0 } unknown)
            return $"lies a ball {unknown.Index}, but they count from 0 to {most - 1}";
        if (balls.CountBy(ball => ball.Index).FirstOrDefault(ball => ball.Value > 1) is { Value: > 1 } twin)
            return $"ball {twin.Key} lies there twice";
        return IsPossible(balls) ? null : "a ball lies beyond the cushions or in another one";
    }

    static bool IsPossible(IReadOnlyList<StageBall> balls)
    {
        // A ball's centre must stay a radius away from the cushion: (TABLE_W - Ball) / 2 is half
        // the table less that radius. Positions are measured from the middle of the table.
        const double Ball = BallPoolDef.BALL_CUSHION3_D,
            Width = (BallPoolDef.TABLE_W - Ball) / 2, Length = (BallPoolDef.TABLE_L - Ball) / 2;
        // Balls that just touch are allowed. WhatIsWrong has rejected repeated indexes before, so
        // other == ball holds only for the ball itself.
        return balls.All(ball => Math.Abs(ball.X) <= Width && Math.Abs(ball.Y) <= Length)
            && balls.All(ball =>
                balls.All(other => other == ball || Vect.Distance(new(ball.X, ball.Y, 0), new(other.X, other.Y, 0)) >= Ball));
    }

    static (int Line, string Problem)? WhereItBreaks(string text)
    {
        try
        {
            using var file = JsonDocument.Parse(text);
            return null;
        }
        catch (JsonException problem)
        {
            // LineNumber counts from 0, places count from 1.
            return ((int)(problem.LineNumber ?? 0) + 1, problem.Message);
        }
    }
}
