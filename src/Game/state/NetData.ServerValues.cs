namespace Felthaven.Game.State;

/// <summary>What the server tells after the login about costs and limits.</summary>
public sealed partial class NetData
{
    /// <summary>Share of a cue's value that comes back when it is taken apart.</summary>
    public float DisassembleReturnRate { get; set; } = 0.5f;

    public int DisassembleCost { get; set; }

    /// <summary>Chips that come back, by the cue's grade.</summary>
    public int[] DisassembleSmallCard { get; set; } = [2, 4, 0, 0, 0, 0];

    public int[] DisassembleMidCard { get; set; } = [0, 0, 2, 4, 6, 8];

    public int MaxLuckyGauge { get; set; }

    public float EqualCharExpRate { get; set; }

    public float DiffCharExpRate { get; set; }

    /// <summary>Gold for sharing, by how often one has shared today.</summary>
    public List<int> shareGoldAmount { get; set; } = [];

    public int MaxCharSkillCount { get; set; }

    public int ClubLeagueMaxMemberCount { get; set; }
}
