namespace Felthaven.Game.Table.Cue;

/// <summary>Punch shots, which the code calls cut shots, and massé need a good cue.</summary>
static class CueLocks
{
    /// <summary>
    /// The cue that the player would need for this kind of shot; null if theirs is good enough, and in replays, where it doesn't matter.
    /// </summary>
    public static CueNeed? Of(CueOption option)
    {
        if (MatchHelper.isVideoReplay()) return null;
        CueNeed need = PAM.Instant.GetCueOptionSet(option);
        CueRareness least = need.Rareness switch
        {
            PAMCueRareness.CueNormal => CueRareness.Normal,
            PAMCueRareness.CueHigh => CueRareness.Good,
            _ => CueRareness.Rare,
        };
        CueInfo cue = CueModel.MyCue;
        return cue.Rareness < least || (cue.Rareness == least && cue.Lvl < need.Level) ? need : null;
    }

    /// <summary>Returns a text that says which cue is needed, with the level in stars, as cues show it.</summary>
    public static string Explain(CueOption option, CueNeed need)
    {
        int stars = (need.Level + UIDefine.CueGradeMaxLvlMult - 1) / UIDefine.CueGradeMaxLvlMult;
        return Texts.Format(TextOf(option == CueOption.CueMasse, need.Rareness), stars);
    }

    static string TextOf(bool isMasse, PAMCueRareness rareness) => (isMasse, rareness) switch
    {
        (false, PAMCueRareness.CueNormal) => Say.Form.PunchShotsNeedACue,
        (false, PAMCueRareness.CueHigh) => Say.Form.PunchShotsNeedARareCue,
        (false, _) => Say.Form.PunchShotsNeedAnEpicCue,
        (true, PAMCueRareness.CueNormal) => Say.Form.MasseShotsNeedACue,
        (true, PAMCueRareness.CueHigh) => Say.Form.MasseShotsNeedARareCue,
        _ => Say.Form.MasseShotsNeedAnEpicCue,
    };
}
