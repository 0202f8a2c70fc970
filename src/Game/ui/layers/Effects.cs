namespace Felthaven.Game.Ui.Layers;

/// <summary>
/// Light and particles over menus. They stay right above what they were put on: whatever opens later covers them.
/// <code>Effects.Create(chest, "FX/FX_CHEST_BOX", above: 10)</code>
/// </summary>
public static class Effects
{
    /// <summary>What lies between a widget's draw call and the next one.</summary>
    const int AboveWidget = 5;

    /// <summary>A new effect on an object, in its template's own size. Null without such a template.</summary>
    /// <param name="above">Steps over all that the object shows.</param>
    public static SceneObject? Create(SceneObject target, string template, int above, Vector3 at = default)
    {
        if (AssetObject.CreateSceneObject(template) is not { } effect) return null;
        effect.AttachTo(target, keepPose: false);
        effect.Position = at;
        effect.On = true;
        Lift(effect, target, above);
        return effect;
    }

    /// <summary>So many steps over an object; below 0, behind it.</summary>
    public static void Lift(SceneObject effect, SceneObject over, int above)
    {
        foreach (Visual visual in effect.AllBelow<Visual>(inactiveToo: true)) visual.StandOn(over, above);
    }

    /// <summary>Right above one widget, among the other widgets of its panel.</summary>
    public static void Lift(SceneObject effect, Widget over, int above = AboveWidget)
    {
        foreach (Visual visual in effect.AllBelow<Visual>(inactiveToo: true)) visual.StandOn(over, above);
    }
}
