using Felthaven.Game.Table.Effects;

namespace Felthaven.Game.Cues;

/// <summary>
/// Light that runs along a special cue, from the butt to the tip, and a spark that follows. Small lights also rise from a legendary cue.
/// </summary>
static class CueGlint
{
    const float Fade = 0.2f;

    [Template("FX/Cue/cue_glint")]
    public static SceneObject Build() => Build(butt: -400f, tip: -40f, thickness: 1f);

    /// <summary>A card shows only the middle of a cue that is three times as thick.</summary>
    [Template("FX/Cue/cue_glint_SHOP")]
    public static SceneObject BuildOnCard() => Build(butt: -80f, tip: 125f, thickness: 3f);

    [Template("FX/Cue/cue_glint_WHOLE")]
    public static SceneObject BuildOnWhole() => Build(butt: -400f, tip: 400f, thickness: 1.4f);

    /// <summary>The sparks stay at the butt, away from where the player aims.</summary>
    [Template("FX/Cue/cue_sparks")]
    public static SceneObject BuildLegend() => WithSparks(Build(), new CueSparks(from: -380f, to: -210f, thickness: 1f));

    [Template("FX/Cue/cue_sparks_SHOP")]
    public static SceneObject BuildLegendOnCard() => WithSparks(BuildOnCard(), new CueSparks(from: -135f, to: 120f, thickness: 2.4f));

    [Template("FX/Cue/cue_sparks_WHOLE")]
    public static SceneObject BuildWholeLegend() => WithSparks(BuildOnWhole(), new CueSparks(from: -400f, to: 340f, thickness: 1.8f));

    static SceneObject WithSparks(SceneObject glint, CueSparks sparks)
    {
        sparks.Depth = 2;
        glint.Children = [sparks];
        return glint;
    }

    static SceneObject Build(float butt, float tip, float thickness)
    {
        ClipPlayer light = Runner("Light", 130, (int)(9 * thickness), strength: 0.8f, time: 0.9f);
        ClipPlayer spark = Runner("Spark", 44, (int)(13 * thickness), strength: 1f, time: 1.1f);
        IronmanCueFXManager both = new() { Animation1 = light, Animation2 = spark, Children = [light, spark] };
        return new SceneObject { Children = [both] };

        ClipPlayer Runner(string name, int length, int width, float strength, float time)
        {
            PositionTween run = new()
            {
                From = new Vector3(butt, 1f, 0f),
                To = new Vector3(tip, 1f, 0f),
                Duration = time,
                Curve = Curve.EaseInOut,
            };
            AlphaTween appear = new() { From = 0f, To = strength, Duration = Fade };
            AlphaTween vanish = new() { From = strength, To = 0f, Duration = Fade, Delay = time - Fade };
            Sprite light = new("cue_gleam", length, width) { Name = name, Alpha = 0f, Depth = 2, With = [run, appear, vanish] };
            ClipPlayer player = new() { Clips = [new Clip(name, time) { Moves = [run, appear, vanish] }] };
            light.Object.Add(player);
            return player;
        }
    }
}
