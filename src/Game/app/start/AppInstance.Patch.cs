namespace Felthaven.Game.App.Start;

/// <summary>Looks, once a lost line stands again, whether the server has got newer tables and texts meanwhile.</summary>
public sealed partial class AppInstance
{
    /// <summary>For the whole run: a server that never tells is not asked for ever.</summary>
    int remainWebCount = 3;

    /// <summary>The tables were found current once; the player isn't sent away in the middle of the evening.</summary>
    bool downloadWebSuccess;

    IEnumerator<Wait> CheckWebServer()
    {
        for (; remainWebCount > 0; remainWebCount--)
        {
            Task<PatchInfo?> asked = PatchService.Ask();
            yield return Wait.For(asked);
            if (asked.Result is not { } current) continue;
            if (current.IsForeign) NetData.TellOfOtherBuild();
            else if (current.Checksum == NetData.Instant.localCrcPatchValue) downloadWebSuccess = true;
            else if (!downloadWebSuccess) NetData.PatchRefreshNeeded();
            yield break;
        }
    }
}
