using Felthaven.Engine.Drawing;

namespace Felthaven.Pictures;

/// <summary>Writes a sprite as an icon for Windows: one file with a PNG picture for each size.</summary>
static class IconFile
{
    const int HeaderLength = 6, EntryLength = 16;

    static readonly int[] sizes = [16, 24, 32, 48, 64, 256];

    public static void Write(string sprites, string name, string file)
    {
        SpriteBook book = new(sprites);
        byte[][] pictures = [.. sizes.Select(size => book.Draw(name, size, size)!.ToPng())];
        using BinaryWriter icon = new(File.Create(file));
        foreach (int word in new[] { 0, 1, sizes.Length }) icon.Write((short)word);
        int start = HeaderLength + EntryLength * sizes.Length;
        for (int i = 0; i < sizes.Length; i++)
        {
            // A side of 256 is written as 0.
            icon.Write([(byte)sizes[i], (byte)sizes[i], 0, 0]);
            foreach (int word in new[] { 1, 32 }) icon.Write((short)word);
            icon.Write(pictures[i].Length);
            icon.Write(start);
            start += pictures[i].Length;
        }

        foreach (byte[] picture in pictures) icon.Write(picture);
    }
}
