namespace Felthaven.Game.Ui.Layers;

/// <summary>
/// Light and particles over menus. An effect stays right above the object it was made for, so that whatever opens later covers both.
/// <code>Effects.Create(chest, "FX/FX_CHEST_BOX", above: 10)</code>
/// </summary>
public static class Effects
{
    /// <summary>Halfway between a widget's draw call and the next one.</summary>
    const int AboveWidget = 5;

    /// <summary>Creates an effect on an object, in its template's own size. Null if there is no such template.</summary>
    /// <param name="above">Steps above everything that the object shows.</param>
    public static SceneObject? Create(SceneObject target, string template, int above, Vector3 at = default)
    {
        if (AssetObject.CreateSceneObject(template) is not { } effect) return null;
        effect.AttachTo(target, keepPose: false);
        effect.Position = at;
        effect.On = true;
        Lift(effect, target, above);
        return effect;
    }

    /// <summary>Draws an effect this many steps above the top of an object, or below it if negative.</summary>
    public static void Lift(SceneObject effect, SceneObject over, int above)
    {
        foreach (Visual visual in effect.GetAllInChildren<Visual>(inactiveToo: true)) visual.StandOn(over, above);
    }

    /// <summary>Draws an effect right above one widget, among the other widgets of its panel.</summary>
    public static void Lift(SceneObject effect, Widget over, int above = AboveWidget)
    {
        foreach (Visual visual in effect.GetAllInChildren<Visual>(inactiveToo: true)) visual.StandOn(over, above);
    }
}
