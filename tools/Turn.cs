using System.Security.Cryptography;
using System.Text;

namespace Felthaven.Tools;

/// <summary>
/// Builds of one checkout may run at the same time, such as <c>./run</c> and <c>./test</c>, and write to the same folder. They take turns,
/// so that the second finds the files that the first has made.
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
            // The process before this one was stopped. Files that it left unfinished are made again.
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
