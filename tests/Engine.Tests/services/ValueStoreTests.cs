/*
 * Checks that ValueStore keeps values across restarts, failed or interrupted writes and damaged
 * files, and that UserFolders gives programs running at once separate folders. A test changes one
 * store and then calls Open again, which reads the file as a restarted program would. The stores
 * of a test share one log, so heard holds the reports of them all. Set changes the value in
 * memory; WriteNow, WriteChanges or the stage's frame bring it to the file.
 */
using Felthaven.Engine.Services;
using Felthaven.Engine.Services.Storage;

namespace Felthaven.Engine.Tests.Services;

public sealed class ValueStoreTests : StageTest
{
    readonly TestFolder folder = new();
    readonly GameLog log = new();
    readonly List<string> heard = [];

    public ValueStoreTests() => log.Heard += entry => heard.Add(entry.Text);

    string Path => folder.At("settings");

    ValueStore Open(bool ownerOnly = false) => new(Path, log, ownerOnly);

    [Fact]
    public void Values_with_any_characters_survive_a_restart()
    {
        // Tabs, line ends and backslashes have a meaning in the file's line format, and a plain
        // UTF-8 encoder would replace the two halves of a surrogate pair. Each text is also part
        // of its key, so keys must survive as well.
        string[] texts = ["", "a\tb\r\nc\\0041", "한국어 🎱", "cut \ud83c", "\udfb1\ufeff\0", new string('x', 40000)];
        ValueStore store = Open();
        foreach (string text in texts) Assert.True(store.Set("key " + text, text));
        store.Set("int", int.MinValue);
        store.Set("float", 0.1f);
        Assert.True(store.WriteNow());

        ValueStore again = Open();
        foreach (string text in texts) Assert.Equal(text, again.Get("key " + text, "absent"));
        Assert.Equal(int.MinValue, again.Get("int"));
        Assert.Equal(0.1f, again.Get("float", 0f));
        // A value has a type: a float asked for as an int counts as absent and gives the default.
        Assert.Equal(7, again.Get("float", 7));
        Assert.Empty(heard);
    }

    [Fact]
    public void Changed_values_are_written_at_the_end_of_the_frame()
    {
        Stage.Preferences = Open();
        Stage.Preferences.Set("a", 1);
        Stage.Preferences.Set("b", 2);
        Assert.False(File.Exists(Path));
        Stage.RunFrame(0.02);
        Assert.Equal(3, Open().Get("a") + Open().Get("b"));

        Stage.Preferences.Delete("a");
        Stage.RunFrame(0.02);
        Assert.False(Open().Has("a"));
        Assert.True(Open().Has("b"));

        Stage.Preferences.Set("c", 3);
        // Pausing must write by itself, since no further frame may come.
        Stage.Pause(true);
        Assert.Equal(3, Open().Get("c"));
    }

    [Fact]
    public void An_interrupted_write_leaves_the_old_values()
    {
        ValueStore store = Open();
        store.Set("gold", 500);
        store.WriteNow();
        // Half a line in the side file, as a killed program would leave it; opening must read only
        // the finished file.
        File.WriteAllText(Path + ".new", "i\tgo");
        ValueStore again = Open();
        Assert.Equal(500, again.Get("gold"));
        // Stays open for the old file, whatever takes its name.
        using StreamReader old = new(new FileStream(Path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete));
        again.Set("gold", 600);
        Assert.True(again.WriteNow());
        Assert.Equal(600, Open().Get("gold"));
        // Had the write changed the old file, a program killed meanwhile would leave half of it.
        Assert.Equal("i\tgold\t500\n", old.ReadToEnd());
    }

    [Fact]
    public void A_file_written_in_the_background_is_always_complete_and_finally_holds_the_last_values()
    {
        Stage.UsesWorkerThreads = true;
        ValueStore store = Open();
        // Makes each write long and puts much text between "a" and "z", so a file read
        // half-written would show different numbers for the two.
        string filling = new('x', 100_000);
        for (int i = 1; i <= 200; i++)
        {
            store.Set("a", i);
            store.Set("filling", filling);
            store.Set("z", i);
            store.WriteChanges();
            ValueStore seen = Open();
            Assert.Equal(seen.Get("a"), seen.Get("z"));
        }

        // Must not return before the newest values are in the file, even if a background write is
        // still under way.
        Assert.True(store.WriteNow());
        Assert.Equal(200, Open().Get("z"));
        Assert.Empty(heard);

        File.Delete(Path);
        Directory.CreateDirectory(Path);
        store.Set("z", 0);
        // The failure may happen on a worker thread, yet the WriteNow that follows has to report
        // it.
        store.WriteChanges();
        Assert.False(store.WriteNow());
    }

