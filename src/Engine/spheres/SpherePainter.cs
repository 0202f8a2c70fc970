/*
 * Turns spheres and shadows from pixels into squares for one shared batch. Each Draw chooses its
 * shader first and empties the batch before it returns, so the two kinds never mix in one call.
 * Spheres also need their skins painted on the page beforehand.
 */
using System.Numerics;
using Felthaven.Engine.Drawing;
using Silk.NET.OpenGL;

namespace Felthaven.Engine.Spheres;

/// <summary>Puts runs of spheres and shadows on the screen.</summary>
sealed class SpherePainter(GL gl)
{
    readonly SkinPage page = new(gl);
    readonly SphereBatch batch = new(gl);
    readonly ShaderProgram sphereShader = new(gl, SphereShaders.Vertex, SphereShaders.Sphere, "rim");
    readonly ShaderProgram shadowShader = new(gl, SphereShaders.Vertex, SphereShaders.Shadow);

    /// <param name="size">Of the game's picture, in pixels.</param>
    public void Draw(List<Shadow> all, Vector2 size)
    {
        if (all.Count == 0) return;
        shadowShader.Use();
        foreach (Shadow shadow in all)
        {
            float reach = SphereShaders.ShadowReach * (1f + shadow.Height);
            // The viewport is 2 wide, hence the doubled radius: 50 pixels in a picture 1000 wide
            // become 0.1.
            batch.Add(
                ToClip(shadow.Middle, size), new Vector2(2f * shadow.Radius) / size, reach, default,
                new Vector4(shadow.Height, shadow.Darkness, 0f, 0f), default, default);
        }

        batch.Draw();
    }

    /// <param name="size">Of the game's picture, in pixels.</param>
    public void Draw(List<Sphere> all, Vector2 size)
    {
        if (all.Count == 0) return;
        // Cells must be given out before Update paints them and PlaceOf reads them.
        foreach (Sphere sphere in all) page.Take(sphere.Skin);
        page.Update();
        sphereShader.Use(SkinPage.Rim);
        // Update binds the page only when it has something to paint.
        gl.BindTexture(TextureTarget.Texture2D, page.Texture);
        for (int i = 0; i < all.Count; i++)
        {
            Sphere sphere = all[i];
            // Leaves one pixel around the sphere: a radius of 20 gives 1.05 radii, or 21 pixels.
            float reach = 1f + 1f / MathF.Max(sphere.Radius, 1f);
            batch.Add(
                ToClip(sphere.Middle, size), new Vector2(2f * sphere.Radius) / size, reach, sphere.Turn,
                new Vector4(page.PlaceOf(sphere.Skin), sphere.Radius, sphere.Light),
                new Vector4(sphere.Ground, sphere.Opacity), Crowd.Around(i, all));
        }

        batch.Draw();
    }

    static Vector2 ToClip(Vector2 pixel, Vector2 size) => (2f * pixel / size) - Vector2.One;
}
