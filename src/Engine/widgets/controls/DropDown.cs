using Felthaven.Engine.Input;
using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Widgets.Controls;

/// <summary>Shows one of several texts; a click opens the list of all, and a click there chooses.</summary>
public sealed class DropDown : Component, ITouched
{
    string value = "";

    /// <summary>The texts to choose from; changes show when the list is next opened.</summary>
    public List<string> Items { get; set; } = [];

    public string Value
    {
        get => value;
        set
        {
            if (this.value == value) return;
            this.value = value;
            if (Label != null) Label.Text = value;
            WhenChanged?.Invoke(value);
        }
    }

    /// <summary>Shows the value.</summary>
    public Label? Label { get; set; }

    /// <summary>Holds the rows; off while the list is closed.</summary>
    public SceneObject? List { get; set; }

    /// <summary>Makes the row of an item: a button with a label, which gets the item's text.</summary>
    public Func<SceneObject>? NewRow { get; set; }

    /// <summary>Set when the object is built, and kept by copies.</summary>
    public Action<string>? WhenChanged { get; set; }

    public bool IsOpen => List is { On: true };

    public void Open()
    {
        if (List == null || NewRow == null) return;
        List.DestroyChildren();
        foreach (string item in Items)
        {
            SceneObject row = List.Add(NewRow());
            row.Name = item;
            if (row.GetInChildren<Label>(inactiveToo: true) is { } label) label.Text = item;
            row.Get<Button>()?.Clicks.Add(() => Choose(item));
        }

        List.On = true;
        List.Get<Lists.Grid>()?.LayOutNow();
    }

    public void Close()
    {
        if (List != null) List.On = false;
    }

    protected internal override void OnCreated() => Close();

    void Choose(string item)
    {
        Close();
        Value = item;
    }

    void ITouched.OnClick()
    {
        if (IsOpen) Close();
        else Open();
    }

    void ITouched.OnSelect(bool selected)
    {
        // A press elsewhere closes the list. A press on a row doesn't: its click is still to come.
        if (!selected && Pointer.Touched?.IsIn(List) != true) Close();
    }
}
