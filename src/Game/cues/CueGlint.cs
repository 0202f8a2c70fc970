using Felthaven.Game.Game.Effects;

namespace Felthaven.Game.Cues;

/// <summary>Light that runs along a special cue, from the butt to the tip, and a spark that follows.</summary>
static class CueGlint
{
    const float Butt = -400f;
    const float Tip = -40f;
    const float Fade = 0.2f;

    [Template("FX/Cue/cue_glint")]
    public static SceneObject Build()
    {
        ClipPlayer light = Runner("Light", 130, 9, strength: 0.8f, time: 0.9f);
        ClipPlayer spark = Runner("Spark", 44, 13, strength: 1f, time: 1.1f);
        IronmanCueFXManager both = new() { Animation1 = light, Animation2 = spark, Children = [light, spark] };
        return new SceneObject { Children = [both] };
    }

    static ClipPlayer Runner(string name, int wide, int high, float strength, float time)
    {
        PositionTween run = new()
        {
            From = new Vector3(Butt, 1f, 0f),
            To = new Vector3(Tip, 1f, 0f),
            Duration = time,
            Curve = Curve.EaseInOut,
        };
        AlphaTween appear = new() { From = 0f, To = strength, Duration = Fade };
        AlphaTween vanish = new() { From = strength, To = 0f, Duration = Fade, Delay = time - Fade };
        Sprite light = new("cue_gleam", wide, high) { Name = name, Alpha = 0f, Depth = 2, With = [run, appear, vanish] };
        ClipPlayer player = new() { Clips = [new Clip(name, time) { Moves = [run, appear, vanish] }] };
        light.Object.Add(player);
        return player;
    }
}
