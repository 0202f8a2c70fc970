namespace Felthaven.Game.App.Start;

/// <summary>The tables and texts that the server has for this version of the game.</summary>
/// <param name="Checksum">By which one knows the archive again.</param>
/// <param name="Address">Where it lies.</param>
/// <param name="IsForeign">They are made for another build and mean nothing to this one.</param>
readonly record struct PatchInfo(uint Checksum, string Address, bool IsForeign);
