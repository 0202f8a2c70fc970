namespace Felthaven.Game.Clubs.Shaping;

/// <summary>A panel beside the club's card, on which its emblem or flag is chosen.</summary>
sealed class SignSheet : Slab
{
    const int SheetWidth = 792, SheetHeight = 592;

    static readonly PlaneStyle plane = Planes.Panel with { Radius = Corner.Card, Side = 0x0F121A, Depth = 6f };

    readonly SignPicker picker;

    /// <param name="title">Key of the title's text.</param>
    /// <param name="close">Leads back to the emblems; null on their own panel.</param>
    public SignSheet(string title, SignPicker picker, Action? close = null) : base(plane, SheetWidth, SheetHeight)
    {
        this.picker = picker;
        At = ClubMenuController.SheetPlace;
        picker.At = new(0f, 8f);
        Children =
        [
            new Label("", TextStyles.Item) { Key = title, Pivot = Pivot.Left, At = new(28f - SheetWidth / 2f, 258f) },
            picker,
            new MenuButton(Say.TakeThisOne) { Name = "Take", Width = 220, At = new(0f, -254f), Clicked = picker.Take },
        ];
        if (close != null) Children = [new IconButton("icon_close") { Name = "Close", At = new(352f, 258f), Clicked = close }];
    }

    public void Reset(int present) => picker.Reset(present);
}
