/*
 * Builds a field that shows the chosen text and, while open, a list of rows below it. The DropDown
 * holds the items, the value and whether the list is open; the constructor hands it the label, the
 * parent for the rows and a way to make them. OnLayout and Paint read that state back to place the
 * list and pick the look, and each Row compares its text with the value to show its check mark.
 */
namespace Felthaven.Game.Ui.Pieces;

/// <summary>
/// Lets the player choose one of several texts. <code>new DropDownField("English", "Português", "Español") { Chosen = view.SetLanguage
/// }</code>
/// </summary>
public sealed class DropDownField : Widget
{
    static readonly PlaneStyle hovered = new() { Radius = 12, Face = Palette.ChalkControl };
    static readonly ButtonLook chalk = ButtonLook.Of(ButtonKind.OnChalk, ButtonSize.Medium);

    readonly DropDown choice;
    readonly Label label;
    readonly Sprite arrow;
    readonly Slab plane;
    readonly bool onChalk;
    readonly int rowHeight;

    public DropDownField(params string[] items) : this(onChalk: false, items) { }

    /// <param name="onChalk">Whether the field lies on a pop-up.</param>
    /// <param name="items">What can be chosen.</param>
    public DropDownField(bool onChalk, params string[] items)
    {
        this.onChalk = onChalk;
        rowHeight = onChalk ? 52 : 44;
        Size = (220, 48);
        With = [new HitArea(), choice = new DropDown { Items = [.. items] }];
        Panel list = new() { Name = "List", Depth = 1 };
        SceneObject rows = new("Rows") { Components = [new Grid(220, rowHeight, 1)] };
        int arrowSide = onChalk ? 26 : 18;
        Children =
        [
            label = new Label("", onChalk ? chalk.Text : TextStyles.Name) { Name = "Value", Pivot = Pivot.Left },
            arrow = new Sprite("icon_back", arrowSide, arrowSide) { Colour = onChalk ? Palette.Ink0 : Palette.QuietOnInk },
            list,
        ];
        arrow.Object.Angles = new Vector3(0f, 0f, 90f);
        list.Children = [plane = new Slab(Planes.Chalk, 220, rowHeight) { Pivot = Pivot.Top }, rows];
        choice.List = rows;
        // A centred row is 16 narrower than the field, so it starts 8 further in. Taking 8 off the
        // indent keeps its text in line with the chosen one, 16 from the field's edge or 24 on
        // chalk.
        choice.NewRow = () => new Row(choice, Width - 16, rowHeight - 4) { Indent = Indent - 8f };
        choice.Label = label;
        // The first item is chosen before a caller can set Chosen, so this doesn't call it.
        // Without items the value is empty.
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

    /// <summary>Free space before the texts.</summary>
    float Indent => onChalk ? 24f : 16f;

    protected override void OnLayout()
    {
        Rect area = Area;
        // On chalk the field is painted as a button that stays pressed while open, so text and
        // arrow follow its face.
        float middle = area.Centre.Y + (onChalk ? chalk.FaceRise(choice.IsOpen ? 1f : 0f, usable: true) : 0f);
        label.At = new Vector2(area.Left + Indent, middle);
        arrow.At = new Vector2(area.Right - (onChalk ? 34f : 24f), middle);
        plane.On = choice.IsOpen;
        // Three rows of 44 give a plane 149 high; the 17 leaves room around the rows.
        plane.Size = (Width, choice.Items.Count * rowHeight + 17);
        plane.At = new Vector2(area.Centre.X, area.Bottom - 6f);
        choice.List!.Position = new Vector3(area.Centre.X, area.Bottom - 12f - rowHeight / 2f, 0f);
    }

    protected override void Paint(Canvas canvas)
    {
        if (onChalk) chalk.Paint(canvas, Area, choice.IsOpen ? 1f : 0f, usable: true, Colour);
        else canvas.Plane(choice.IsOpen ? Planes.ActiveInput : Planes.Input, Area, Colour);
    }

    sealed class Row : Pressable
    {
        readonly DropDown choice;
        readonly Label text = new("", TextStyles.Name.OnChalk()) { Pivot = Pivot.Left };
        readonly Sprite mark = new("icon_check", 20, 20) { Colour = Palette.Ink0 };

        public Row(DropDown choice, int width, int height)
        {
            this.choice = choice;
            Size = (width, height);
            Children = [text, mark];
        }

        public float Indent { get; init; }

        protected override void OnLayout()
        {
            text.At = new Vector2(Area.Left + Indent, Area.Centre.Y);
            mark.At = new Vector2(Area.Right - Indent - 2f, Area.Centre.Y);
            // Compares texts, not positions, so two equal items would both be marked.
            mark.On = text.Text == choice.Value;
        }

        protected override void Paint(Canvas canvas)
        {
            // Hovering alone gives a strength of 0.6; a press raises it only once Sunk passes
            // that.
            if (Sunk > 0f || Button.State == ButtonState.Hover) canvas.Plane(hovered, Area, Colour.Faded(MathF.Max(0.6f, Sunk)));
        }
    }
}
