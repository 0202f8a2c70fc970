namespace Felthaven.Game.Cues;

public static class CueUtils
{
    const string NoEffect = "NONE";

    /// <summary>Lets a special cue gleam in its own colour; null for a plain one.</summary>
    public static SceneObject? AddCueEffectInGame(SceneObject cue, BS_CUE_EVOLUTION? record)
    {
        if (record is null or { Cue_Effect_File: NoEffect or "" }) return null;
        string path = $"{record.Cue_Effect_Path}{record.Cue_Effect_File}.prefab";
        if (AssetObject.CreateSceneObject(path, cue, scale: Vector3.One) is not { } effect) return null;
        effect.Position = Vector3.Zero;
        effect.Rotation = Quaternion.Identity;
        Colour tint = new Colour((byte)record.Red, (byte)record.Green, (byte)record.Blue).MixedWith(Colour.White, 0.4f);
        foreach (Widget light in effect.AllBelow<Widget>(inactiveToo: true)) light.Colour = tint.WithAlpha(light.Alpha);
        return effect;
    }
}