    [Fact]
    public void A_failed_write_is_reported_and_tried_again()
    {
        ValueStore store = Open();
        // A folder in the file's place refuses every write.
        Directory.CreateDirectory(Path);
        Assert.True(store.Set("a", 1));
        Assert.False(store.WriteNow());
        // Set returns false once writing has failed, but still keeps the value in memory.
        Assert.False(store.Set("b", 2));
        Assert.Equal(2, store.Get("b"));
        // However many frames retry, the log gets one entry for the whole failure.
        for (int frame = 0; frame < 200; frame++) store.WriteChanges();
        Assert.Single(heard);

        Directory.Delete(Path);
        // No value changes here, so the store itself must try again within these 50 frames. Only
        // after that success does Set return true.
        for (int frame = 0; frame < 50; frame++) store.WriteChanges();
        Assert.True(store.Set("c", 3));
        Assert.Equal(2, Open().Get("b"));
    }

    [Fact]
    public void Damaged_lines_are_skipped_and_reported_without_their_contents()
    {
        // Only "a" and "c" are good: "pass" is no integer, "nonsense" has no fields and \zz is no
        // valid escape.
        folder.Write("settings", "i\ta\t1\ni\tsecret\tpass\nnonsense\ns\tb\t\\zz\ns\tc\tfine\n");
        ValueStore store = Open();
        Assert.Equal((1, "fine"), (store.Get("a"), store.Get("c", "")));
        Assert.False(store.Has("secret") || store.Has("b"));
        Assert.DoesNotContain("secret", Assert.Single(heard), StringComparison.Ordinal);
        // Has to write although no value was set. That drops the damaged lines, so the next Open
        // adds no second report.
        store.WriteNow();
        Open();
        Assert.Single(heard);
    }

    [Fact]
    public void Secrets_can_be_read_by_their_owner_alone()
    {
        if (OperatingSystem.IsWindows()) return;
        // An interrupted write may have left this file behind, readable for everybody.
        folder.Write("settings.new", "");
        // The owner can't even write this file, so the store can neither keep its mode nor simply
        // write into it.
        File.SetUnixFileMode(Path + ".new", UnixFileMode.UserRead | UnixFileMode.OtherRead);
        ValueStore secrets = Open(ownerOnly: true);
        secrets.Set("private id", "1234");
        secrets.WriteNow();
        Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Path));
    }

    [Fact]
    public void A_second_window_stores_its_data_in_a_folder_of_its_own()
    {
        using UserFolders first = UserFolders.Open(folder.At("player"));
        // Marks the folder: a second window must leave the file alone, while the next one to take
        // over the folder must clear it away.
        File.WriteAllText(System.IO.Path.Combine(first.Temporary, "old"), "");
        using (UserFolders second = UserFolders.Open(folder.At("player")))
        {
            Assert.NotEqual(first.Data, second.Data);
            Assert.True(File.Exists(System.IO.Path.Combine(first.Temporary, "old")));
        }

        // Frees the folder for the next window. The using statement disposes once more at the end,
        // so Dispose must bear a second call.
        first.Dispose();
        using UserFolders next = UserFolders.Open(folder.At("player"));
        Assert.Equal(first.Data, next.Data);
        Assert.Empty(Directory.GetFiles(next.Temporary));
    }

    /// <summary>In the first window's folder it would sign in as the first window's player, who would lose the connection.</summary>
    [Fact]
    public void A_ninth_window_has_a_folder_of_its_own_too()
    {
        // All nine stay open together, because a disposed one would free its folder for reuse.
        UserFolders[] windows = [.. Enumerable.Range(0, 9).Select(_ => UserFolders.Open(folder.At("player")))];
        Assert.Distinct(windows.Select(static window => window.Data));
        foreach (UserFolders window in windows) window.Dispose();
    }

    public override void Dispose()
    {
        base.Dispose();
        folder.Dispose();
    }
}
