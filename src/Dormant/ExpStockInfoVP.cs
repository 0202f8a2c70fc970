// Dormant until slot machines give experience.
namespace Felthaven.Game.Dormant;

/// <summary>Experience that the player keeps for later: a number, and how full the stock is.</summary>
public sealed class ExpStockInfoVP : Component
{
    const float FullStock = 10_000f;

    static readonly Colour empty = Palette.DisabledText, dimmed = Palette.Ink3;

    readonly Label amount = new("", TextStyles.Number) { At = new(0f, 14f) };
    readonly ThinRail rail = new(160);

    public ExpStockInfoVP() => Children = [amount, rail];

    public long currExp
    {
        get;
        set
        {
            field = value;
            amount.Text = AmountText.ConvertNumberText(value, isConvert: false);
            rail.Value = Math.Min(1f, value / FullStock);
            SetObjectColor(value < 1 ? empty : Palette.Chalk);
        }
    }

    public Colour Shown => amount.Colour;

    /// <summary>Dims the number and the bar until <see cref="currExp"/> is set again.</summary>
    public void SetGrayColor() => SetObjectColor(dimmed);

    public void UpdateInfo() => currExp = NetData.Instant.AccountProfile.account.expStock;

    protected override void OnStart() => UpdateInfo();

    void SetObjectColor(Colour colour) => amount.Colour = rail.Colour = colour;
}
