namespace Felthaven.Game.Ui.Pieces;

/// <summary>One of several texts. <code>new DropDownField("English", "Português", "Español") { Chosen = view.SetLanguage }</code></summary>
public sealed class DropDownField : Widget
{
    const int RowHeight = 44;

    readonly DropDown choice;
    readonly Label label;
    readonly Sprite arrow;
    readonly Slab plane;

    public DropDownField(params string[] items)
    {
        Size = (220, 48);
        With = [new HitArea(), choice = new DropDown { Items = [.. items] }];
        Panel list = new() { Name = "List", Depth = 1 };
        SceneObject rows = new("Rows") { Components = [new Grid(220, RowHeight, 1)] };
        Children =
        [
            label = new Label("", Letters.Name) { Name = "Value", Pivot = Pivot.Left },
            arrow = new Sprite("icon_back", 18, 18) { Colour = Palette.QuietOnInk },
            list,
        ];
        arrow.Object.Angles = new Vector3(0f, 0f, 90f);
        list.Children = [plane = new Slab(Planes.Chalk, 220, RowHeight) { Pivot = Pivot.Top }, rows];
        choice.List = rows;
        choice.NewRow = static () => new Row();
        choice.Label = label;
        choice.Value = items.Length > 0 ? items[0] : "";
    }

    public string Value
    {
        get => choice.Value;
        set => choice.Value = value;
    }

    public Action<string>? Chosen
    {
        set => choice.WhenChanged = value;
    }

    protected override void OnLayout()
    {
        Rect area = Area;
        label.At = new Vector2(area.Left + 16f, area.Centre.Y);
        arrow.At = new Vector2(area.Right - 24f, area.Centre.Y);
        plane.On = choice.IsOpen;
        plane.Size = (Width, choice.Items.Count * RowHeight + 17);
        plane.At = new Vector2(area.Centre.X, area.Bottom - 6f);
        choice.List!.Position = new Vector3(area.Centre.X, area.Bottom - 12f - RowHeight / 2f, 0f);
    }

    protected override void Paint(Canvas canvas) => canvas.Plane(choice.IsOpen ? Planes.ActiveInput : Planes.Input, Area, Colour);

    sealed class Row : Pressable
    {
        public Row()
        {
            Size = (204, RowHeight - 4);
            Children = [new Label("", Letters.Name.OnChalk())];
        }

        protected override void Paint(Canvas canvas)
        {
            if (Sunk > 0f || Button.State == ButtonState.Hover) canvas.Plane(Planes.White, Area, Palette.ChalkControl.Faded(MathF.Max(0.6f, Sunk)));
        }
    }
}
