namespace Felthaven.Game.App.Managers;

/// <summary>
/// Data and rules that belong to no scene. Unlike a component it isn't called in every frame, only at its beginning and its end.
/// </summary>
public abstract class SettingsObject
{
    /// <summary>Whether the object has ended. From then on it counts as absent.</summary>
    public bool Destroyed { get; private set; }

    protected internal virtual void OnEnabled() { }

    protected virtual void OnDisabled() { }

    internal void Destroy()
    {
        if (Destroyed) return;
        Destroyed = true;
        OnDisabled();
    }
}
