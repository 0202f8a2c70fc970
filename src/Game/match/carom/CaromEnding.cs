namespace Felthaven.Game.Match.Carom;

/// <summary>How a shot will end, worked out before its balls roll.</summary>
/// <param name="Scores">The shot brings points.</param>
/// <param name="MeetsBoth">The cue ball hits both balls that are needed for a point, even if the shot doesn't score.</param>
/// <param name="MeetsRival">4-ball: the cue ball hits the opponent's cue ball.</param>
public readonly record struct CaromEnding(bool Scores, bool MeetsBoth, bool MeetsRival)
{
    /// <summary>Whether this comment, made while the balls roll, will still be true at the end.</summary>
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
