namespace Felthaven.Game.Cues;

/// <summary>Cues that aren't the player's: on sale, in a profile, in the collection, in a mission.</summary>
public static partial class CueModel
{
    /// <summary>The cue that a mission puts into everybody's hand.</summary>
    public static CueInfo EventMissionCue => missions ??= new CueInfo();

    /// <summary>As good as its grade allows; its limits are those of the highest grade.</summary>
    public static CueData CreateShopCueData(int cueIndex, int cueGrade) =>
        Finished(cueIndex, cueGrade, (TableUtil.Find<BS_CUETABLE>(cueIndex)?.Max_Evolution ?? 0) * UIDefine.CueGradeMaxLvlMult);

    public static CueData CreateLibraryCueData(BS_CUETABLE row, int grade)
    {
        CueData cue = Finished(row.index, grade);
        cue.Owned = isOwnedFromCueIndex(row.index);
        return cue;
    }

    /// <summary>What another player plays with.</summary>
    public static CueData CreateProfileCueData(UserInfo user) => new()
    {
        Index = user.equippedCueIndex,
        Grade = user.equippedCueGrade,
        CurrLvl = user.equippedCueLvl,
        CurrStatLvs = FourParts(user.equippedCueStatLvl),
    };

    /// <summary>Grown to the top of its rareness, with plain parts. An unknown cue changes nothing.</summary>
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

    static CueData Finished(int index, int grade, int highest = 0)
    {
        int level = grade * UIDefine.CueGradeMaxLvlMult;
        return new CueData { Index = index, Grade = grade, CurrLvl = level, CurrStatLvs = [level, level, level, level], MaxLvl = highest };
    }
}
