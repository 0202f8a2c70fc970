namespace Felthaven.Game.Ui.Menus;

/// <summary>
/// A menu, or a page of one. Most are created once and kept until the program ends, while their <c>[Hears]</c> handlers start and stop with
/// each lobby.
/// </summary>
public abstract class Controller : Component
{
    Tween? movement;
    Action? arrival;

    /// <summary>Whether the menu is open; already false while it moves out.</summary>
    public bool IsActive { get; protected set; }

    /// <summary>Called when a lobby or a match begins; starts the <c>[Hears]</c> handlers.</summary>
    public virtual void Subscribe() => Listen();

    /// <summary>
    /// Called when the lobby or the match ends. Stops the handlers, and closes an open menu at once, without moving it out.
    /// </summary>
    public virtual void Unsubscribe()
    {
        StopListening();
        bool shown = IsActive || arrival != null;
        Forget();
        if (IsActive)
        {
            IsActive = false;
            ResetData();
        }

        if (shown) On = false;
    }

    public virtual void ShowView()
    {
        IsActive = true;
        On = true;
        InitData();
        MoveInAnimation();
    }

    /// <summary>Closes the menu, whatever the player is doing in it.</summary>
    public virtual void HideView()
    {
        IsActive = false;
        ResetData();
        MoveOutAnimation();
    }

    /// <summary>
    /// Called when the player presses the back key or back button. Only here may a menu ask first, wait, or go back a page instead of
    /// closing.
    /// </summary>
    public virtual void GoBack() => HideView();

    /// <summary>Called at each opening, to fill the tree.</summary>
    protected virtual void InitData() { }

    /// <summary>
    /// Called when closing begins. The player still sees the menu move out, so change what is visible in <see cref="AfterMoveOut"/>
    /// instead.
    /// </summary>
    protected virtual void ResetData() { }

    /// <summary>Moves the menu in and calls <see cref="Arrive"/>. By default it appears at once.</summary>
    protected virtual void MoveInAnimation() => Arrive();

    /// <summary>Moves the menu out and calls <see cref="Leave"/>. By default it disappears at once.</summary>
    protected virtual void MoveOutAnimation() => Leave();

    /// <summary>Called when the menu has moved in.</summary>
    protected virtual void AfterMoveIn() { }

    /// <summary>Called when the menu is no longer visible.</summary>
    protected virtual void AfterMoveOut() { }

    /// <summary>Starts all <c>[Hears]</c> handlers. The build writes the override.</summary>
    protected virtual void Listen() { }

    protected virtual void StopListening() { }

    /// <summary>The menu counts as moved in when this tween ends, or at once if there is none.</summary>
    protected void Arrive(Tween? moving = null) => AtEndOf(moving, Arrived);

    /// <summary>The menu is switched off when this tween ends, or at once if there is none.</summary>
    protected void Leave(Tween? moving = null) => AtEndOf(moving, Left);

    private protected virtual void Arrived() => AfterMoveIn();

    private protected virtual void Left()
    {
        On = false;
        AfterMoveOut();
    }

    /// <summary>Only the latest call counts: a menu that is reopened while it moves out must not be switched off afterwards.</summary>
    void AtEndOf(Tween? moving, Action then)
    {
        Forget();
        if (moving == null)
        {
            then();
            return;
        }

        (movement, arrival) = (moving, then);
        moving.Finished.AddOnce(EndMovement);
    }

    void EndMovement()
    {
        Action? then = arrival;
        (movement, arrival) = (null, null);
        then?.Invoke();
    }

    void Forget()
    {
        movement?.Finished.Remove(EndMovement);
        (movement, arrival) = (null, null);
    }
}
