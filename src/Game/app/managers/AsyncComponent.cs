namespace Felthaven.Game.App.Managers;

/// <summary>A component that may finish its loading on a later frame.</summary>
public abstract class AsyncComponent : Component
{
    public bool IsReady { get; private set; }

    /// <summary>Marks the component as loading again.</summary>
    public void Begin() => IsReady = false;

    public void Ready() => IsReady = true;
}
