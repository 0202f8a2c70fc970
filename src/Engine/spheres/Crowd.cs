using System.Numerics;

namespace Felthaven.Engine.Spheres;

/// <summary>Spheres that lie close take light from each other's sides: a racked ball is darker than a lonely one.</summary>
static class Crowd
{
    /// <summary>Gaps wider than this part of both radii let all light through.</summary>
    const float Reach = 0.7f;

    /// <summary>X and Y point to the side from which most light is missing; Z is how much is missing all around.</summary>
    public static Vector3 Around(int index, List<Sphere> all)
    {
        Sphere one = all[index];
        Vector3 missing = default;
        for (int i = 0; i < all.Count; i++)
        {
            if (i == index) continue;
            Sphere other = all[i];
            Vector2 way = other.Middle - one.Middle;
            float touch = one.Radius + other.Radius;
            float far = way.LengthSquared();
            if (far > touch * touch * (1f + Reach) * (1f + Reach) || far < 0.01f) continue;
            far = MathF.Sqrt(far);
            float near = Math.Clamp(1f - (far / touch - 1f) / Reach, 0f, 1f);
            near *= near;
            missing += new Vector3(way / far * near, near);
        }

        return missing;
    }
}
