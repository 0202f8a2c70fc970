namespace Felthaven.Game.Ui.Menus;

/// <summary>
/// A menu, or a page of one: what the player sees is its tree, what it does are its methods. It is made once and lives for
/// the run; from one lobby to the next only its <c>[Hears]</c> handlers come and go.
/// </summary>
public abstract class Controller : Component
{
    Tween? movement;
    Action? arrival;

    /// <summary>Shown, and not hidden since; false already while it moves out.</summary>
    public bool IsActive { get; protected set; }

    /// <summary>A lobby begins: from now on it hears.</summary>
    public virtual void Subscribe() => Listen();

    /// <summary>The lobby ends. Whatever was open is closed at once, and nothing waits any more to happen.</summary>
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

    /// <summary>Closes it, whatever it is at.</summary>
    public virtual void HideView()
    {
        IsActive = false;
        ResetData();
        MoveOutAnimation();
    }

    /// <summary>The player's own back key or back button. Only here may a menu ask, wait for something, or go back by a page instead.</summary>
    public virtual void GoBack() => HideView();

    /// <summary>Fills the tree, at each opening.</summary>
    protected virtual void InitData() { }

    /// <summary>The closing begins. What the player still sees while it moves out changes in <see cref="AfterMoveOut"/>.</summary>
    protected virtual void ResetData() { }

    /// <summary>Ends with <see cref="Arrive"/>. Without a movement the menu is there at once.</summary>
    protected virtual void MoveInAnimation() => Arrive();

    /// <summary>Ends with <see cref="Leave"/>.</summary>
    protected virtual void MoveOutAnimation() => Leave();

    /// <summary>It stands still.</summary>
    protected virtual void AfterMoveIn() { }

    /// <summary>Nobody sees it any more.</summary>
    protected virtual void AfterMoveOut() { }

    /// <summary>Written by the build for each <c>[Hears]</c>.</summary>
    protected virtual void Listen() { }

    protected virtual void StopListening() { }

    /// <summary>It has moved in at the end of this movement; without one, now.</summary>
    protected void Arrive(Tween? moving = null) => AtEndOf(moving, Arrived);

    /// <summary>It has moved out at the end of this movement, and goes off; without one, now.</summary>
    protected void Leave(Tween? moving = null) => AtEndOf(moving, Left);

    private protected virtual void Arrived() => AfterMoveIn();

    private protected virtual void Left()
    {
        On = false;
        AfterMoveOut();
    }

    /// <summary>Only the newest counts: a menu that is opened on its way out must not hide itself once it is there.</summary>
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
