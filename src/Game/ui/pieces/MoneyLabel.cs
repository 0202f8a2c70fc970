/*
 * Lays out an icon, an amount and an optional plus on a pill whose width follows the text. A new
 * amount rewrites the text, Width is worked out from it on each read, and OnLayout places the
 * parts from the pill's edges.
 */
namespace Felthaven.Game.Ui.Pieces;

/// <summary>Shows an amount of a currency, with a plus that leads to where the player gets more.</summary>
public sealed class MoneyLabel : Widget
{
    const int Before = 44;
    const float After = 9.6f;
    const int PlusRoom = 37;

    readonly Sprite icon;
    readonly RoundButton plus;
    long amount;

    public MoneyLabel(ServerMoneyType currency, long amount = 0)
    {
        Name = currency.ToString();
        base.Height = 44;
        Children =
        [
            icon = new Sprite(
                currency == ServerMoneyType.BattleCoin ? UIDefine.PVPCoinSprite : UIDefine.ServerMoneyTypeToMaterialName(currency), 28, 28),
            Label = new Label("", TextStyles.Money) { Pivot = Pivot.Left },
            plus = new RoundButton("icon_plus") { Name = $"{currency} plus", On = false },
        ];
        // Written here and not through Amount, whose setter returns early for an equal value and
        // would leave a starting 0 without text.
        Label.Text = AmountText.ConvertNumberText(amount, isConvert: false);
        this.amount = amount;
    }

    public Label Label { get; }

    public long Amount
    {
        get => amount;
        set
        {
            // A caller may set the amount on every frame; the text is only built anew when it
            // differs.
            if (amount == value) return;
            amount = value;
            Label.Text = AmountText.ConvertNumberText(value, isConvert: false);
        }
    }

    /// <summary>Called when the plus is clicked. Null hides the plus.</summary>
    public Action? More
    {
        set
        {
            plus.Clicked = value;
            plus.On = value != null;
        }
    }

    public override int Width
    {
        // A text 50 wide gives 44 + 97 = 141 with the plus, and 44 + 69 = 113 without it.
        get => Before + (int)MathF.Round(Label.Writing.Width + After + (plus.On ? PlusRoom : After));
        set { }
    }

    protected override void OnLayout()
    {
        Rect area = Area;
        icon.At = new Vector2(area.Left + 22f, area.Centre.Y);
        Label.At = new Vector2(area.Left + Before, area.Centre.Y);
        plus.At = new Vector2(area.Right - 22f, area.Centre.Y);
    }

    protected override void Paint(Canvas canvas) => canvas.Plane(Planes.Pill, Area, Colour);
}
