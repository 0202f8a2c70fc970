using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Tweens;

public static class Playing
{
    /// <summary>Every tween on the object itself plays from its beginning.</summary>
    public static void RestartTweens(this SceneObject sceneObject) => Restart(sceneObject.GetAll<Tween>());

    /// <summary>Every tween of the whole tree plays from its beginning.</summary>
    public static void RestartTweensBelow(this SceneObject sceneObject) => Restart(sceneObject.GetAllInChildren<Tween>(inactiveToo: true));

    static void Restart(List<Tween> tweens)
    {
        foreach (Tween tween in tweens)
        {
            tween.Reset();
            tween.PlayForward();
        }
    }
}
