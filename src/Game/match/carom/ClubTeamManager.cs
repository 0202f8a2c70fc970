namespace Felthaven.Game.Match.Carom;

/// <summary>The standings of a club race.</summary>
public sealed class ClubTeamManager
{
    readonly List<ClubTeam> clubLeagueTeam = [];

    /// <summary>From the last place to the first, as of the last <see cref="Sort"/>.</summary>
    public IReadOnlyList<ClubTeam> GetLeagueTeam => clubLeagueTeam;

    /// <summary>Number of clubs that had already reached the target score when they were added.</summary>
    public int GetGoalPassCount { get; private set; }

    /// <summary>Whether the standings have changed since <see cref="ResetUpdateRender"/>.</summary>
    public bool isUpdateRender { get; private set; } = true;

    public void ResetUpdateRender() => isUpdateRender = false;

    public ClubTeam? FindLeagueTeam(long club) => clubLeagueTeam.Find(team => team.serialID == club);

    /// <summary>Adds a club, or updates its points.</summary>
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
