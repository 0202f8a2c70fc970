using Felthaven.Core.Data.Records;

namespace Felthaven.Server.Matches;

/// <summary>A character in a player's team.</summary>
/// <param name="Row">The character's row in the table.</param>
/// <param name="Level">From 1 on.</param>
/// <param name="Skill">What it can do at this level.</param>
readonly record struct TeamMember(BS_CHAR_GLOBAL Row, int Level, BS_CHAR_LVLUP_GLOBAL? Skill);
