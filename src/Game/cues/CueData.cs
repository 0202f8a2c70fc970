namespace Felthaven.Game.Cues;

/// <summary>A cue, owned or on offer.</summary>
public sealed class CueData;
