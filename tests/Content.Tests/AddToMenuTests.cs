/*
 * Runs the shell script add-to-menu in a folder with an awkward name and reads the menu entry it
 * writes. XDG_DATA_HOME points into the temporary folder, so the real menu of whoever runs the
 * test stays untouched.
 */
using System.Diagnostics;

namespace Felthaven.Content.Tests;

public sealed class AddToMenuTests : IDisposable
{
    readonly SourceFolder files = new();

    public void Dispose() => files.Dispose();

    [Fact]
    public void The_desktop_menu_finds_the_game_whatever_its_folder_is_called()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Only Linux has such menus.");
        const string Folder = @"""Fun"" \ 5$ 100%";
        string script = files.PathOf($"{Folder}/add-to-menu");
        Directory.CreateDirectory(files.PathOf(Folder));
        File.Copy(Path.Combine(SourceFolder.Root, "tools/add-to-menu"), script);
        // Any program does, since the script only looks whether there is one.
        File.Copy(script, files.PathOf($"{Folder}/felthaven"));

        using Process run = Process.Start(
            new ProcessStartInfo("sh", [script]) { Environment = { ["XDG_DATA_HOME"] = files.PathOf("data") } })!;
        run.WaitForExit();

        Assert.Equal(0, run.ExitCode);
        string entry = File.ReadAllText(files.PathOf("data/applications/Felthaven.desktop"));
        // The command needs more escaping than the plain path below: a backslash becomes four
        // instead of two, and the percent sign is doubled only here.
        Assert.Contains(@"/\\""Fun\\"" \\\\ 5\\$ 100%%/felthaven""" + "\n", entry);
        Assert.Contains(@"/""Fun"" \\ 5$ 100%/resources/", entry);
    }
}
