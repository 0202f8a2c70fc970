namespace Felthaven.Game.App.Start;

/// <summary>The tables and texts that the server has for this version of the game.</summary>
/// <param name="Checksum">By which one knows the archive again.</param>
/// <param name="Address">Where it lies.</param>
readonly record struct PatchInfo(uint Checksum, string Address);
