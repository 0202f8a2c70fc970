namespace Felthaven.Server.Accounts;

/// <summary>The oldest version of the game that may play here, and the one that players should get.</summary>
public sealed class GameVersions : TransientEntity
{
    public Version? Oldest { get; set; }

    public Version? Recommended { get; set; }

    [Answers(BeforeLogin = true)]
    public static void Send(RequestContext context, rq_version _)
    {
        GameVersions versions = context.Get<GameVersions>();
        Version own = context.Server.Settings.Version;
        (Version oldest, Version recommended) = (versions.Oldest ?? own, versions.Recommended ?? own);
        context.Answer(new rs_version
        {
            clientMajorVer = [oldest.Major, recommended.Major],
            clientMinorVer = [oldest.Minor, recommended.Minor],
        });
    }
}
