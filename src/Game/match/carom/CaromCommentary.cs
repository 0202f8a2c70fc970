namespace Felthaven.Game.Match.Carom;

/// <summary>
/// Says what happens during a shot, once each, and not before one can see it. Where the next line comes at once and with another
/// face, a word joins both.
/// </summary>
public sealed class CaromCommentary
{
    /// <summary>Seconds in which a line still belongs to the one before.</summary>
    const float Together = 0.5f;

    readonly HashSet<NARRATION> said = [];
    NARRATION waiting;
    float since;
    string lastMessage = "";
    CommentaryFace lastFace;
    float? lastTime;

    /// <summary>The analysis calls a shot scored that brings nothing in this match.</summary>
    public bool IsWorthless { get; set; }

    /// <summary>A character has made up for the foul.</summary>
    public bool IsForgiven { get; set; }

    public void Begin()
    {
        said.Clear();
        (waiting, lastMessage, lastTime) = (NARRATION.NONE, "", null);
        IsWorthless = IsForgiven = false;
    }

    public void Update(CaromEventAnalData shot)
    {
        Take(shot);
        if (waiting != NARRATION.NONE && Clock.Game - since >= DelayOf(waiting)) Say(shot);
    }

    /// <summary>What still waits is said at once.</summary>
    public void End(CaromEventAnalData shot)
    {
        Take(shot);
        if (waiting != NARRATION.NONE) Say(shot);
    }

    void Take(CaromEventAnalData shot)
    {
        // Three dots are for when there was nothing better to say.
        if (shot.Pending == NARRATION.NONE || (shot.Pending == NARRATION.DOT3 && said.Count > 0)) return;
        (NARRATION line, bool replaces) = shot.TakeNarration();
        if (replaces && waiting != NARRATION.NONE)
        {
            said.Remove(waiting);
            waiting = NARRATION.NONE;
        }

        if (!said.Add(line)) return;
        if (waiting != NARRATION.NONE) Say(shot);
        (waiting, since) = (line, Clock.Game);
    }

    void Say(CaromEventAnalData shot)
    {
        NARRATION line = waiting;
        waiting = NARRATION.NONE;
        if (IsWorthless && line is >= NARRATION.SCOREDBYTARGETKISS and <= NARRATION.SCOREDKISSSHOT) return;
        if (IsForgiven && line == NARRATION.FOUL) return;
        string message = TextOf(line, shot.StreakCount);
        if (message == "") return;
        CommentaryFace face = FaceOf(line);
        if (lastTime is { } time && Clock.Game - time < Together && face != lastFace && !lastMessage.Contains(message))
        {
            string join = Texts.Get(face is CommentaryFace.Happy or CommentaryFace.Best ? "52000062" : "52000063");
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
        (>= NARRATION.SCOREDBYTARGETKISS and <= NARRATION.SCOREDKISSSHOT) or NARRATION.FINISH_ME_GOOD or NARRATION.FINISH_RIVAL_WORST => CommentaryFace.Best,
        NARRATION.NEAR_MISS_FOUL => CommentaryFace.Happy,
        NARRATION.ULTRA_THIN or NARRATION.KISS_SAVE_FOUL => CommentaryFace.Smile,
        NARRATION.CAN_COLLIDE or NARRATION.CAN_COLLIDE_SLOW or NARRATION.TARGETKISSED or NARRATION.TRYKISSSHOT or NARRATION.DOT3 => CommentaryFace.Flat,
        _ => CommentaryFace.Sorry,
    };

    static string TextOf(NARRATION line, int streak)
    {
        string row = streak > 0 ? Texts.Format("52000034", streak + 1) : "";
        return line switch
        {
            NARRATION.DOT3 => "...",
            NARRATION.FINISH_RIVAL_WORST => Texts.Get(MatchHelper.isRaceMatch() ? "22020112" : "22020113"),
            _ when KeyOf(line) is { } key => Texts.Format(key, row).Trim(),
            _ => "",
        };
    }

    static string? KeyOf(NARRATION line) => line switch
    {
        NARRATION.CAN_COLLIDE => "22020080",
        NARRATION.CAN_COLLIDE_SLOW => "22020081",
        NARRATION.SHORT_POWER => "22020082",
        NARRATION.NEAR_MISS => "22020083",
        NARRATION.ENOUGH_MISS => "22020084",
        NARRATION.BANK3_INTERSECT_NEAR_MISS => "22020085",
        NARRATION.BANK3_INTERSECT_MISS => "22020086",
        NARRATION.BANK3_OUTSIDE_MISS => "22020087",
        NARRATION.ULTRA_THIN => "22020088",
        NARRATION.TOO_THICK => "22020089",
        NARRATION.TOO_THIN => "22020090",
        NARRATION.TRYKISSSHOT => "22020091",
        NARRATION.FIRSTHITBALL_KISS1 => "22020092",
        NARRATION.NOTSCORED_HIT => "22020093",
        NARRATION.SCOREDBYTARGETKISS => "22020094",
        NARRATION.SCOREDBYFIRSTKISS => "22020095",
        NARRATION.SCOREDGRANDROTATION => "22020096",
        NARRATION.SCORENARROWLY => "22020097",
        NARRATION.SCOREDNICE => "22020098",
        NARRATION.TARGETKISSEDAWAY => "22020099",
        NARRATION.TARGETKISSED => "22020100",
        NARRATION.TARGETKISSEDCANFOUL => "22020101",
        NARRATION.CAN_BECOME_FOUL => "22020102",
        NARRATION.KISS_SAVE_FOUL => "22020103",
        NARRATION.KISS_MAKE_FOUL => "22020104",
        NARRATION.SCREAM_NOPOWER => "22020105",
        NARRATION.NEAR_MISS_FOUL => "22020106",
        NARRATION.FOUL => "22020108",
        NARRATION.FINISH_ME_GOOD => "22020109",
        NARRATION.FINISH_ME_WORST => "22020110",
        NARRATION.FINISH_RIVAL_GOOD => "22020111",
        _ => null,
    };
}
