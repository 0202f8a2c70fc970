using System.Numerics;
using Silk.NET.OpenGL;

namespace Felthaven.Engine.Drawing;

/// <summary>
/// Puts a painted frame on the screen: one upload of all corners, then one call for each run of the same texture.
/// The shader does no more than it must, because on machines without a graphics card the processor runs it.
/// </summary>
public sealed class Renderer : IRenderer, IDisposable
{
    const string VertexCode = """
        #version 330
        layout(location = 0) in vec2 place;
        layout(location = 1) in vec2 source;
        layout(location = 2) in vec4 colour;
        uniform vec2 unit;
        out vec2 at;
        out vec4 tint;
        void main()
        {
            at = source;
            tint = colour;
            gl_Position = vec4(place.x * unit.x - 1.0, 1.0 - place.y * unit.y, 0.0, 1.0);
        }
        """;

    const string SmoothCode = """
        #version 330
        in vec2 at;
        in vec4 tint;
        uniform sampler2D picture;
        out vec4 shown;
        void main() { shown = texture(picture, at) * tint; }
        """;

    /// <summary>Where pixels of the screen meet those of the picture one by one, nothing needs to be mixed.</summary>
    const string ExactCode = """
        #version 330
        in vec2 at;
        in vec4 tint;
        uniform sampler2D picture;
        out vec4 shown;
        void main() { shown = texelFetch(picture, ivec2(at * vec2(textureSize(picture, 0))), 0) * tint; }
        """;

    readonly GL gl;
    readonly CornerBuffer[] buffers;
    readonly TextureStore textures;
    readonly ShaderProgram smooth;
    readonly ShaderProgram exact;
    Batch? shown;
    Rect shownAt;
    long shownSince;
    long unsureUntil;
    int turn;

    /// <param name="gl">The calls of an open window.</param>
    public Renderer(GL gl)
    {
        this.gl = gl;
        buffers = [new(gl), new(gl), new(gl)];
        textures = new TextureStore(gl);
        smooth = new ShaderProgram(gl, VertexCode, SmoothCode, "unit");
        exact = new ShaderProgram(gl, VertexCode, ExactCode, "unit");
        gl.Enable(EnableCap.Blend);
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
    }

    public bool ShowsPixels => true;

    /// <summary>For measurements: draws also those frames that look like the one before.</summary>
    public bool DrawsAlways { get; set; }

    /// <summary>Something was drawn since the window last showed its picture.</summary>
    internal bool HasNews { get; set; }

    /// <summary>The colour of the window beside the picture.</summary>
    public Colour Ground { get; set; } = Colour.Black;

    public Rect Picture { get; set; } = new(0, 0, Canvas.UnitsWide, Canvas.UnitsHigh);

    bool IRenderer.Show(Batch batch)
    {
        // Once a second the frame is drawn in any case: another window may have left a hole in the picture.
        long now = Environment.TickCount64;
        bool same = shown != null && shownAt == Picture && now > unsureUntil && now - shownSince < 1000 && batch.ShowsTheSameAs(shown);
        shown = batch;
        if (!same || DrawsAlways) Draw(batch);
        return same;
    }

    /// <summary>
    /// Draws every frame of the next second, even if it looks like the last one: a window that was minimised has lost its picture, and may
    /// take a moment until it keeps a new one.
    /// </summary>
    internal void DrawAnew() => unsureUntil = Environment.TickCount64 + 1000;

    /// <summary>Draws the last frame once more, and reads its pixels.</summary>
    internal Texture Read()
    {
        if (shown != null) Draw(shown);
        Texture picture = new((int)Picture.Width, (int)Picture.Height);
        Span<Colour> pixels = picture.Rows(0, picture.Height);
        gl.ReadPixels(
            (int)Picture.X, (int)Picture.Y, (uint)picture.Width, (uint)picture.Height,
            PixelFormat.Rgba, PixelType.UnsignedByte, out pixels[0]);
        foreach (ref Colour pixel in pixels) pixel = pixel.WithAlpha(1);
        return picture;
    }

    unsafe void Draw(Batch batch)
    {
        (HasNews, shownAt, shownSince) = (true, Picture, Environment.TickCount64);
        gl.Viewport((int)Picture.X, (int)Picture.Y, (uint)Picture.Width, (uint)Picture.Height);
        gl.ClearColor(Ground.R / 255f, Ground.G / 255f, Ground.B / 255f, 1);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        textures.FreeGivenBack();
        foreach (ref readonly DrawCall call in batch.Calls)
        {
            if (call.Texture != null) textures.Upload(call.Texture);
        }

        CornerBuffer corners = buffers[turn = (turn + 1) % buffers.Length];
        corners.Fill(batch.Vertices, batch.Indices);
        int? section = null;
        ShaderProgram? used = null;
        for (int i = 0; i < batch.CallCount; i++)
        {
            DrawCall call = batch.Calls[i];
            if (call.Custom != null)
            {
                call.Custom.Draw(gl, batch.PlaceOf(call));
                (section, used) = (null, null);
                continue;
            }

            if (call.Texture is not { Disposed: false } texture) continue;
            if (section != batch.FirstVertexOf(i)) corners.Use((section = batch.FirstVertexOf(i)).Value);
            ShaderProgram wanted = call.Smooth ? smooth : exact;
            if (used != wanted) (used = wanted).Use(new Vector2(2) / Picture.Size);
            gl.BindTexture(TextureTarget.Texture2D, texture.GraphicsId);
            gl.DrawElements(
                PrimitiveType.Triangles, (uint)call.IndexCount, DrawElementsType.UnsignedShort, (void*)(call.FirstIndex * sizeof(ushort)));
        }
    }

    public void Dispose()
    {
        foreach (CornerBuffer buffer in buffers) buffer.Dispose();
        smooth.Dispose();
        exact.Dispose();
    }
}
