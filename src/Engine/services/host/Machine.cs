using System.Runtime.InteropServices;

namespace Felthaven.Engine.Services.Host;

/// <summary>What the game may know about the machine it runs on.</summary>
public sealed class Machine
{
    /// <summary>The language of the player's system as two letters.</summary>
    public string Language { get; init; } = SystemLanguage.Read().Language;

    /// <summary>The region of that language as two letters; "xx" where it names none.</summary>
    public string Country { get; init; } = SystemLanguage.Read().Country;

    /// <summary>What the server is told as kind of machine: 0 is any other than a phone.</summary>
    public byte SystemCode { get; init; }

    public string Model { get; init; } = RuntimeInformation.OSDescription;

    /// <summary>Started for work on the game: warnings and errors are shown on the console.</summary>
    public bool Developing { get; set; }

    public long Memory { get; } = GC.GetGCMemoryInfo().TotalAvailableMemoryBytes;
}
