namespace Felthaven.Core.Data.Parameters;

/// <param name="Rareness">The least rare cue that will do.</param>
/// <param name="Level">The lowest level of such a cue; for some parameters the lowest grade instead.</param>
public readonly record struct CueNeed(PAMCueRareness Rareness, int Level);
