namespace Felthaven.Game.Rewards;

/// <summary>
/// Shows one reward. The callback runs once the player has closed the pop-up, and may open it again with the next reward.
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

    /// <summary>
    /// Sets the callback for the next reward. If the pop-up is still open, it closes first, and the earlier callback never runs.
    /// </summary>
    protected void GoOnWith(Action? then)
    {
        callback = null;
        HideView();
        callback = then;
    }
}
