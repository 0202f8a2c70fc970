namespace Felthaven.Game.App.Managers;

/// <summary>Data and rules that live outside any scene. It knows no frames, only its beginning and its end.</summary>
public abstract class SettingsObject
{
    /// <summary>Counts as absent from now on.</summary>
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
