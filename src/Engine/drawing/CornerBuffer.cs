using Raylib_cs;

namespace Felthaven.Engine.Drawing;

/// <summary>Corners on the graphics card. The renderer uses three buffers in turn, so that none is written while it is still drawn from.</summary>
sealed unsafe class CornerBuffer : IDisposable
{
    const int FloatType = 0x1406;
    const int ByteType = 0x1401;

    uint array;
    uint vertices;
    uint indices;
    int vertexRoom;
    int indexRoom;

    public void Fill(ReadOnlySpan<Vertex> newVertices, ReadOnlySpan<ushort> newIndices)
    {
        if (newVertices.Length > vertexRoom || newIndices.Length > indexRoom) Make(newVertices.Length, newIndices.Length);
        if (newVertices.IsEmpty) return;
        fixed (Vertex* first = newVertices) Rlgl.UpdateVertexBuffer(vertices, first, newVertices.Length * Vertex.Size, 0);
        fixed (ushort* first = newIndices) Rlgl.UpdateVertexBufferElements(indices, first, newIndices.Length * sizeof(ushort), 0);
    }

    public void Enable()
    {
        Rlgl.EnableVertexArray(array);
        Rlgl.EnableVertexBuffer(vertices);
        Rlgl.EnableVertexBufferElement(indices);
    }

    /// <summary>Sets where the graphics card finds place, source and colour of each corner, from <paramref name="firstVertex"/> on.</summary>
    public static void Describe(int firstVertex)
    {
        int start = firstVertex * Vertex.Size;
        Rlgl.SetVertexAttribute(0, 2, FloatType, false, Vertex.Size, start);
        Rlgl.SetVertexAttribute(1, 2, FloatType, false, Vertex.Size, start + 8);
        Rlgl.SetVertexAttribute(2, 4, ByteType, true, Vertex.Size, start + 16);
        for (uint attribute = 0; attribute < 3; attribute++) Rlgl.EnableVertexAttribute(attribute);
    }

    public void Dispose()
    {
        if (array == 0) return;
        Rlgl.UnloadVertexBuffer(vertices);
        Rlgl.UnloadVertexBuffer(indices);
        Rlgl.UnloadVertexArray(array);
        array = 0;
    }

    void Make(int vertexCount, int indexCount)
    {
        Dispose();
        vertexRoom = Math.Max(8192, vertexCount * 3 / 2);
        indexRoom = Math.Max(12_288, indexCount * 3 / 2);
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        vertices = Rlgl.LoadVertexBuffer(null, vertexRoom * Vertex.Size, true);
        indices = Rlgl.LoadVertexBufferElement(null, indexRoom * sizeof(ushort), true);
        Rlgl.DisableVertexArray();
    }
}
