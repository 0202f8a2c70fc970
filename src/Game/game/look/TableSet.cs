namespace Felthaven.Game.Game.Look;

/// <summary>What a table is made of. Sets change rails, sights and pockets and keep the geometry.</summary>
public sealed record TableSet(string Name)
{
    /// <summary>The rails' top planes, in the middle of the light.</summary>
    public required string Rail { get; init; }

    /// <summary>The plane below the front rail.</summary>
    public required string Side { get; init; }

    public required string Sight { get; init; }

    /// <summary>The pockets' collars.</summary>
    public required string Collar { get; init; }

    /// <summary>Lines of the wood; none on painted rails.</summary>
    public string? Grain { get; init; }

    /// <summary>Mixed into the cloth of the game mode, so that it fits the rails.</summary>
    public string ClothTone { get; init; } = "#05080C";

    public double ClothToneShare { get; init; }

    public static readonly TableSet Chalk = new("chalk")
    {
        Rail = "#E6DFCF",
        Side = "#968F80",
        Sight = "#161A23",
        Collar = "#1B202C",
    };

    public static readonly TableSet Walnut = new("walnut")
    {
        Rail = "#6E4129",
        Side = "#2E190F",
        Sight = "#D9CDB0",
        Collar = "#2A1A12",
        Grain = "#2C150B",
        ClothTone = "#0E3A44",
        ClothToneShare = 0.42,
    };

    /// <summary>Dark stone with pale metal.</summary>
    public static readonly TableSet Slate = new("slate")
    {
        Rail = "#3A4357",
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
        Side = "#3F0F14",
        Sight = "#FFD98A",
        Collar = "#C98F2E",
        Grain = "#5A1419",
        ClothTone = "#1A1022",
        ClothToneShare = 0.18,
    };

    public static IReadOnlyList<TableSet> All { get; } = [Chalk, Walnut, Slate, Cherry];
}
