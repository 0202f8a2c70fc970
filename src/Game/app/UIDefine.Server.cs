namespace Felthaven.Game.App;

/// <summary>What the server tells after the login about costs and limits.</summary>
public static partial class UIDefine
{
    /// <summary>Share of a cue's value that comes back when it is taken apart.</summary>
    public static float DisassembleReturnRate { get; set; } = 0.5f;

    public static int DisassembleCost { get; set; }

    /// <summary>Chips that come back, by the cue's grade.</summary>
    public static int[] DisassembleSmallCard { get; set; } = [2, 4, 0, 0, 0, 0];

    public static int[] DisassembleMidCard { get; set; } = [0, 0, 2, 4, 6, 8];

    public static int MaxLuckyGauge { get; set; }

    public static float EqualCharExpRate { get; set; }

    public static float DiffCharExpRate { get; set; }

    /// <summary>Gold for sharing, by how often one has shared today.</summary>
    public static List<int> shareGoldAmount { get; set; } = [];

    public static int MaxCharSkillCount { get; set; }

    public static int ClubLeagueMaxMemberCount { get; set; }
}
