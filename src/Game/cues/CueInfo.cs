namespace Felthaven.Game.Cues;

/// <summary>The cue that a player uses. Until one is set, its stats are 0 and its level is 1.</summary>
public sealed class CueInfo
{
    int[] currStats = new int[4];

    /// <summary>
    /// The cue of a stored shot, with the power and aim that were stored, and the spin that such a cue has today. If the cue no longer
    /// exists, the house cue stands in for it.
    /// </summary>
    public static CueInfo Remembered(BS_CUE_EVOLUTION? record, int power, int aim)
    {
        CueInfo cue = new()
        {
            ThisCueData = CueModel.CreateShopCueData(record?.Evolution_ID ?? CueModel.HouseCue, record?.Grade ?? 1),
        };
        (cue.currStats[(int)CueStat.POWER], cue.currStats[(int)CueStat.AIM]) = (power, aim);
        return cue;
    }

    public CueData? ThisCueData
    {
        get;
        set
        {
            field = value;
            if (value != null) currStats = value.Stats;
        }
    }

    /// <summary>Power, aim, spin and time, the parts included.</summary>
    public IReadOnlyList<int> CurrStats => currStats;

    public int Lvl => ThisCueData?.CurrLvl ?? 1;

    public CueRareness Rareness => (CueRareness)(ThisCueData?.Rareness ?? (int)CueRareness.Normal);

    public BS_CUE_EVOLUTION? EvolutionTable => ThisCueData?.EvolutionTable;

    public Texture? Image => ThisCueData?.Image;

    /// <summary>How thick the cue is drawn; 1 is usual.</summary>
    public float Scale => EvolutionTable?.Scale ?? 1f;
}
