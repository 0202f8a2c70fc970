namespace Felthaven.Game.State;

/// <summary>Cards that the two players still hold, and those they have discarded.</summary>
public sealed record CardHands(List<sbyte> MyRemain, List<sbyte> MyDroped, List<sbyte> OtherRemain, List<sbyte> OtherDroped);
