// Dormant until updates come as separate archives; so far the DataPatch contains everything.
using System.Globalization;
using System.IO.Compression;
using Felthaven.Engine.Services.Archives;

namespace Felthaven.Game.Dormant;

/// <summary>
/// Tries out what an update needs: archives, checksums, versions. The results go to the console and the player's files, where the developer
/// first has to put "mytextfile.zip", "mytextfile_check.zip" and "mytextfile2.zip".
/// </summary>
public sealed class UpdateScene : Component
{
    /// <summary>The password of "mytextfile.zip".</summary>
    public string Password { get; init; } = "";

    static string DirectoryPath => FileAt("Extracted Files");

    public static string CRCCheck(string filePath)
    {
        using Crc32 crc32 = new();
        using FileStream file = File.OpenRead(filePath);
        return Convert.ToHexStringLower(crc32.ComputeHash(file));
    }

    /// <summary>
    /// Whether a text like "... 1.0.20|..." names a newer version with the same major number. Its numbers are major, build and minor.
    /// </summary>
    public static bool VersionCheck(string text)
    {
        int first = text.AsSpan().IndexOfAnyInRange('0', '9');
        if (first < 0) return false;
        int[] numbers =
        [
            .. text[first..].Split('|')[0].Split('.')
                .Select(static part => int.TryParse(part, CultureInfo.InvariantCulture, out int number) ? number : -1),
        ];
        if (numbers.Length < 2 || numbers[0] != PlayerSetting.MajorVersion) return false;
        return PlayerSetting.BuildVersion < numbers[1]
            || (PlayerSetting.BuildVersion == numbers[1] && numbers.Length > 2 && PlayerSetting.MinorVersion < numbers[2]);
    }

    protected override void OnStart()
    {
        Try(Pack);
        Run(UnpackLater());
        Try(static () => LogFile.WriteConsole(CRCCheck(FileAt("mytextfile_check.zip")) == CRCCheck(FileAt("mytextfile2.zip"))
            ? "samefile!"
            : "different file!"));
    }

    static string FileAt(string name) => Path.Combine(Configuration.GetWritablePath(), name);

    static void Pack()
    {
        File.WriteAllText(FileAt("mytextfile.txt"), "cvy52");
        Directory.CreateDirectory(DirectoryPath);
        using FileStream file = File.Create(FileAt("Archive.zip"));
        using ZipArchive zip = new(file, ZipArchiveMode.Create);
        zip.CreateEntryFromFile(FileAt("mytextfile.txt"), "mytextfile.txt");
    }

    IEnumerator<Wait> UnpackLater()
    {
        yield return Wait.Frame;
        Try(() => Archive.Unpack(FileAt("mytextfile.zip"), DirectoryPath, Password));
    }

    /// <summary>Runs a step. Missing or damaged files are only reported on the console, so that the other steps run, too.</summary>
    static void Try(Action step)
    {
        try
        {
            step();
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            LogFile.WriteConsole(problem.Message);
        }
    }
}
