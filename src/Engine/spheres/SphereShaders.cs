/*
 * Draws shaded balls and their ground shadows in GLSL, worked out pixel by pixel on flat squares.
 * The vertex stage hands on what both fragment stages read, so names and types have to agree
 * between the texts. The shadow takes only `at` and `look`, and finds height and darkness in
 * `look` where the sphere finds the skin's middle, the radius and the light. Both fragment stages
 * write colours already multiplied by their alpha, so the blending must not multiply by it again.
 */
namespace Felthaven.Engine.Spheres;

/// <summary>
/// Each sphere is one square whose pixels know their place on the sphere: round and smooth at any size, without a mesh.
/// All directions are the viewer's: x to the right, y up, z towards the eye.
/// </summary>
static class SphereShaders
{
    /// <summary>Half the side of a shadow's square, in radii, for a sphere that touches the ground.</summary>
    public const float ShadowReach = 2.6f;

    /// <summary>
    /// The quaternion `turn` gives the columns of the matrix, which is a pure rotation only while
    /// its length is 1. It has to lead from the viewer's directions to the sphere's own, because
    /// the sphere stage multiplies it by a normal seen from the eye. With no turn, (0, 0, 0, 1),
    /// the normal (0, 0, 1) becomes (0, 0, -1), so the skin's front is the half with negative z.
    /// `corner` passes through unchanged and has to be in clip space already.
    /// </summary>
    public const string Vertex = """
        #version 330
        layout(location = 0) in vec2 corner;
        layout(location = 1) in vec2 place;
        layout(location = 2) in vec4 turn;
        layout(location = 3) in vec4 skin;
        layout(location = 4) in vec4 tint;
        layout(location = 5) in vec3 neighbours;
        out vec2 at;
        flat out mat3 toSphere;
        flat out vec4 look;
        flat out vec4 ground;
        flat out vec3 crowd;

        void main()
        {
            vec4 q = turn;
            // The game's numbers are left-handed with z away from the eye, so the third axis changes its sign on the way in.
            vec3 x = vec3(1.0 - 2.0 * (q.y * q.y + q.z * q.z), 2.0 * (q.x * q.y + q.w * q.z), 2.0 * (q.x * q.z - q.w * q.y));
            vec3 y = vec3(2.0 * (q.x * q.y - q.w * q.z), 1.0 - 2.0 * (q.x * q.x + q.z * q.z), 2.0 * (q.y * q.z + q.w * q.x));
            vec3 z = vec3(2.0 * (q.x * q.z + q.w * q.y), 2.0 * (q.y * q.z - q.w * q.x), 1.0 - 2.0 * (q.x * q.x + q.y * q.y));
            toSphere = mat3(x, y, -z);
            at = place;
            look = skin;
            ground = tint;
            crowd = neighbours;
            gl_Position = vec4(corner, 0.0, 1.0);
        }
        """;

