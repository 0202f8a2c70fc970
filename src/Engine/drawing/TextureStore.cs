using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Felthaven.Engine.Drawing;

/// <summary>Brings textures to the graphics card, and frees its memory when they are given back.</summary>
sealed unsafe class TextureStore(GL gl)
{
    /// <summary>Textures can be given back on any thread, but only the drawing thread may free them.</summary>
    static readonly ConcurrentQueue<uint> givenBack = new();

    Colour[] weighed = [];

    public static void GiveBack(uint texture) => givenBack.Enqueue(texture);

    public void FreeGivenBack()
    {
        while (givenBack.TryDequeue(out uint id)) gl.DeleteTexture(id);
    }

    /// <summary>Brings over what the graphics card doesn't have yet.</summary>
    public void Upload(Texture texture)
    {
        if (texture.Disposed || texture.IsUploaded) return;
        (int from, int to) = texture.ChangedRows;
        if (texture.GraphicsId != 0) gl.BindTexture(TextureTarget.Texture2D, texture.GraphicsId);
        else
        {
            texture.GraphicsId = Make(texture);
            // Of a page only the rows that were painted are uploaded: nothing is ever drawn from the others.
            if (!texture.IsPage) (from, to) = (0, texture.Height);
        }

        fixed (Colour* rows = Weighed(texture, texture.Rows(from, to)))
        {
            gl.TexSubImage2D(
                TextureTarget.Texture2D, 0, 0, from, (uint)texture.Width,
                (uint)(to - from), PixelFormat.Rgba, PixelType.UnsignedByte, rows);
        }

        if (texture.Mipmaps) gl.GenerateMipmap(TextureTarget.Texture2D);
        texture.ChangedRows = (0, 0);
    }

    uint Make(Texture texture)
    {
        uint id = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, id);
        gl.TexImage2D(
            TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)texture.Width,
            (uint)texture.Height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        GLEnum filter = texture.Exact ? GLEnum.Nearest : GLEnum.Linear;
        Set(TextureParameterName.TextureMinFilter, texture.Mipmaps ? GLEnum.LinearMipmapLinear : filter);
        Set(TextureParameterName.TextureMagFilter, filter);
        Set(TextureParameterName.TextureWrapS, GLEnum.ClampToEdge);
        Set(TextureParameterName.TextureWrapT, GLEnum.ClampToEdge);
        return id;

        void Set(TextureParameterName what, GLEnum value) => gl.TexParameter(TextureTarget.Texture2D, what, (int)value);
    }

    /// <summary>The graphics card gets premultiplied colours; the picture itself keeps the ordinary ones.</summary>
    Span<Colour> Weighed(Texture texture, Span<Colour> pixels)
    {
        if (texture.IsPage) return pixels;
        if (weighed.Length < pixels.Length) weighed = new Colour[pixels.Length];
        Span<uint> target = MemoryMarshal.Cast<Colour, uint>(weighed.AsSpan(0, pixels.Length));
        for (int i = 0; i < pixels.Length; i++) target[i] = pixels[i].Premultiplied;
        return weighed.AsSpan(0, pixels.Length);
    }
}
