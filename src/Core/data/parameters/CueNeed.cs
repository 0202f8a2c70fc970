namespace Felthaven.Core.Data.Parameters;

/// <param name="Rareness">The least rare cue that will do.</param>
/// <param name="Level">Its level, or its grade where grades are meant.</param>
public readonly record struct CueNeed(PAMCueRareness Rareness, int Level);
