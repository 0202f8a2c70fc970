namespace Felthaven.Game.Match.Carom;

/// <summary>
/// Comments on a carom shot while it runs: on each event once, and only when players can see it. A line that follows at once is added below
/// the last one, with an "and" or "but" where the mood changes. Nothing is said that the end of the shot would prove wrong.
/// </summary>
public sealed class CaromCommentary
{
    /// <summary>Seconds within which a new line is added to the last one.</summary>
    const float Together = 0.5f;

    readonly HashSet<NARRATION> said = [];
    NARRATION waiting;
    float since;
    string lastMessage = "";
    CommentaryFace lastFace;
    float? lastTime;
    CaromEnding ending;

    /// <summary>Whether a character has forgiven the foul.</summary>
    public bool IsForgiven { get; set; }

    /// <summary>Called when a shot is struck.</summary>
    /// <param name="ending">How the shot will end, which the table has worked out in advance.</param>
    public void Begin(CaromEnding ending)
    {
        said.Clear();
        (waiting, lastMessage, lastTime) = (NARRATION.NONE, "", null);
        (this.ending, IsForgiven) = (ending, false);
    }

    public void Update(CaromEventAnalData shot)
    {
        Take(shot);
        if (waiting != NARRATION.NONE && Clock.Game - since >= DelayOf(waiting) && !IsOpen(shot)) Speak(shot);
    }

    /// <summary>Whether it is too early to say that the shot falls short: the cue ball still rolls.</summary>
    bool IsOpen(CaromEventAnalData shot) =>
        waiting == NARRATION.SHORT_POWER && Vect.vec_abs(GameManager.Instant!.GetBall(shot.CueBallId)!.v) > 0;

    /// <summary>Called when all balls rest: says at once what still waits.</summary>
    /// <param name="isLastShot">The match is over, so nobody cares how the balls lie for the next shot.</param>
    public void End(CaromEventAnalData shot, bool isLastShot)
    {
        if (isLastShot && shot.Pending is >= NARRATION.FINISH_ME_GOOD and <= NARRATION.FINISH_RIVAL_WORST) shot.TakeNarration();
        Take(shot);
        if (waiting != NARRATION.NONE) Speak(shot);
    }

    void Take(CaromEventAnalData shot)
    {
        // Three dots are only shown if nothing else was said about this shot.
        if (shot.Pending == NARRATION.NONE || (shot.Pending == NARRATION.DOT3 && said.Count > 0)) return;
        (NARRATION line, bool replaces) = shot.TakeNarration();
        if (!ending.Bears(line) || (IsForgiven && line == NARRATION.FOUL)) return;
        if (!said.Add(line)) return;
        if (replaces || IsOpen(shot))
        {
            said.Remove(waiting);
            waiting = NARRATION.NONE;
        }

        if (waiting != NARRATION.NONE) Speak(shot);
        (waiting, since) = (line, Clock.Game);
    }

    void Speak(CaromEventAnalData shot)
    {
        NARRATION line = waiting;
        waiting = NARRATION.NONE;
        string message = TextOf(line, shot.StreakCount);
        if (message == "") return;
        CommentaryFace face = FaceOf(line);
        // A line with the same face replaces the last one, unless both are regrets.
        bool isAddition = face != lastFace || face == CommentaryFace.Sorry;
        if (lastTime is { } time && Clock.Game - time < Together && isAddition && !lastMessage.Contains(message))
        {
            string join = face == lastFace ? "" : Texts.Get(face is CommentaryFace.Happy or CommentaryFace.Best ? Say.And : Say.But);
            message = lastMessage[(lastMessage.LastIndexOf('\n') + 1)..] + join + "\n" + message;
        }

        (lastMessage, lastFace, lastTime) = (message, face, Clock.Game);
        CommentaryBubble.Instant?.Show(face, message);
    }

    static float DelayOf(NARRATION line) => line switch
    {
        NARRATION.SCOREDNICE or NARRATION.CAN_BECOME_FOUL or NARRATION.FOUL => 0f,
        NARRATION.FIRSTHITBALL_KISS1 or NARRATION.TARGETKISSEDAWAY or NARRATION.NOTSCORED_HIT or NARRATION.SCOREDBYTARGETKISS
            or NARRATION.SCOREDBYFIRSTKISS or NARRATION.SCOREDGRANDROTATION or NARRATION.TARGETKISSEDCANFOUL => 0.2f,
        _ => 0.05f,
    };

