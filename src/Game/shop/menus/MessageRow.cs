/*
 * Shows one sentence with its icon and two buttons, and is filled again through Show whenever it
 * has to stand for another sentence. The buttons get their click handlers from outside, and those
 * handlers read Message to learn which sentence the row holds.
 */
namespace Felthaven.Game.Shop.Menus;

/// <summary>A sentence that can be moved or hidden.</summary>
sealed class MessageRow : Widget
{
    public const int RowWidth = 664, RowHeight = 64;

    static readonly PlaneStyle plane = Planes.RowOnChalk;

    /// <summary>
    /// Places count from the row's middle, so this is 38 units from the left edge: 38 − 332 = −294.
    /// </summary>
    readonly Picture icon = new() { Size = (48, 48), At = new(38f - RowWidth / 2f, 0f) };
    readonly Label words = new("", TextStyles.Name.OnChalk())
    {
        Pivot = Pivot.Left,
        At = new(74f - RowWidth / 2f, 0f),
        Sizing = TextSizing.Shrink,
        Size = (310, 26),
    };

    public MessageRow()
    {
        Size = (RowWidth, RowHeight);
        With = [new HitArea(), new DragHelper()];
        Children = [icon, words, Hide, Move];
    }

    public MenuButton Hide { get; } = new("", ButtonKind.OnChalk, ButtonSize.Small) { Width = 112, At = new(120f, 0f) };

    public MenuButton Move { get; } = new("", ButtonKind.OnChalk, ButtonSize.Small) { Width = 136, At = new(254f, 0f) };

    public int Message { get; private set; }

    /// <param name="message">Row of the sentence.</param>
    /// <param name="hidden">Whether the chat leaves the sentence out.</param>
    /// <param name="isGoal">Whether another sentence can be put in this place.</param>
    public void Show(int message, bool hidden, bool isGoal)
    {
        Message = message;
        Name = $"{message}";
        (Hide.Name, Move.Name) = ($"Hide {message}", $"Move {message}");
        icon.Texture = MessageOrder.PictureOf(message);
        words.Text = Texts.Get(message);
        words.Alpha = icon.Alpha = hidden ? 0.4f : 1f;
        // The label names what a press will do, so a hidden sentence offers to be shown.
        Hide.Text = Texts.Get(hidden ? Say.Show : Say.Hide);
        Move.Text = Texts.Get(isGoal ? Say.PutHere : Say.Move);
        Move.Kind = isGoal ? ButtonKind.Primary : ButtonKind.OnChalk;
    }

    protected override void Paint(Canvas canvas) => canvas.Plane(plane, Area, Colour);
}
