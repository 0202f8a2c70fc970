using System.Collections.Concurrent;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using Raylib_cs;

namespace Felthaven.Engine.Drawing;

/// <summary>
/// Puts a painted frame on the screen: one upload of all corners, then one call for each run of the same texture.
/// The shader does no more than it must, because on machines without a graphics card the processor runs it.
/// </summary>
public sealed unsafe class Renderer : IRenderer, IDisposable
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

    /// <summary>Textures can be given back on any thread, but only the drawing thread may free them.</summary>
    static readonly ConcurrentQueue<uint> givenBack = new();

    readonly CornerBuffer[] buffers = [new(), new(), new()];
    readonly Shader smooth = new(SmoothCode);
    readonly Shader exact = new(ExactCode);
    Colour[] weighed = [];
    Batch? shown;
    Rect shownAt;
    long shownSince;
    long unsureUntil;
    int turn;

    public bool ShowsPixels => true;

    /// <summary>For measurements: draws also those frames that look like the one before.</summary>
    public bool DrawsAlways { get; set; }

    /// <summary>Something was drawn since the window last showed its picture.</summary>
    internal bool HasNews { get; set; }

    public Rect Picture { get; set; } = new(0, 0, Canvas.UnitsWide, Canvas.UnitsHigh);

    /// <summary>The number that Raylib and OpenGL know a texture by; it is uploaded if need be. For custom drawings.</summary>
    public uint IdOf(Texture texture)
    {
        if (texture.Disposed) return 0;
        (int from, int to) = texture.ChangedRows;
        if (texture.GraphicsId != 0 && from >= to) return texture.GraphicsId;
        // Of a page only the rows that were painted are uploaded: nothing is ever drawn from the others.
        if (texture.GraphicsId == 0 && texture.IsPage) texture.GraphicsId = Load(texture, null);
        if (texture.GraphicsId == 0) (from, to) = (0, texture.Height);
        Span<Colour> rows = Weighed(texture, texture.Rows(from, to));
        fixed (Colour* first = rows)
        {
            if (texture.GraphicsId == 0) texture.GraphicsId = Load(texture, first);
            else Rlgl.UpdateTexture(texture.GraphicsId, 0, from, texture.Width, to - from, PixelFormat.UncompressedR8G8B8A8, first);
        }

        if (texture.Mipmaps)
        {
            int levels;
            Rlgl.GenTextureMipmaps(texture.GraphicsId, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, &levels);
            Rlgl.TextureParameters(texture.GraphicsId, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_MIP_LINEAR);
        }

        texture.ChangedRows = (0, 0);
        return texture.GraphicsId;
    }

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
    /// Draws every frame of the next second, even if it looks like the last one: a window that was minimised has lost its picture, and may take a
    /// moment until it keeps a new one.
    /// </summary>
    internal void DrawAnew() => unsureUntil = Environment.TickCount64 + 1000;

    /// <summary>Draws the last frame once more, so that its pixels can be read.</summary>
    internal void ShowAgain()
    {
        if (shown != null) Draw(shown);
    }

    void Draw(Batch batch)
    {
        (HasNews, shownAt, shownSince) = (true, Picture, Environment.TickCount64);
        Rlgl.Viewport(0, 0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        Rlgl.ClearColor(0, 0, 0, 255);
        Rlgl.ClearScreenBuffers();
        while (givenBack.TryDequeue(out uint id)) Rlgl.UnloadTexture(id);
        foreach (ref readonly DrawCall call in batch.Calls)
        {
            if (call.Texture != null) IdOf(call.Texture);
        }

        CornerBuffer corners = buffers[turn = (turn + 1) % buffers.Length];
        corners.Fill(batch.Vertices, batch.Indices);
        bool ready = false;
        int section = 0;
        Shader? used = null;
        for (int i = 0; i < batch.CallCount; i++)
        {
            DrawCall call = batch.Calls[i];
            if (call.Custom != null)
            {
                if (ready) Leave();
                ready = false;
                used = null;
                SetViewport();
                call.Custom.Draw(batch.PlaceOf(call));
                Rlgl.DrawRenderBatchActive();
                continue;
            }

            if (call.Texture is not { Disposed: false } texture) continue;
            if (!ready) Enter(corners);
            if (!ready || section != batch.FirstVertexOf(i)) CornerBuffer.Describe(section = batch.FirstVertexOf(i));
            ready = true;
            Shader wanted = call.Smooth ? smooth : exact;
            if (used != wanted) (used = wanted).Use(new Vector2(2) / Picture.Size);
            Rlgl.EnableTexture(texture.GraphicsId);
            Rlgl.DrawVertexArrayElements(call.FirstIndex, call.IndexCount, null);
        }

        if (ready) Leave();
    }

    public void Dispose()
    {
        foreach (CornerBuffer buffer in buffers) buffer.Dispose();
        smooth.Dispose();
        exact.Dispose();
    }

    internal static void GiveBack(uint texture) => givenBack.Enqueue(texture);

    void SetViewport() => Rlgl.Viewport((int)Picture.X, (int)Picture.Y, (int)Picture.Width, (int)Picture.Height);

    void Enter(CornerBuffer corners)
    {
        Rlgl.DrawRenderBatchActive();
        SetViewport();
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.ActiveTextureSlot(0);
        corners.Enable();
    }

    static void Leave()
    {
        Rlgl.DisableVertexArray();
        Rlgl.DisableTexture();
        Rlgl.DisableShader();
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    static uint Load(Texture texture, Colour* pixels)
    {
        uint id = Rlgl.LoadTexture(pixels, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, 1);
        int filter = texture.Exact ? Rlgl.TEXTURE_FILTER_NEAREST : Rlgl.TEXTURE_FILTER_LINEAR;
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, filter);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, filter);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
        return id;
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

    sealed class Shader : IDisposable
    {
        readonly uint program;
        readonly int unitPlace;

        /// <summary>Needs an open window.</summary>
        public Shader(string code)
        {
            byte[] vertexBytes = Encoding.ASCII.GetBytes(VertexCode + "\0"), fragmentBytes = Encoding.ASCII.GetBytes(code + "\0");
            fixed (byte* vertex = vertexBytes, fragment = fragmentBytes, unit = "unit\0"u8)
            {
                program = Rlgl.LoadShaderCode((sbyte*)vertex, (sbyte*)fragment);
                unitPlace = Rlgl.GetLocationUniform(program, (sbyte*)unit);
            }
        }

        /// <param name="unit">Size of a pixel where the viewport reaches from -1 to 1.</param>
        public void Use(Vector2 unit)
        {
            Rlgl.EnableShader(program);
            Rlgl.SetUniform(unitPlace, &unit, (int)ShaderUniformDataType.Vec2, 1);
        }

        public void Dispose() => Rlgl.UnloadShaderProgram(program);
    }
}
