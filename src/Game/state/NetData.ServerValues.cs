namespace Felthaven.Game.State;

/// <summary>Costs and limits that the server sends.</summary>
public sealed partial class NetData
{
    /// <summary>Share of a cue's value that the player gets back for taking it apart.</summary>
    public float DisassembleReturnRate { get; set; } = 0.5f;

    public int DisassembleCost { get; set; }

    /// <summary>How many small chips the player gets for taking a cue apart, by the cue's grade.</summary>
    public int[] DisassembleSmallCard { get; set; } = [2, 4, 0, 0, 0, 0];

    public int[] DisassembleMidCard { get; set; } = [0, 0, 2, 4, 6, 8];

    public int MaxLuckyGauge { get; set; }

    public float EqualCharExpRate { get; set; }

    public float DiffCharExpRate { get; set; }

    /// <summary>What it costs in gold to share a shot: for the first one of a day, the second, and so on.</summary>
    public List<int> shareGoldAmount { get; set; } = [];

    public int MaxCharSkillCount { get; set; }

    public int ClubLeagueMaxMemberCount { get; set; }
}
