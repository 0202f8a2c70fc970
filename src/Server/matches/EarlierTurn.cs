using Felthaven.Core.Rules;

namespace Felthaven.Server.Matches;

/// <summary>A turn as it began.</summary>
/// <param name="Layout">Null for the first turn at pool.</param>
/// <param name="Pool">Unused at carom.</param>
/// <param name="LostPoints">How many points the shot of this turn has cost.</param>
public sealed record EarlierTurn(Layout? Layout, PoolTurn Pool, int LostPoints = 0);
