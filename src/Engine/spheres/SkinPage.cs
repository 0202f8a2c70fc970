using System.Numerics;
using Felthaven.Engine.Drawing;
using Felthaven.Engine.Scenery;
using Silk.NET.OpenGL;

namespace Felthaven.Engine.Spheres;

/// <summary>One texture with the skins of all spheres, so that they can be drawn with one call.</summary>
sealed class SkinPage(GL gl)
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
        if (Texture == 0) Texture = Make();
        VectorArt[] art = [.. skins.Skip(first).Select(skin => new VectorArt(skin.Art))];
        var cells = new Colour[art.Length][];
        Parallel.For(0, art.Length, i =>
        {
            var flat = new Colour[SkinMap.ArtSize * SkinMap.ArtSize];
            art[i].Paint(SkinMap.ArtSize, SkinMap.ArtSize, flat);
            art[i].Dispose();
            SkinMap.Lay(flat, cells[i] = new Colour[SkinMap.CellSize * SkinMap.CellSize]);
        });
        gl.BindTexture(TextureTarget.Texture2D, Texture);
        foreach (Colour[] cell in cells) Upload(cell, uploaded++);
        gl.GenerateMipmap(TextureTarget.Texture2D);
    }

    unsafe uint Make()
    {
        uint id = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, id);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, Size, Size, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.LinearMipmapNearest);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        return id;
    }

    void Upload(Colour[] cell, int place)
    {
        int x = place % Columns * SkinMap.CellSize;
        int y = place / Columns * SkinMap.CellSize;
        gl.TexSubImage2D(
            TextureTarget.Texture2D, 0, x, y, SkinMap.CellSize, SkinMap.CellSize, PixelFormat.Rgba, PixelType.UnsignedByte, ref cell[0]);
    }

    void Clear()
    {
        foreach (SphereSkin skin in skins) skin.Cell = -1;
        skins.Clear();
        uploaded = 0;
    }
}
