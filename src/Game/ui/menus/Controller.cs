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

    public virtual void HideView()
    {
        IsActive = false;
        ResetData();
        MoveOutAnimation();
    }

    /// <summary>Fills the tree, at each opening.</summary>
    protected virtual void InitData() { }

    /// <summary>The closing begins. What the player still sees while it moves out changes in <see cref="AfterMoveOut"/>.</summary>
    protected virtual void ResetData() { }

    /// <summary>Without a movement it is there at once.</summary>
    protected virtual void MoveInAnimation() => AfterMoveIn();

    protected virtual void MoveOutAnimation() => AfterMoveOut();

    protected virtual void AfterMoveIn() { }

    protected virtual void AfterMoveOut() => On = false;

    /// <summary>Written by the build for each <c>[Hears]</c>.</summary>
    protected virtual void Listen() { }

    protected virtual void StopListening() { }

    /// <summary>
    /// Runs <see cref="AfterMoveIn"/> or <see cref="AfterMoveOut"/> at the end of a movement. Only the newest counts: a menu
    /// that is opened on its way out must not hide itself once it is there.
    /// </summary>
    protected void AtEndOf(Tween moving, Action then)
    {
        Forget();
        (movement, arrival) = (moving, then);
        moving.Finished.AddOnce(Arrive);
    }

    void Arrive()
    {
        Action? then = arrival;
        (movement, arrival) = (null, null);
        then?.Invoke();
    }

    void Forget()
    {
        movement?.Finished.Remove(Arrive);
        (movement, arrival) = (null, null);
    }
}
