using System.Security.Cryptography;
using System.Text;

namespace Felthaven.Tools;

/// <summary>
/// Builds of one checkout may run side by side, <c>./run</c> beside <c>./test</c>, and fill the same folder. They take turns,
/// and the second finds its files made.
/// </summary>
static class Turn
{
    public static void Take(string folder, Action fill)
    {
        string place = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(Path.GetFullPath(folder))));
        using Mutex turn = new(false, @"Global\felthaven-" + place);
        try
        {
            turn.WaitOne();
        }
        catch (AbandonedMutexException)
        {
            // Whoever was before us was stopped. What he left is made again where it isn't whole.
        }

        try
        {
            fill();
        }
        finally
        {
            turn.ReleaseMutex();
        }
    }
}
