using System.IO.Compression;
using ICSharpCode.SharpZipLib;
using LockedZip = ICSharpCode.SharpZipLib.Zip.ZipFile;

namespace Felthaven.Engine.Services.Archives;

/// <summary>ZIP files.</summary>
public static class Archive
{
    /// <summary>
    /// Unpacks into a folder. An archive with an entry that leads outside is refused whole, before anything is written.
    /// </summary>
    /// <param name="password">Empty for an archive that anybody may read.</param>
    /// <exception cref="InvalidDataException">Damaged, an entry leads outside, or the password is wrong.</exception>
    public static void Unpack(string archive, string folder, string password = "")
    {
        using ZipArchive zip = ZipFile.OpenRead(archive);
        string root = Path.GetFullPath(folder) + Path.DirectorySeparatorChar;
        List<(ZipArchiveEntry Entry, string Path)> files = [];
        foreach (ZipArchiveEntry entry in zip.Entries)
        {
            string path = Path.GetFullPath(Path.Combine(root, entry.FullName));
            if (!path.StartsWith(root, StringComparison.Ordinal) && path + Path.DirectorySeparatorChar != root)
            {
                throw new InvalidDataException($"\"{entry.FullName}\" leads outside.");
            }

            // Folders have entries of their own, which end in a slash.
            if (entry.Name != "") files.Add((entry, path));
        }

        Directory.CreateDirectory(root);
        using LockedZip? locked = password == "" ? null : new LockedZip(archive) { Password = password };
        foreach ((ZipArchiveEntry entry, string path) in files)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            if (locked == null) entry.ExtractToFile(path, overwrite: true);
            else Unlock(locked, zip.Entries.IndexOf(entry), path);
        }
    }

    static void Unlock(LockedZip zip, int entry, string path)
    {
        try
        {
            using Stream content = zip.GetInputStream(entry);
            using FileStream file = File.Create(path);
            content.CopyTo(file);
        }
        catch (SharpZipBaseException problem)
        {
            throw new InvalidDataException(problem.Message, problem);
        }
    }
}
