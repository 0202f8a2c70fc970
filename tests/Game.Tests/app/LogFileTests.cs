/*
 * Checks which messages reach the log files in the player's data folder and in what form. Errors
 * sent to the stage's log are written by themselves, while ordinary messages need a developer's
 * run, a switch and a registered sender. The tests read the files back through Written, and clear
 * Errors at the end because the base class fails a test that leaves any.
 */
namespace Felthaven.Game.Tests.App;

public sealed class LogFileTests : GameTest
{
    string Folder => Path.Combine(DataFolder, "Log");

    /// <summary>
    /// Joins the files in the order of their names, as there may be several. It throws while the
    /// folder doesn't exist, so an error must have been logged before.
    /// </summary>
    string Written => string.Concat(Directory.GetFiles(Folder).Order(StringComparer.Ordinal).Select(File.ReadAllText));

    [Fact]
    public void Only_errors_leave_a_file_with_machine_and_account()
    {
        LogFile.Register(this);
        LogFile.Write(this, "ordinary");
        LogFile.Warning("warned");
        Stage.Log.Warning("warned");
        // Even a registered sender and warnings leave no folder behind, as long as no error comes.
        Assert.False(Directory.Exists(Folder));
        Assert.Equal("", LogFile.GetLogFileName());

        Stage.Log.Error("first");
        LogFile.AccountSerial = 800000123;
        ErrorLog.Report(new InvalidOperationException("second"), "Menu");
        string[] lines = Written.Split('\n');
        Assert.Contains("Conditon : first", lines);
        Assert.Contains("[Game log - Exception]", lines);
        Assert.Contains("Conditon : Menu: InvalidOperationException: second", lines);
        // The lines that hold only digits are the account numbers: 0 for the error logged before
        // the account was known, then the number set just after it.
        Assert.Equal(["0", "800000123"], lines.Where(line => line.Length > 0 && line.All(char.IsAsciiDigit)));
        Assert.Matches(@"^\(\d\d:\d\d/\d\d\.\d\d\d\)$", lines[0]);
        LogFile.Unregister(this);
        Errors.Clear();
    }

    [Fact]
    public void Threads_that_fail_at_once_leave_whole_entries()
    {
        Parallel.For(0, 20, i => Stage.Log.Error($"error {i} begins"));
        // The piece before the first heading is dropped, so 20 errors must give exactly 20
        // entries.
        string[] entries = Written.Split("[Game log - Error]")[1..];
        Assert.Equal(20, entries.Length);
        for (int i = 0; i < 20; i++)
        {
            // Each entry must hold its own message, machine and account in one piece; lines mixed
            // in from another thread would break the match.
            string own = Assert.Single(entries, entry => entry.StartsWith($"\nConditon : error {i} begins\n", StringComparison.Ordinal));
            Assert.Contains($"\n{Stage.Machine.Model}\n0\n", own, StringComparison.Ordinal);
        }

        Errors.Clear();
    }

    [Fact]
    public void An_error_in_every_frame_doesnt_fill_the_disk()
    {
        string text = new('x', 10_000);
        for (int i = 0; i < 1000; i++) Stage.Log.Error(text);
        // The errors come to 10 million characters, but the log stops a little above one million
        // and ends with a note that the rest was left out.
        Assert.InRange(Written.Length, 1_000_000, 1_200_000);
        Assert.Contains("left out", Written[^100..], StringComparison.Ordinal);

        // The limit holds for one run, so a new start can write errors again.
        Restart();
        Stage.Log.Error("next run");
        Assert.Contains("next run", Written, StringComparison.Ordinal);
        Errors.Clear();
    }

    [Fact]
    public void A_developers_run_can_write_all_messages_of_those_who_registered()
    {
        Stage.Machine.Developing = true;
        LogFile.Listen();
        LogFile.LOG_FILEWRITE_ENABLE = true;
        // The sender isn't registered yet, so this message must not show up in the file.
        LogFile.Write(this, "unknown");
        LogFile.Register(this);
        LogFile.PushBuffer("half ");
        LogFile.PushBuffer("and half");
        LogFile.WriteBuffer(this);
        // The buffer was emptied by the write before, so this adds nothing. The pattern below
        // spans the whole file and would fail on a second line.
        LogFile.WriteBuffer();
        LogFile.Unregister(this);
        LogFile.LOG_FILEWRITE_ENABLE = false;
        Assert.Matches(
            @"^\([\d:/.]+\)Felthaven.Game.Tests.App.LogFileTests : half and half\n$",
            File.ReadAllText(Path.Combine(Folder, LogFile.GetLogFileName())));
    }
}
