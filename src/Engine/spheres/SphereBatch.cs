using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Felthaven.Engine.Spheres;

/// <summary>Collects squares with spheres or shadows on them and draws them with one call.</summary>
sealed unsafe class SphereBatch(uint program)
{
    const int Most = 128;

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

    readonly Corner[] corners = GC.AllocateArray<Corner>(Most * 4, pinned: true);
    uint vertexArray;
    uint vertices;
    int count;

    public uint Program => program;

    /// <summary>Adds a square. Middle and radius are in parts of the viewport, from −1 to 1; reach is half of the square's side, in radii.</summary>
    public void Add(Vector2 middle, Vector2 radius, float reach, Quaternion turn, Vector4 skin, Vector4 tint, Vector3 crowd)
    {
        if (count == Most) Draw();
        Span<Corner> square = corners.AsSpan(count * 4, 4);
        for (int i = 0; i < 4; i++)
        {
            Vector2 place = new(i is 1 or 2 ? reach : -reach, i >= 2 ? reach : -reach);
            square[i] = new Corner { OnScreen = middle + place * radius, Place = place, Turn = turn, Skin = skin, Tint = tint, Crowd = crowd };
        }

        count++;
    }

    public void Draw()
    {
        if (count == 0) return;
        if (vertexArray == 0) Load();
        Rlgl.EnableVertexArray(vertexArray);
        fixed (Corner* first = corners) Rlgl.UpdateVertexBuffer(vertices, first, count * 4 * sizeof(Corner), 0);
        Rlgl.DrawVertexArrayElements(0, count * 6, null);
        Rlgl.DisableVertexArray();
        count = 0;
    }

    void Load()
    {
        vertexArray = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(vertexArray);
        fixed (Corner* first = corners) vertices = Rlgl.LoadVertexBuffer(first, corners.Length * sizeof(Corner), true);
        int offset = 0;
        ReadOnlySpan<int> sizes = [2, 2, 4, 4, 4, 3];
        for (uint i = 0; i < sizes.Length; i++)
        {
            const int Float = 0x1406;
            Rlgl.SetVertexAttribute(i, sizes[(int)i], Float, false, sizeof(Corner), offset);
            Rlgl.EnableVertexAttribute(i);
            offset += sizes[(int)i] * sizeof(float);
        }

        var order = new ushort[Most * 6];
        for (int i = 0; i < Most; i++)
        {
            ReadOnlySpan<int> triangles = [0, 1, 2, 0, 2, 3];
            for (int k = 0; k < 6; k++) order[i * 6 + k] = (ushort)(i * 4 + triangles[k]);
        }

        fixed (ushort* first = order) Rlgl.LoadVertexBufferElement(first, order.Length * sizeof(ushort), false);
        Rlgl.DisableVertexArray();
    }
}
