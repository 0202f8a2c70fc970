using System.Numerics;
using System.Text;
using Felthaven.Engine.Drawing;
using Raylib_cs;

namespace Felthaven.Engine.Spheres;

/// <summary>Puts runs of spheres and shadows on the screen. Needs a window.</summary>
sealed unsafe class SpherePainter
{
    readonly SkinPage page = new();
    readonly SphereBatch spheres = new(Compile(SphereShaders.Sphere));
    readonly SphereBatch shadows = new(Compile(SphereShaders.Shadow));
    readonly int rimPlace;
    Vector2 size;

    public SpherePainter()
    {
        fixed (byte* name = "rim\0"u8) rimPlace = Rlgl.GetLocationUniform(spheres.Program, (sbyte*)name);
    }

    public void Begin(in DrawingPlace place)
    {
        size = place.Picture.Size;
        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableBackfaceCulling();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
    }

    public void Draw(List<Shadow> all)
    {
        if (all.Count == 0) return;
        Rlgl.EnableShader(shadows.Program);
        foreach (Shadow shadow in all)
        {
            float reach = SphereShaders.ShadowReach * (1f + shadow.Height);
            shadows.Add(ToClip(shadow.Middle), ToClipSize(shadow.Radius), reach, default, new Vector4(shadow.Height, shadow.Darkness, 0f, 0f), default, default);
        }

        shadows.Draw();
    }

    public void Draw(List<Sphere> all)
    {
        if (all.Count == 0) return;
        foreach (Sphere sphere in all) page.Take(sphere.Skin);
        page.Update();
        Rlgl.EnableShader(spheres.Program);
        Vector2 rim = SkinPage.Rim;
        Rlgl.SetUniform(rimPlace, &rim, (int)ShaderUniformDataType.Vec2, 1);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(page.Texture);
        for (int i = 0; i < all.Count; i++)
        {
            Sphere sphere = all[i];
            float reach = 1f + 1f / MathF.Max(sphere.Radius, 1f);
            spheres.Add(
                ToClip(sphere.Middle), ToClipSize(sphere.Radius), reach, sphere.Turn,
                new Vector4(page.PlaceOf(sphere.Skin), sphere.Radius, sphere.Light), new Vector4(sphere.Ground, sphere.Opacity), Crowd.Around(i, all));
        }

        spheres.Draw();
        Rlgl.DisableTexture();
    }

    public void End()
    {
        Rlgl.DisableShader();
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    Vector2 ToClip(Vector2 pixel) => (2f * pixel / size) - Vector2.One;

    Vector2 ToClipSize(float radius) => new Vector2(2f * radius) / size;

    static uint Compile(string fragment)
    {
        fixed (byte* vertex = Encoding.UTF8.GetBytes(SphereShaders.Vertex + '\0'), pixel = Encoding.UTF8.GetBytes(fragment + '\0'))
        {
            return Rlgl.LoadShaderCode((sbyte*)vertex, (sbyte*)pixel);
        }
    }
}
