namespace Felthaven.Game.Rankings;

/// <summary>A mail.</summary>
public sealed class PostDatas;
