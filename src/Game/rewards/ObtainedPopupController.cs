namespace Felthaven.Game.Rewards;

/// <summary>
/// One thing that the player has got. A series is shown by opening the next one from the callback, which runs when the player has closed
/// this one.
/// </summary>
abstract class ObtainedPopupController : FSPopupController
{
    Action? callback;

    protected override void AfterClose()
    {
        Action? next = callback;
        callback = null;
        next?.Invoke();
    }

    /// <summary>Whoever opens it anew takes it over, and only he hears that it was closed.</summary>
    protected void GoOnWith(Action? then)
    {
        callback = null;
        HideView();
        callback = then;
    }
}
