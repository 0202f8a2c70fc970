/*
 * Turns a text of carom shots into one line of verdicts per shot. Each line is simulated by
 * ShotList.Play, which calls Watch as it goes, so that a pattern analyser can follow the running
 * table. Afterwards CaromJudge rates the recorded events, and Describe joins that result with the
 * analyser's facts.
 */
using System.Globalization;
using Felthaven.Core.Data.Parameters;
using Felthaven.Core.Physics;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Core.Rules.Carom;

/// <summary>
/// Plays a list of carom shots, written as for <see cref="ShotList"/>, and writes what each was worth: "result foul first second
/// cushions pattern", then the facts that hold.
/// </summary>
public static class JudgedCaromShots
{
    /// <summary>
    /// The elapsed time given to the analyser at each call that isn't a stroke; it is fixed, not
    /// measured.
    /// </summary>
    const double Step = 0.02;

    public static void Judge(TextReader shots, TextWriter answers)
    {
        while (shots.ReadLine() is { } line)
        {
            // Blank lines get no answer, so the answers can be fewer than the lines read.
            if (string.IsNullOrWhiteSpace(line)) continue;
            answers.Write(Judge(line));
            answers.Write('\n');
        }
    }

    static string Judge(string line)
    {
        // Line[0] alone picks the rule below, which works because only these two beginnings pass.
        if (!line.StartsWith("3cushion ", StringComparison.Ordinal) && !line.StartsWith("4ball ", StringComparison.Ordinal))
        {
            throw new FormatException($"This is no carom shot: \"{line}\"");
        }

        CaromBilliardsPattern? analyser = null;
        TableWorld table = ShotList.Play(line, out _, Watch);
        CaromJudge judge = CaromJudge.For(line[0] == '4' ? EGAME_ROOM_RULE1._4BALL_NO_CUSHION : EGAME_ROOM_RULE1._3CUSHION_STANDARD)!;
        Rule3CushionType result = judge.ResultOf(CaromReport.Read(table.Physic.get_3Cushion_events(), 0), rival: 1, isOver: true);
        return string.Join(' ', Describe(result, analyser!));

        void Watch(TableWorld running, bool isStroke)
        {
            // The first stroke creates the analyser and a later one restarts it, so a stroke has
            // to be reported before any step.
            if (isStroke) (analyser ??= new CaromBilliardsPattern(running)).Start(new PAM().C3_MaxSpinY);
            else analyser!.Update(Step);
        }
    }

    static IEnumerable<string> Describe(Rule3CushionType result, CaromBilliardsPattern analyser)
    {
        CaromEventAnalData facts = analyser.Facts;
        int foul = result == Rule3CushionType.RuleFoul ? 1 : 0;
        foreach (int number in (int[])[(int)result, foul, facts.FirstHitBallId, facts.TargetHitBallId, facts.WallHitCount])
            yield return number.ToString(CultureInfo.InvariantCulture);

        // The tag is always the sixth word. A later "grand" is the separate fact, so "grand" can
        // appear twice.
        yield return Cushion3PatternName.GetTag(analyser.Get3CushionPatterns());
        if (facts.BankCount > 0) yield return "bank";
        if (facts.IsFollowShot) yield return "follow";
        if (facts.IsDrawShot) yield return "draw";
        if (facts.IsReverseSpin) yield return "reverse-spin";
        if (facts.IsCutShot) yield return "cut-shot";
        if (facts.IsKissShot) yield return "kiss-shot";
        if (facts.IsGrandRotation) yield return "grand";
        if (facts.TriedPattern != _3CUSHION_PATTERN.NONE) yield return "tried-" + Cushion3PatternName.GetTag(facts.TriedPattern);
        if (facts.WallRotation == ROTATIONTYPE.ROTATE_CW) yield return "clockwise";
        if (facts.WallRotation == ROTATIONTYPE.ROTATE_CCW) yield return "counter-clockwise";
        if (facts.FirstBallKissCount > 0) yield return "first-kissed";
        if (facts.TargetBallKissCount > 0) yield return "target-kissed";
        if (facts.RivalCueballHit) yield return "rival-hit";
        if (facts.IsScored) yield return "scored";
    }
}
