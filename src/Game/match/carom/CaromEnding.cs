namespace Felthaven.Game.Match.Carom;

/// <summary>What will have come of a shot when its balls rest.</summary>
/// <param name="Scores">It brings points.</param>
/// <param name="MeetsBoth">The cue ball meets both balls that make a point, if perhaps in vain.</param>
/// <param name="MeetsRival">4-ball: it meets the opponent's cue ball.</param>
public readonly record struct CaromEnding(bool Scores, bool MeetsBoth, bool MeetsRival)
{
    /// <summary>Whether a line that is said on the way will still be true then.</summary>
    public bool Bears(NARRATION line) => line switch
    {
        (>= NARRATION.SCOREDBYTARGETKISS and <= NARRATION.SCOREDKISSSHOT) or NARRATION.FINISH_ME_GOOD => Scores,
        (>= NARRATION.SHORT_POWER and <= NARRATION.BANK3_OUTSIDE_MISS) or NARRATION.TARGETKISSEDAWAY => !MeetsBoth,
        NARRATION.FIRSTHITBALL_KISS1 or NARRATION.TOO_THICK or NARRATION.TOO_THIN or NARRATION.NOTSCORED_HIT => !Scores,
        NARRATION.NEAR_MISS_FOUL or NARRATION.KISS_SAVE_FOUL => !MeetsRival,
        NARRATION.KISS_MAKE_FOUL => MeetsRival,
        _ => true,
    };
}
