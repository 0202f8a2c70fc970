/*
 * Holds vertices and 16-bit indices in two OpenGL buffers under one vertex array. Fill uploads
 * both lists from their beginning, then Use points the attributes at a batch's first vertex before
 * the caller draws. Both go through Enable first, since the buffer calls act on whatever is bound.
 */
using Silk.NET.OpenGL;

namespace Felthaven.Engine.Drawing;

/// <summary>
/// Corners on the graphics card. The renderer uses three buffers in turn, so that none is written while it is still drawn from.
/// </summary>
sealed unsafe class CornerBuffer(GL gl) : IDisposable
{
    readonly uint array = gl.GenVertexArray();
    readonly uint vertices = gl.GenBuffer();
    readonly uint indices = gl.GenBuffer();
    int vertexRoom;
    int indexRoom;

    public void Fill(ReadOnlySpan<Vertex> newVertices, ReadOnlySpan<ushort> newIndices)
    {
        Enable();
        // Both rooms start at zero, so the first corners allocate; later, either list outgrowing
        // its room renews both.
        if (newVertices.Length > vertexRoom || newIndices.Length > indexRoom) MakeRoom(newVertices.Length, newIndices.Length);
        gl.BufferSubData(BufferTargetARB.ArrayBuffer, 0, newVertices);
        gl.BufferSubData(BufferTargetARB.ElementArrayBuffer, 0, newIndices);
    }

    /// <summary>Draws from these corners from now on, with indices that count from <paramref name="firstVertex"/>.</summary>
    public void Use(int firstVertex)
    {
        Enable();
        // Indices reach only 65,536 vertices, so later batches shift the start: firstVertex 100
        // begins at byte 100 * Vertex.Size.
        nint start = firstVertex * Vertex.Size;
        gl.VertexAttribPointer(0, 2, VertexAttribPointerType.Float, false, Vertex.Size, start);
        gl.VertexAttribPointer(1, 2, VertexAttribPointerType.Float, false, Vertex.Size, start + 8);
        // Normalised: bytes 0 to 255 arrive as 0 to 1.
        gl.VertexAttribPointer(2, 4, VertexAttribPointerType.UnsignedByte, true, Vertex.Size, start + 16);
        for (uint attribute = 0; attribute < 3; attribute++) gl.EnableVertexAttribArray(attribute);
    }

    public void Dispose()
    {
        gl.DeleteBuffer(vertices);
        gl.DeleteBuffer(indices);
        gl.DeleteVertexArray(array);
    }

    void Enable()
    {
        gl.BindVertexArray(array);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indices);
    }

    void MakeRoom(int vertexCount, int indexCount)
    {
        // Spare room makes reallocation rarer: 10,000 vertices reserve 15,000. BufferData discards
        // old contents, so Fill must write afterwards.
        vertexRoom = Math.Max(8192, vertexCount * 3 / 2);
        indexRoom = Math.Max(12_288, indexCount * 3 / 2);
        gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(vertexRoom * Vertex.Size), null, BufferUsageARB.DynamicDraw);
        gl.BufferData(BufferTargetARB.ElementArrayBuffer, (nuint)(indexRoom * sizeof(ushort)), null, BufferUsageARB.DynamicDraw);
    }
}
