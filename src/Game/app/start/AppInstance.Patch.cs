namespace Felthaven.Game.App.Start;

/// <summary>Checks after a lost connection whether the server has newer tables and texts.</summary>
public sealed partial class AppInstance
{
    /// <summary>How many requests may still fail in this run. A server that never answers isn't asked for ever.</summary>
    int remainWebCount = 3;

    /// <summary>Whether an earlier check has found the tables current. From then on newer ones don't interrupt the player.</summary>
    bool downloadWebSuccess;

    /// <summary>Ends with its connection: the next one may lead to another server, whose data the game doesn't have yet.</summary>
    Routine? checkingData;

    IEnumerator<Wait> CheckWebServer()
    {
        for (; remainWebCount > 0; remainWebCount--)
        {
            Task<PatchInfo?> asked = PatchService.Ask();
            yield return Wait.For(asked);
            if (asked.Result is not { } current) continue;
            if (current.IsForeign) NetData.ShowOtherBuild();
            else if (current.Checksum == NetData.Instant.localCrcPatchValue) downloadWebSuccess = true;
            else if (!downloadWebSuccess) NetData.PatchRefreshNeeded();
            yield break;
        }
    }
}
