namespace Felthaven.Core.Data.Parameters;

/// <summary>Matches in which a skill works.</summary>
public enum SkillGameMode
{
    None = 0,
    RaceMode = 1,
    All = 2,
}
