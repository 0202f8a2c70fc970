using System.Buffers.Binary;

namespace Felthaven.Sounds.Tests;

/// <summary>A folder with one file of recipes, and what the tool makes of it.</summary>
public sealed class RecipeFolder : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("felthaven").FullName;

    public string Output => Path.Combine(folder, "output");

    public (int Result, string Said) Build(string recipes)
    {
        Directory.CreateDirectory(Path.Combine(folder, "recipes"));
        File.WriteAllText(Path.Combine(folder, "recipes", "sounds.txt"), recipes);
        using var said = new StringWriter();
        return (new Commands(said).Run(["build", Path.Combine(folder, "recipes"), Output]), said.ToString());
    }

    public byte[] Bytes(string sound) => File.ReadAllBytes(Path.Combine(Output, sound + ".wav"));

    public DateTime Rendered(string sound) => File.GetLastWriteTimeUtc(Path.Combine(Output, sound + ".wav"));

    /// <summary>The left side of a sound.</summary>
    public short[] Samples(string sound)
    {
        byte[] bytes = Bytes(sound);
        int data = bytes.AsSpan().IndexOf("data"u8) + 8, frame = bytes[32];
        return [.. Enumerable.Range(0, (bytes.Length - data) / frame).Select(i => BinaryPrimitives.ReadInt16LittleEndian(bytes.AsSpan(data + i * frame)))];
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);
}
