namespace Felthaven.Core.Data.Parameters;

/// <summary>Shots and aiming aids that need a good cue.</summary>
public enum CueOption
{
    CueCutShot = 0,
    CueKissShow = 1,
    CueMasse = 2,
    CueExtraAim = 3,
    CueOptionEnd = 4,
}
