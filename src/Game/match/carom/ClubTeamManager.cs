namespace Felthaven.Game.Match.Carom;

/// <summary>How the clubs of a race stand.</summary>
public sealed class ClubTeamManager
{
    readonly List<ClubTeam> clubLeagueTeam = [];

    /// <summary>From the last place to the first, since it was last sorted.</summary>
    public IReadOnlyList<ClubTeam> GetLeagueTeam => clubLeagueTeam;

    /// <summary>How many have all points.</summary>
    public int GetGoalPassCount { get; private set; }

    /// <summary>Something has changed since <see cref="ResetUpdateRender"/>.</summary>
    public bool isUpdateRender { get; private set; } = true;

    public void ResetUpdateRender() => isUpdateRender = false;

    public ClubTeam? FindLeagueTeam(long club) => clubLeagueTeam.Find(team => team.serialID == club);

    /// <summary>A club comes in, or has other points than before.</summary>
    public void AddClubTeam(long club, int score)
    {
        if (FindLeagueTeam(club) is not { } team)
        {
            team = new ClubTeam(club) { goalPass = score >= NetData.Instant.ClubMatchData.targetScore ? ++GetGoalPassCount : 0 };
            clubLeagueTeam.Add(team);
        }

        team.score = score;
        isUpdateRender = true;
    }

    public void Sort()
    {
        clubLeagueTeam.Sort(static (one, other) => (one.score, one.goalPass).CompareTo((other.score, other.goalPass)));
        isUpdateRender = true;
    }
}
