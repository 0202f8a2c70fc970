namespace Felthaven.Game.Clubs;

/// <summary>A member of the player's club.</summary>
public sealed class ClubMemberData
{
    public required long UserSerial { get; init; }
    public required string Name { get; init; }
    public required int Lvl { get; init; }

    public required string ProfileImgURL { get; init; }

    public required int Grade { get; init; }
    public required int Location { get; init; }
    public required int ThisWeekScore { get; init; }
    public required int TotalScore { get; init; }
    public required bool IsLoggedIn { get; init; }

    /// <summary>Seconds since the last visit.</summary>
    public required long LastLoginTime { get; init; }

    public required bool IsClubMaster { get; init; }

    /// <summary>Whether the member has checked in today.</summary>
    public required bool IsAttendanceDone { get; init; }

    public required bool IsMyData { get; init; }
}
