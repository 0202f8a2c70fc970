using System.Numerics;
using System.Runtime.InteropServices;

namespace Felthaven.Engine.Drawing;

/// <summary>A corner in pixels of the game's picture, from its upper left; the colour is premultiplied with alpha.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct Vertex
{
    public Vector2 Place;
    public Vector2 Source;
    public uint Colour;

    public const int Size = 20;
}

/// <summary>One call to the graphics card: triangles with the same texture, or a custom drawing.</summary>
public readonly record struct DrawCall(Texture? Texture, int FirstIndex, int IndexCount, ICustomDrawing? Custom, int CustomPlace)
{
    /// <summary>
    /// Some triangles are scaled, turned or between two pixels, so their texture has to be smoothed. Other calls are drawn faster without.
    /// </summary>
    internal bool Smooth { get; init; }

    /// <summary>Holds a surface so large that smoothing it would cost more than a draw call of its own.</summary>
    internal bool Wide { get; init; }
}

/// <summary>All corners of a frame, in final order. The arrays stay from frame to frame, so a steady frame allocates nothing.</summary>
internal sealed class Batch
{
    /// <summary>What 16-bit indices reach. Longer frames go on in a new section with indices from 0 again.</summary>
    const int SectionSize = 65_000;

    Vertex[] vertices = new Vertex[8192];
    ushort[] indices = new ushort[12_288];
    DrawCall[] calls = new DrawCall[64];
    int[] sections = new int[64];
    readonly List<DrawingPlace> places = [];
    int sectionStart;

    public int VertexCount { get; private set; }
    public int IndexCount { get; private set; }
    public int CallCount { get; private set; }

    public ReadOnlySpan<Vertex> Vertices => vertices.AsSpan(0, VertexCount);
    public ReadOnlySpan<ushort> Indices => indices.AsSpan(0, IndexCount);
    public ReadOnlySpan<DrawCall> Calls => calls.AsSpan(0, CallCount);

    /// <summary>The corner from which a call's indices count.</summary>
    public int FirstVertexOf(int call) => sections[call];

    public DrawingPlace PlaceOf(in DrawCall call) => places[call.CustomPlace];

    public void Clear()
    {
        // Otherwise the array would keep the last frame's textures and drawings alive.
        Array.Clear(calls, 0, CallCount);
        places.Clear();
        VertexCount = IndexCount = CallCount = sectionStart = 0;
    }

    /// <summary>Whether both batches show the same picture, as most frames of a menu do.</summary>
    public bool ShowsTheSameAs(Batch other)
    {
        if (VertexCount != other.VertexCount || IndexCount != other.IndexCount || CallCount != other.CallCount) return false;
        foreach (ref readonly DrawCall call in Calls)
        {
            if (call.Custom is { MayHaveChanged: true } || call.Texture is { IsUploaded: false }) return false;
        }

        return Calls.SequenceEqual(other.Calls)
            && CollectionsMarshal.AsSpan(places).SequenceEqual(CollectionsMarshal.AsSpan(other.places))
            && MemoryMarshal.AsBytes(Vertices).SequenceEqual(MemoryMarshal.AsBytes(other.Vertices))
            && Indices.SequenceEqual(other.Indices);
    }

    /// <summary>Makes room for corners; <paramref name="first"/> is the index of the first of them.</summary>
    public Span<Vertex> AddVertices(
        Texture texture, bool smooth, bool wide, int count, int indexCount, out int first, out Span<ushort> newIndices)
    {
        if (VertexCount + count > vertices.Length) Array.Resize(ref vertices, Math.Max(vertices.Length * 2, VertexCount + count));
        if (IndexCount + indexCount > indices.Length) Array.Resize(ref indices, Math.Max(indices.Length * 2, IndexCount + indexCount));
        bool newSection = VertexCount + count - sectionStart > SectionSize;
        if (newSection) sectionStart = VertexCount;
        ref DrawCall last = ref calls[Math.Max(0, CallCount - 1)];
        bool fits = CallCount > 0 && !newSection && ReferenceEquals(last.Texture, texture)
            && !(smooth && last.Wide) && !(wide && last.Smooth);
        if (fits) last = last with { IndexCount = last.IndexCount + indexCount, Smooth = last.Smooth || smooth, Wide = last.Wide || wide };
        else AddCall(new DrawCall(texture, IndexCount, indexCount, null, 0) { Smooth = smooth, Wide = wide });
        first = VertexCount - sectionStart;
        Span<Vertex> room = vertices.AsSpan(VertexCount, count);
        newIndices = indices.AsSpan(IndexCount, indexCount);
        VertexCount += count;
        IndexCount += indexCount;
        return room;
    }

    public void AddCustom(ICustomDrawing drawing, in DrawingPlace place)
    {
        places.Add(place);
        AddCall(new DrawCall(null, IndexCount, 0, drawing, places.Count - 1));
    }

    void AddCall(in DrawCall call)
    {
        if (CallCount == calls.Length)
        {
            Array.Resize(ref calls, CallCount * 2);
            Array.Resize(ref sections, CallCount * 2);
        }

        sections[CallCount] = sectionStart;
        calls[CallCount++] = call;
    }
}
