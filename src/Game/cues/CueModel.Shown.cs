namespace Felthaven.Game.Cues;

/// <summary>Cues that aren't the player's: on sale, in a profile, in the collection, in a mission.</summary>
public static partial class CueModel
{
    /// <summary>The cue that all players use in an event mission.</summary>
    public static CueInfo EventMissionCue => missions ??= new CueInfo();

    /// <summary>A cue as players get it: at the highest level of its grade, the parts included.</summary>
    public static CueData CreateShopCueData(int cueIndex, int cueGrade)
    {
        int level = cueGrade * UIDefine.CueGradeMaxLvlMult;
        return new CueData { Index = cueIndex, Grade = cueGrade, CurrLvl = level, CurrStatLvs = [level, level, level, level] };
    }

    public static CueData CreateLibraryCueData(BS_CUETABLE row, int grade)
    {
        CueData cue = CreateShopCueData(row.index, grade);
        cue.Owned = isOwnedFromCueIndex(row.index);
        return cue;
    }

    /// <summary>The cue that another player uses.</summary>
    public static CueData CreateProfileCueData(UserInfo user) => new()
    {
        Index = user.equippedCueIndex,
        Grade = user.equippedCueGrade,
        CurrLvl = user.equippedCueLvl,
        CurrStatLvs = FourParts(user.equippedCueStatLvl),
    };

    /// <summary>
    /// Sets the cue for an event mission. Its grade follows from its rareness, and its parts stay at level 1. An unknown cue changes
    /// nothing.
    /// </summary>
    public static void SetEventMissionCue(int cueIndex)
    {
        if (TableUtil.Find<BS_CUETABLE>(cueIndex) is not { } row) return;
        int grade = (CueRareness)row.Rareness switch
        {
            CueRareness.Good => 4,
            CueRareness.Rare => 5,
            CueRareness.Legend => 6,
            _ => 3,
        };
        EventMissionCue.ThisCueData = new CueData { Index = cueIndex, Grade = grade, CurrLvl = grade * UIDefine.CueGradeMaxLvlMult };
    }
}
