using System.Numerics;
using Felthaven.Engine.Drawing;
using Felthaven.Engine.Scenery;
using Raylib_cs;

namespace Felthaven.Engine.Spheres;

/// <summary>One texture with the skins of all spheres, so that they can be drawn with one call.</summary>
sealed unsafe class SkinPage
{
    const int Columns = 5;
    const int Size = Columns * SkinMap.CellSize;

    readonly List<SphereSkin> skins = [];
    int uploaded;

    public uint Texture { get; private set; }

    /// <summary>Distance from a skin's middle to its rim: X in parts of the page, Y in texels.</summary>
    public static Vector2 Rim => new(SkinMap.Rim / Size, SkinMap.Rim);

    /// <summary>The skin's middle, in parts of the page.</summary>
    public Vector2 PlaceOf(SphereSkin skin) => new Vector2((skin.Cell % Columns) + 0.5f, (skin.Cell / Columns) + 0.5f) / Columns;

    /// <summary>Gives a skin its place; <see cref="Update"/> paints it.</summary>
    public void Take(SphereSkin skin)
    {
        if (skin.Cell >= 0) return;
        // A full page starts again from its first cell; the skins that were on it are painted anew when they are next seen.
        if (skins.Count == Columns * Columns) Clear();
        skin.Cell = skins.Count;
        skins.Add(skin);
    }

    /// <summary>Paints the skins that were taken since the last call.</summary>
    public void Update()
    {
        if (uploaded < skins.Count) PaintFrom(uploaded);
    }

    void PaintFrom(int first)
    {
        if (Texture == 0) Texture = Rlgl.LoadTexture(null, Size, Size, PixelFormat.UncompressedR8G8B8A8, 1);
        VectorArt[] art = [.. skins.Skip(first).Select(skin => new VectorArt(skin.Art))];
        var cells = new Colour[art.Length][];
        Parallel.For(0, art.Length, i =>
        {
            var flat = new Colour[SkinMap.ArtSize * SkinMap.ArtSize];
            art[i].Paint(SkinMap.ArtSize, SkinMap.ArtSize, flat);
            art[i].Dispose();
            SkinMap.Lay(flat, cells[i] = new Colour[SkinMap.CellSize * SkinMap.CellSize]);
        });
        foreach (Colour[] cell in cells) Upload(cell, uploaded++);
        int levels;
        Rlgl.GenTextureMipmaps(Texture, Size, Size, PixelFormat.UncompressedR8G8B8A8, &levels);
        Rlgl.TextureParameters(Texture, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR_MIP_NEAREST);
        Rlgl.TextureParameters(Texture, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
    }

    void Upload(Colour[] cell, int place)
    {
        int x = place % Columns * SkinMap.CellSize;
        int y = place / Columns * SkinMap.CellSize;
        fixed (Colour* first = cell)
        {
            Rlgl.UpdateTexture(Texture, x, y, SkinMap.CellSize, SkinMap.CellSize, PixelFormat.UncompressedR8G8B8A8, first);
        }
    }

    void Clear()
    {
        foreach (SphereSkin skin in skins) skin.Cell = -1;
        skins.Clear();
        uploaded = 0;
    }
}