    static CommentaryFace FaceOf(NARRATION line) => line switch
    {
        (>= NARRATION.SCOREDBYTARGETKISS and <= NARRATION.SCOREDKISSSHOT) or NARRATION.FINISH_ME_GOOD or NARRATION.FINISH_RIVAL_WORST =>
            CommentaryFace.Best,
        NARRATION.NEAR_MISS_FOUL => CommentaryFace.Happy,
        NARRATION.ULTRA_THIN or NARRATION.KISS_SAVE_FOUL => CommentaryFace.Smile,
        NARRATION.CAN_COLLIDE or NARRATION.CAN_COLLIDE_SLOW or NARRATION.TARGETKISSED or NARRATION.TRYKISSSHOT or NARRATION.DOT3 =>
            CommentaryFace.Flat,
        _ => CommentaryFace.Sorry,
    };

    static string TextOf(NARRATION line, int streak)
    {
        string row = streak > 0 ? Say.PointsInARow(streak + 1) : "";
        return line switch
        {
            NARRATION.DOT3 => "...",
            // The opponent plays next. The line names them, since the turn may have passed by the time it is read.
            NARRATION.FINISH_RIVAL_GOOD => Say.ThatLeavesAnEasyShot(MatchHelper.NameOf(MatchHelper.GetPrevTurnPlayer())),
            NARRATION.FINISH_RIVAL_WORST => Say.ThatLeavesSomebodyAHardShot(MatchHelper.NameOf(MatchHelper.GetPrevTurnPlayer())),
            _ when KeyOf(line) is { } key => Texts.Format(key, row).Trim(),
            _ => "",
        };
    }

    static string? KeyOf(NARRATION line) => line switch
    {
        NARRATION.CAN_COLLIDE => Say.WillItHit,
        NARRATION.CAN_COLLIDE_SLOW => Say.SlowlySlowlyWillItGetThere,
        NARRATION.SHORT_POWER => Say.OhALittleMorePower,
        NARRATION.NEAR_MISS => Say.SoClose,
        NARRATION.ENOUGH_MISS => Say.NotFarOff,
        NARRATION.BANK3_INTERSECT_NEAR_MISS => Say.RightBetweenTheTwo,
        NARRATION.BANK3_INTERSECT_MISS => Say.StraightThroughBetweenTheTwo,
        NARRATION.BANK3_OUTSIDE_MISS => Say.ItPassesBothOnTheOutside,
        NARRATION.ULTRA_THIN => Say.AsThinAsItGets,
        NARRATION.TOO_THICK => Say.ThatWasTooFull,
        NARRATION.TOO_THIN => Say.ThatWasTooThin,
        NARRATION.TRYKISSSHOT => Say.ThatsMeantToBeAKiss,
        NARRATION.FIRSTHITBALL_KISS1 => Say.AKissThatHurts,
        NARRATION.NOTSCORED_HIT => Say.TooEarlyItNeededThreeCushions,
        NARRATION.SCOREDBYTARGETKISS => Say.Form.WhatLuckTheKissHelped,
        NARRATION.SCOREDBYFIRSTKISS => Say.Form.AKissAndStillItCounts,
        NARRATION.SCOREDGRANDROTATION => Say.AllAroundTheTableGrand,
        NARRATION.SCORENARROWLY => Say.Form.JustTouchedItAndItCounts,
        NARRATION.SCOREDNICE => Say.Form.BeautifulShot,
        NARRATION.TARGETKISSEDAWAY => Say.TheLastBallWasKissedAway,
        NARRATION.TARGETKISSED => Say.TheLastBallIsMoving,
        NARRATION.TARGETKISSEDCANFOUL => Say.TheKissMayTurn,
        NARRATION.CAN_BECOME_FOUL => Say.CarefulTheOtherCueBall,
        NARRATION.KISS_SAVE_FOUL => Say.SavedByAKiss,
        NARRATION.KISS_MAKE_FOUL => Say.TheKissSends,
        NARRATION.SCREAM_NOPOWER => Say.PleaseStopPleaseStop,
        NARRATION.NEAR_MISS_FOUL => Say.PhewJustPastTheOtherCue,
        NARRATION.FOUL => Say.ItHitTheOtherCueBall,
        NARRATION.FINISH_ME_GOOD => Say.WhatAPositionGoOnLike,
        NARRATION.FINISH_ME_WORST => Say.ThatLeavesAHardShot,
        _ => null,
    };
}
