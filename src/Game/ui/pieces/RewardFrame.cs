namespace Felthaven.Game.Ui.Pieces;

/// <summary>
/// A small table with the prize on its cloth; below it how much it is and one button.
/// <code>new RewardFrame("gold_single", "Level 25 reached", "+5,000") { Clicked = view.Collect }</code>
/// </summary>
public sealed class RewardFrame : Widget
{
    const int PrizeSide = 176;

    readonly Sprite prize;

    public RewardFrame(string prize, string reason, string amount, string button = "OK")
    {
        Size = (448, 528);
        Children =
        [
            new TableBed(Palette.EightBall, 408, 256) { At = new(0, 116) },
            new Slab(Planes.PrizeShadow, PrizeSide, PrizeSide) { At = new(9, 107) },
            this.prize = new Sprite { At = new(0, 118) },
            Reason = new Label(reason, new TextStyle(22, Weight.SemiBold, Palette.QuietOnChalk)) { At = new(0, -52) },
            Amount = new Label(amount, Letters.Reward.OnChalk()) { At = new(0, -106) },
            Button = new MenuButton(button, ButtonKind.Primary, ButtonSize.Large) { Width = 240, At = new(0, -200) },
        ];
        Prize = prize;
    }

    public string Prize
    {
        get => prize.Picture;
        set
        {
            prize.Picture = value;
            prize.FitToPicture();
            // As wide as the place on the cloth, in its own proportions.
            prize.Size = (PrizeSide, (int)MathF.Round(PrizeSide * prize.Height / (float)Math.Max(1, prize.Width)));
        }
    }

    public Label Reason { get; }

    public Label Amount { get; }

    public MenuButton Button { get; }

    public Action? Clicked
    {
        set => Button.Clicked = value;
    }

    protected override void Paint(Canvas canvas) => canvas.Plane(Planes.PopUp, Area, Colour);
}
