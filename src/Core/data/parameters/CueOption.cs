namespace Felthaven.Core.Data.Parameters;

/// <summary>Shots that only good cues can play.</summary>
public enum CueOption
{
    CueCutShot = 0,
    CueKissShow = 1,
    CueMasse = 2,
    CueExtraAim = 3,
    CueOptionEnd = 4,
}
