using System.Buffers.Binary;

namespace Felthaven.Sounds.Tests;

/// <summary>A folder with one file of recipes, and the sounds that the tool makes from it.</summary>
public sealed class RecipeFolder : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("felthaven").FullName;

    public string Output => Path.Combine(folder, "output");

    string Recipes => Directory.CreateDirectory(Path.Combine(folder, "recipes")).FullName;

    public (int Result, string Said) Build(string recipes)
    {
        Write(recipes);
        using var said = new StringWriter();
        return (Build(said), said.ToString());
    }

    /// <summary>Runs several builds at the same time, and returns their exit codes.</summary>
    public int[] BuildAtOnce(string recipes, int builds)
    {
        Write(recipes);
        return Task.WhenAll(Enumerable.Range(0, builds).Select(_ => Task.Run(() => Build(TextWriter.Null)))).GetAwaiter().GetResult();
    }

    public byte[] Bytes(string sound) => File.ReadAllBytes(Path.Combine(Output, sound + ".wav"));

    public DateTime Rendered(string sound) => File.GetLastWriteTimeUtc(Path.Combine(Output, sound + ".wav"));

    /// <summary>The left channel of a sound.</summary>
    public short[] Samples(string sound)
    {
        byte[] bytes = Bytes(sound);
        int data = bytes.AsSpan().IndexOf("data"u8) + 8, frame = bytes[32];
        return
        [
            .. Enumerable.Range(0, (bytes.Length - data) / frame)
                .Select(i => BinaryPrimitives.ReadInt16LittleEndian(bytes.AsSpan(data + i * frame))),
        ];
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    void Write(string recipes) => File.WriteAllText(Path.Combine(Recipes, "sounds.txt"), recipes);

    int Build(TextWriter said) => new Commands(said).Run(["build", Recipes, Output]);
}
