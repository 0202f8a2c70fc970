namespace Felthaven.Game.Cues;

/// <summary>The cues in use.</summary>
public static class CueModel
{
    /// <summary>What everybody plays with before he owns anything.</summary>
    const int HouseCue = 1101;

    static CueInfo? mine;
    static CueInfo? opponents;

    static CueModel() => Stage.Ended += static () => mine = opponents = null;

    public static CueInfo MyCue => mine ??= new CueInfo { ThisCueData = new CueData { Index = HouseCue, Grade = 1, CurrLvl = 1 } };

    public static CueInfo OpponentCue => opponents ??= new CueInfo();

    public static void SetOpponentCue(int cueIndex, int cueGrade, int cueLevel, int[] cueAdvStat) =>
        OpponentCue.ThisCueData = new CueData { Index = cueIndex, Grade = cueGrade, CurrLvl = cueLevel, CurrStatLvs = [.. cueAdvStat] };
}
