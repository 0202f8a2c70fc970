namespace Felthaven.Game.Cues;

public static partial class CueUtils
{
    const string NoEffect = "NONE";

    /// <summary>Lets a special cue gleam in its own colour; null for a plain one.</summary>
    public static SceneObject? AddCueEffectInGame(SceneObject cue, BS_CUE_EVOLUTION? record) => AddCueEffect(cue, record, "");

    /// <summary>Lets a special cue gleam on the large picture of a card; null for a plain one.</summary>
    public static SceneObject? AddCueEffect(SceneObject cue, BS_CUE_EVOLUTION? record) => AddCueEffect(cue, record, "_SHOP");

    /// <summary>Lets a special cue gleam where it is seen from butt to tip; null for a plain one.</summary>
    public static SceneObject? AddWholeCueEffect(SceneObject cue, BS_CUE_EVOLUTION? record) => AddCueEffect(cue, record, "_WHOLE");

    static SceneObject? AddCueEffect(SceneObject cue, BS_CUE_EVOLUTION? record, string variant)
    {
        if (record is null or { Cue_Effect_File: NoEffect or "" }) return null;
        string path = $"{record.Cue_Effect_Path}{record.Cue_Effect_File}{variant}.prefab";
        if (AssetObject.CreateSceneObject(path, cue, scale: Vector3.One) is not { } effect) return null;
        effect.Position = Vector3.Zero;
        effect.Rotation = Quaternion.Identity;
        Colour tint = new Colour((byte)record.Red, (byte)record.Green, (byte)record.Blue).MixedWith(Colour.White, 0.4f);
        foreach (Widget light in effect.GetAllInChildren<Widget>(inactiveToo: true)) light.Colour = tint.WithAlpha(light.Alpha);
        return effect;
    }
}