    /// <summary>
    /// Pixels past the rim borrow the rim's normal, so the root in normalAt never meets a negative
    /// number. `cover` fades over one pixel: at radius 20 it is 0.5 at distance 1 and 0 at 1.025,
    /// so the square has to reach that far. paintAt lays each half of the sphere on a disc without
    /// changing areas; a normal with z 0.5 lands 0.707 from the middle. Texels are squared before
    /// the lighting and the root is taken at the end, so these two steps belong together. `toLamp`
    /// is the x and y of `lamp` brought to length 1, and has to follow it.
    /// </summary>
    public const string Sphere = """
        #version 330
        in vec2 at;
        flat in mat3 toSphere;
        flat in vec4 look;    // skin's middle on the page, radius in pixels, light from 0 to 1
        flat in vec4 ground;  // colour of the ground, opacity
        flat in vec3 crowd;   // direction of spheres close by, and how many
        uniform sampler2D page;
        uniform vec2 rim;     // from a skin's middle to its rim: on the page, in texels
        out vec4 result;

        vec3 normalAt(vec2 p)
        {
            float far = dot(p, p);
            return far < 1.0 ? vec3(p, sqrt(1.0 - far)) : vec3(p * inversesqrt(far), 0.0);
        }

        vec3 paintAt(vec2 p, float detail)
        {
            vec3 n = toSphere * normalAt(p);
            vec2 flatPlace = n.xy * inversesqrt(1.0 + abs(n.z));
            // Skins lie on their side, so the other half's number is upright when the ball turns like a globe.
            flatPlace.y *= n.z > 0.0 ? -1.0 : 1.0;
            vec3 paint = textureLod(page, look.xy + flatPlace * vec2(rim.x, -rim.x), detail).rgb;
            return paint * paint;
        }

        void main()
        {
            float radius = look.z;
            float far = length(at);
            float cover = clamp((1.0 - far) * radius + 0.5, 0.0, 1.0);
            if (cover <= 0.0) discard;
            vec3 n = normalAt(at);

            // Four samples a pixel keep the number on a small ball readable while the ball turns.
            float slant = clamp(-log2(max(n.z, 0.2)) * 0.5, 0.0, 1.0);
            float detail = log2(rim.y * 0.7071 / radius) - 0.75 + slant;
            float step = 0.25 / radius;
            vec3 paint = vec3(0.0);
            vec2 beside = vec2(-0.5, 1.5) * step;
            for (int i = 0; i < 4; i++)
            {
                paint += 0.25 * paintAt(at + beside, detail);
                beside = vec2(beside.y, -beside.x);
            }

            const vec3 lamp = vec3(-0.39, 0.50, 0.773);
            float facing = dot(n, lamp);
            float key = smoothstep(-0.55, 1.05, facing);
            vec3 cloth = ground.rgb * ground.rgb;

            // Light from the lamp, from the room above, and reflected by the ground.
            vec3 light = vec3(0.95 * key + 0.06 + 0.06 * n.z) + cloth * (0.55 * (1.0 - n.z));
            vec3 colour = paint * light;

            // The lacquer mirrors the cloth at the rim and the lamp near the top.
            float edge = 1.0 - n.z;
            float mirror = 0.03 + 0.42 * edge * edge * edge;
            colour = mix(colour, cloth * (0.25 + 0.9 * key), mirror);
            colour += 0.22 * pow(max(facing, 0.0), 9.0) * (1.0 - dot(paint, vec3(0.3, 0.55, 0.15)));

            // The lamp's reflection: a short bar, bent along the rim.
            const vec2 toLamp = vec2(-0.615, 0.788);
            float along = abs(at.x * toLamp.y - at.y * toLamp.x);
            float across = dot(at, toLamp) > 0.0 ? far - 0.70 : 1.0;
            float soft = max(0.75 / radius, 0.02);
            float gloss = 1.0 - smoothstep(0.085 - soft, 0.085 + soft, length(vec2(max(along - 0.135, 0.0), across)));
            colour = mix(colour, vec3(1.0), gloss * (0.62 + 0.30 * smoothstep(-0.09, 0.09, across)));

            // Spheres close by darken the sides that face them.
            float side = 1.0 - n.z;
            colour *= 1.0 - clamp((0.17 * crowd.z + 0.62 * dot(n.xy, crowd.xy)) * side, 0.0, 0.7);
            colour *= look.w;
            float alpha = cover * ground.a;
            result = vec4(sqrt(clamp(colour, 0.0, 1.0)) * alpha, alpha);
        }
        """;

    /// <summary>
    /// The two shadows are joined by multiplying the light each lets through, so the darkness stays
    /// below 1: at the point of contact `hidden` is 0.9, and one radius up it is 0.225. The last
    /// smoothstep reaches zero where the squared distance is 6.7, or 2.59 radii for a sphere on the
    /// ground, just inside ShadowReach. Raise that limit alone and the square's edge may show. The
    /// distance grows with 1 + height, and the square has to grow with it.
    /// </summary>
    public const string Shadow = """
        #version 330
        in vec2 at;           // in radii of the sphere, from the point on the ground below it
        flat in vec4 look;    // height above the ground in radii, darkness
        out vec4 result;

        void main()
        {
            // Shadow from the room's light, straight below the sphere.
            float height = 1.0 + look.x;
            float far = 1.0 + dot(at, at) / (height * height);
            float room = inversesqrt(far);
            float hidden = 0.9 * room * room * room * room / (height * height);

            // Shadow from the lamp: a soft disc, stretched away from the lamp.
            const vec2 away = vec2(0.5225, -0.8526);
            vec2 p = at - away * (0.52 + 0.73 * look.x);
            float along = dot(p, away);
            float across = dot(p, vec2(-away.y, away.x));
            along *= along > 0.0 ? 0.78 : 1.0;
            float blur = 0.42 + 0.35 * look.x + 0.10 * max(along, 0.0);
            float lampGone = 0.46 * (1.0 - smoothstep(1.0 - blur, 1.0 + blur, sqrt(along * along + across * across)));

            float reach = dot(at, at) / (height * height);
            float dark = (1.0 - (1.0 - hidden) * (1.0 - lampGone)) * (1.0 - smoothstep(3.2, 6.7, reach));
            result = vec4(0.0, 0.01, 0.02, 1.0) * (dark * look.y);
        }
        """;
}
