namespace Felthaven.Server.Clubs;

/// <summary>Something that the members read in the club's history.</summary>
/// <param name="Kind">What has happened.</param>
/// <param name="When">In seconds as messages carry them.</param>
/// <param name="Number">Level or rank.</param>
/// <param name="Text">Name of a player or trophy.</param>
public sealed record ClubEvent(ClubEventKind Kind, long When, int Number, string Text);

/// <summary>Kinds of entries, numbered like the client's sentences for them.</summary>
public enum ClubEventKind
{
    Joined = 1,
    Left = 2,
    Removed = 3,
    NewLeader = 4,
    Level = 5,
    Changed = 6,
    WeekRank = 7,
    Trophy = 8,
}
