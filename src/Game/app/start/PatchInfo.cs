namespace Felthaven.Game.App.Start;

/// <summary>The tables and texts that the server has for this version of the game.</summary>
/// <param name="Checksum">Shows whether the archive has changed.</param>
/// <param name="Path">Where the archive lies on the server.</param>
/// <param name="IsForeign">Whether the data is for another build, so that this one can't use it.</param>
readonly record struct PatchInfo(uint Checksum, string Path, bool IsForeign);
