namespace Felthaven.Game.Ui.Menus;

/// <summary>Owns what a menu or pop-up does; its view owns what one sees of it.</summary>
public abstract class Controller
{
    /// <summary>Shown, and not hidden since.</summary>
    public bool IsActive { get; protected set; }

    /// <summary>Lets go of every event, before the menu ends.</summary>
    public abstract void Unsubscribe();

    public virtual void ShowView()
    {
        IsActive = true;
        InitData();
    }

    public virtual void HideView()
    {
        IsActive = false;
        ResetData();
    }

    /// <summary>Fills the view.</summary>
    public abstract void InitData();

    public abstract void ResetData();
}
