/*
 * Sets switches on the website's patch that later requests meet; those for different faults add up
 * until Fine resets them.
 */
namespace Felthaven.Server.Web;

static class PatchCommands
{
    [Command("breaks the data patch: errors, a wrong checksum, half of it, a newer one, a foreign one")]
    public static void Patch(RequestContext context, PatchTrouble trouble, int times = 1)
    {
        Web.Patch patch = context.Server.Website?.Patch ?? throw new FormatException("This server has no website.");
        switch (trouble)
        {
            // Only Fail uses times, which replaces what is left of an earlier count.
            case PatchTrouble.Fail: patch.Fail(times); break;
            case PatchTrouble.Wrong: patch.HasWrongChecksum = true; break;
            case PatchTrouble.Cut: patch.IsCut = true; break;
            case PatchTrouble.Change: patch.Change(); break;
            case PatchTrouble.Foreign: patch.IsForeign = true; break;
            case PatchTrouble.Fine:
                // Zero drops errors still pending; a file that Change has rewritten stays.
                patch.Fail(0);
                patch.HasWrongChecksum = patch.IsCut = patch.IsForeign = false;
                break;
        }
    }
}

enum PatchTrouble
{
    Fine,
    Fail,
    Wrong,
    Cut,
    Change,
    Foreign,
}
