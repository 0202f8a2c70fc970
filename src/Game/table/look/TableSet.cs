namespace Felthaven.Game.Table.Look;

/// <summary>The colours and materials of a table. All tables have the same geometry.</summary>
public sealed record TableSet(string Name)
{
    /// <summary>The colour of the rails' top; <see cref="RailLight"/> is its tone near the lamp.</summary>
    public required string Rail { get; init; }
    public required string RailLight { get; init; }

    /// <summary>The colour of the rails' outer side, which is seen below the front rail.</summary>
    public required string Side { get; init; }

    public required string Sight { get; init; }

    /// <summary>The colour of the rings around the pockets.</summary>
    public required string Collar { get; init; }

    /// <summary>The colour of the wood's lines; null for rails without any.</summary>
    public string? Grain { get; init; }

    /// <summary>A colour that is mixed into the game mode's cloth, so that the cloth fits the rails.</summary>
    public string ClothTone { get; init; } = "#05080C";

    public double ClothToneShare { get; init; }

    public static readonly TableSet Chalk = new("chalk")
    {
        Rail = "#E6DFCF",
        RailLight = "#F1ECE1",
        Side = "#968F80",
        Sight = "#161A23",
        Collar = "#1B202C",
    };

    public static readonly TableSet Walnut = new("walnut")
    {
        Rail = "#6E4129",
        RailLight = "#8C5737",
        Side = "#2E190F",
        Sight = "#D9CDB0",
        Collar = "#2A1A12",
        Grain = "#27120A",
        ClothTone = "#0E3A44",
        ClothToneShare = 0.5,
    };

    /// <summary>Dark stone with pale metal.</summary>
    public static readonly TableSet Slate = new("slate")
    {
        Rail = "#3A4357",
        RailLight = "#56617B",
        Side = "#161A23",
        Sight = "#F6F1E6",
        Collar = "#AEB8C8",
        ClothTone = "#0C0E13",
        ClothToneShare = 0.12,
    };

    /// <summary>Red lacquer with brass.</summary>
    public static readonly TableSet Cherry = new("cherry")
    {
        Rail = "#8E2A2C",
        RailLight = "#B53B39",
        Side = "#3F0F14",
        Sight = "#FFD98A",
        Collar = "#C98F2E",
        Grain = "#5A1419",
        ClothTone = "#1A1022",
        ClothToneShare = 0.18,
    };

    /// <summary>Pale wood with brass.</summary>
    public static readonly TableSet Maple = new("maple")
    {
        Rail = "#C79A62",
        RailLight = "#E2BC85",
        Side = "#7A5630",
        Sight = "#3B2414",
        Collar = "#8A6A2E",
        Grain = "#8A5F33",
    };

    /// <summary>Black lacquer with gold.</summary>
    public static readonly TableSet Midnight = new("midnight")
    {
        Rail = "#1B1F2A",
        RailLight = "#343B4C",
        Side = "#07090D",
        Sight = "#FFC42E",
        Collar = "#D9A02A",
        ClothTone = "#0C0E13",
        ClothToneShare = 0.3,
    };

    public static IReadOnlyList<TableSet> All { get; } = [Chalk, Walnut, Slate, Cherry, Maple, Midnight];

    static readonly Dictionary<string, TableSet> byName = new()
    {
        ["table_1"] = Chalk,
        ["table_3"] = Walnut,
        ["table_4"] = Slate,
        ["table_5"] = Cherry,
        ["table_6"] = Midnight,
        ["table_8"] = Maple,
    };

    /// <summary>Returns the set for the table name of a room; the chalk table for an unknown name.</summary>
    public static TableSet Of(string room) => byName.GetValueOrDefault(Plain(room), Chalk);

    public static bool IsKnown(string room) => byName.ContainsKey(Plain(room));

    static string Plain(string room) => room.Replace("3table", "table", StringComparison.Ordinal);
}
