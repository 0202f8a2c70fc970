namespace Felthaven.Game.Clubs;

/// <summary>A club, the player's own or another.</summary>
public sealed class ClubData;
