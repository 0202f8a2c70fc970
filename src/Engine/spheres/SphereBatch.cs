/*
 * Gathers squares as corners in main memory, then copies the used part to a vertex buffer and
 * draws it. Add draws by itself when the batch is full, so shader and texture must be chosen
 * before the first Add. The caller ends with Draw, which sends the rest and empties the batch; the
 * first Draw also makes the buffers.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Felthaven.Engine.Spheres;

/// <summary>Collects squares with spheres or shadows on them and draws them with one call.</summary>
sealed class SphereBatch(GL gl)
{
    const int Most = 128;

    /// <summary>
    /// Load describes these fields to the shader by order and size, so both must change together:
    /// 19 floats, 76 bytes a corner.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    struct Corner
    {
        public Vector2 OnScreen;
        public Vector2 Place;
        public Quaternion Turn;
        public Vector4 Skin;
        public Vector4 Tint;
        public Vector3 Crowd;
    }

    readonly Corner[] corners = new Corner[Most * 4];
    uint vertexArray;
    uint vertices;
    int count;

    /// <summary>
    /// Adds a square. Middle and radius are in parts of the viewport, from −1 to 1; reach is half of the square's side, in radii.
    /// </summary>
    public void Add(Vector2 middle, Vector2 radius, float reach, Quaternion turn, Vector4 skin, Vector4 tint, Vector3 crowd)
    {
        if (count == Most) Draw();
        Span<Corner> square = corners.AsSpan(count * 4, 4);
        for (int i = 0; i < 4; i++)
        {
            // Goes round the square from the lower left: (−,−), (+,−), (+,+), (−,+). The triangles
            // in Load rely on this order.
            Vector2 place = new(i is 1 or 2 ? reach : -reach, i >= 2 ? reach : -reach);
            square[i] = new Corner
            {
                OnScreen = middle + place * radius,
                Place = place,
                Turn = turn,
                Skin = skin,
                Tint = tint,
                Crowd = crowd,
            };
        }

        count++;
    }

    public unsafe void Draw()
    {
        if (count == 0) return;
        if (vertexArray == 0) Load();
        gl.BindVertexArray(vertexArray);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        gl.BufferSubData<Corner>(BufferTargetARB.ArrayBuffer, 0, corners.AsSpan(0, count * 4));
        gl.DrawElements(PrimitiveType.Triangles, (uint)count * 6, DrawElementsType.UnsignedShort, null);
        count = 0;
    }

    unsafe void Load()
    {
        vertexArray = gl.GenVertexArray();
        gl.BindVertexArray(vertexArray);
        vertices = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        // Reserves room for all 512 corners, so that Draw only has to replace the front part.
        gl.BufferData<Corner>(BufferTargetARB.ArrayBuffer, corners, BufferUsageARB.DynamicDraw);
        int offset = 0;
        ReadOnlySpan<int> sizes = [2, 2, 4, 4, 4, 3];
        for (int i = 0; i < sizes.Length; i++)
        {
            gl.VertexAttribPointer((uint)i, sizes[i], VertexAttribPointerType.Float, false, (uint)sizeof(Corner), offset);
            gl.EnableVertexAttribArray((uint)i);
            // The fields start at bytes 0, 8, 16, 32, 48 and 64.
            offset += sizes[i] * sizeof(float);
        }

        var order = new ushort[Most * 6];
        for (int i = 0; i < Most; i++)
        {
            ReadOnlySpan<int> triangles = [0, 1, 2, 0, 2, 3];
            // Two triangles share the diagonal: square 2 gets 8, 9, 10 and 8, 10, 11. The highest
            // index, 511, fits a ushort.
            for (int k = 0; k < 6; k++) order[i * 6 + k] = (ushort)(i * 4 + triangles[k]);
        }

        // The vertex array remembers this binding, so it must be bound here, and Draw needn't bind
        // the indices again.
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, gl.GenBuffer());
        gl.BufferData<ushort>(BufferTargetARB.ElementArrayBuffer, order, BufferUsageARB.StaticDraw);
    }
}
