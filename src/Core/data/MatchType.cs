namespace Felthaven.Core.Data;

public enum MatchType
{
    /// <summary>No match. A table that is opened with it is for practice.</summary>
    Lobby = 0,
    Exercise = 1,
    OneVSOne = 2,
    AllIn = 3,
    Tournament = 4,
    Friend = 5,
    Race = 6,
    MissionStage = 7,
    ClubRace = 8,
    EventMissionEdit = 9,
    EventMission = 10,
}
