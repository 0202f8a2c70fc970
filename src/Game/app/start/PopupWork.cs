namespace Felthaven.Game.App.Start;

/// <summary>Something that the player has to hear a little later, because it may have mended itself by then.</summary>
sealed class PopupWork(PopupWorkID id, float delay)
{
    float waited;

    public PopupWorkID Id => id;

    public bool IsDue(float elapsed) => (waited += elapsed) >= delay;

    public void Again() => waited = 0f;
}
