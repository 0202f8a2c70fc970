namespace Felthaven.Game.App.Start;

/// <summary>A problem that the player has to read about. It may have to wait a little, since some solve themselves.</summary>
sealed class PopupWork(PopupWorkID id, float delay)
{
    float waited;

    public PopupWorkID Id => id;

    public bool IsDue(float elapsed) => (waited += elapsed) >= delay;

    public void Again() => waited = 0f;
}
