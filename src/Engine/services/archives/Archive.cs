using System.IO.Compression;

namespace Felthaven.Engine.Services.Archives;

/// <summary>ZIP files.</summary>
public static class Archive
{
    /// <summary>
    /// Unpacks into a folder. An archive with an entry that leads outside is refused whole, before anything is written.
    /// </summary>
    /// <exception cref="InvalidDataException">Damaged, or an entry leads outside.</exception>
    public static void Unpack(string archive, string folder)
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
        foreach ((ZipArchiveEntry entry, string path) in files)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            entry.ExtractToFile(path, overwrite: true);
        }
    }
}
