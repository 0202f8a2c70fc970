using System.Runtime.InteropServices;

namespace Felthaven.Engine.Services.Host;

/// <summary>What the game may know about the machine it runs on.</summary>
public sealed class Machine
{
    /// <summary>The language of the player's system as two letters.</summary>
    public string Language { get; init; } = SystemLanguage.Read().Language;

    /// <summary>The region of that language as two letters; "xx" where it names none.</summary>
    public string Country { get; init; } = SystemLanguage.Read().Country;

    /// <summary>The kind of machine, as the server numbers them: 0 for any but a phone.</summary>
    public byte SystemCode { get; init; }

    public string Model { get; init; } = RuntimeInformation.OSDescription;

    /// <summary>Whether the game was started for development: missing pictures are marked then, and developers' tools shown.</summary>
    public bool Developing { get; set; }

    public long Memory { get; } = GC.GetGCMemoryInfo().TotalAvailableMemoryBytes;
}
