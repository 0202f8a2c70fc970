namespace Felthaven.Game.Shots;

/// <summary>What a card tells about a stored shot.</summary>
public sealed class ShotMetaData;
