namespace Felthaven.Game.Clubs;

/// <summary>Something that has happened in the club; the type tells what the other values mean.</summary>
/// <param name="Date">By the server's clock.</param>
public readonly record struct ClubHistoryData(int Type, long Date, int IntParam, string StringParam);
