namespace Felthaven.Content.Output;

/// <summary>Writes only files that have changed, so that what depends on the others isn't built again.</summary>
sealed class OutputFolder(string root)
{
    public void Write(string path, byte[] bytes)
    {
        var file = Path.Combine(root, path);
        if (File.Exists(file) && File.ReadAllBytes(file).AsSpan().SequenceEqual(bytes))
            return;
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, bytes);
    }
}
