/*
 * Shows a club as an editable card and gives the edited club back. Show fills the head, both text
 * fields and the switch from a ClubData, while ShowHead replaces only the head and the stored
 * record. The Club property lays the present contents of the fields over that record, so nothing
 * is written back while the player types. The founding page and the management page both use the
 * card, and supply the actions behind its two small buttons.
 */
namespace Felthaven.Game.Clubs.Shaping;

/// <summary>A club's card on which its texts can be edited.</summary>
sealed class ClubForm : Widget
{
    const int FieldWidth = 368, Lines = 4;

    public static Sheet Sheet { get; } = new(ClubCard.CardWidth, ClubCard.CardHeight);
    static readonly PlaneStyle plane = Planes.Panel with { Radius = Corner.Card, Side = 0x0F121A, Depth = 6f };

    readonly ClubHead head = new() { At = Sheet.Place(204, 66), IsPlain = true };
    readonly InputField about = NewField("About us", 172), notice = NewField("Notice", 324);
    readonly Switch byInvitation = new() { Name = "By invitation", At = Sheet.Place(355, 466) };

    /// <param name="sign">The button for the emblem or the country: its text, and what it does.</param>
    public ClubForm((string Text, Action Change) sign, Action changeName)
    {
        Size = (ClubCard.CardWidth, ClubCard.CardHeight);
        // Edited is looked up at each change and not here, because it is an init property that
        // gets its value only after this constructor has run.
        about.Changed = notice.Changed = _ => Edited?.Invoke();
        byInvitation.Changed = _ => Edited?.Invoke();
        SignButton = new MenuButton(sign.Text, size: ButtonSize.Small)
        {
            Name = "Change sign",
            Icon = "icon_pen",
            Width = 122,
            At = Sheet.Place(327, 108),
            Clicked = sign.Change,
        };
        Children =
        [
            head,
            new MenuButton(Say.Name, size: ButtonSize.Small)
            {
                Name = "Change name",
                Icon = "icon_pen",
                Width = 122,
                At = Sheet.Place(197, 108),
                Clicked = changeName,
            },
            SignButton,
            Caption(Say.AboutUs, 154), about, Caption(Say.Notice, 306), notice,
            new Label("", TextStyles.Label)
            {
                Key = Say.OnlyByInvitation,
                Pivot = Pivot.Left,
                At = Sheet.Place(20, 466),
                Sizing = TextSizing.Shrink,
                Size = (290, 24),
            },
            byInvitation,
        ];
    }

    public MenuButton SignButton { get; }

    /// <summary>Called when the player has changed something.</summary>
    public Action? Edited { get; init; }

    /// <summary>The club with the chosen name and emblem, and with what is in the fields now.</summary>
    public ClubData Club => Shown with { Description = about.Value.Trim(), Notice = notice.Value.Trim(), IsAutoJoin = !byInvitation.Value };

    /// <summary>
    /// The record last given to Show or ShowHead. It supplies every value that the card has no
    /// field for, such as the emblem, so Club keeps those unchanged.
    /// </summary>
    ClubData Shown { get; set; } = new();

    public void Show(ClubData club)
    {
        ShowHead(club);
        about.Value = club.Description;
        notice.Value = club.Notice;
        // The switch says the opposite of the record: on means that IsAutoJoin is false. Club
        // turns it round again when it reads the switch.
        byInvitation.Value = !club.IsAutoJoin;
    }

    /// <summary>Changes only the upper part; texts that are being written stay.</summary>
    public void ShowHead(ClubData club)
    {
        Shown = club;
        head.Show(club);
    }

    protected override void Paint(Canvas canvas) => canvas.Plane(plane, Area, Colour);

    /// <summary>
    /// The field starts 4 units above the given position, so "About us" with 172 has its top at
    /// 168, just under its caption at 154.
    /// </summary>
    static InputField NewField(string name, float down) =>
        new("", FieldWidth, Lines) { Name = name, Limit = 160, Pivot = Pivot.TopLeft, At = Sheet.Place(20, down - 4) };

    static Label Caption(string key, float down) =>
        new("", TextStyles.Detail) { Key = key, Pivot = Pivot.Left, At = Sheet.Place(20, down) };
}
