namespace Felthaven.Game.Slots.Prizes;

/// <summary>
/// A field above the reels that counts one kind of prize. Shows the win that brings it, its picture, and how much has come since the
/// machine was opened.
/// </summary>
sealed class RewardWell : Widget
{
    public const int WellWidth = 199;

    const float GrowTime = 0.12f, ShrinkTime = 0.3f, GainTime = 1.4f;

    static readonly PlaneStyle well = new()
    {
        Radius = PlaneStyle.Round,
        Face = Palette.Ink0.WithAlpha(0.55f),
        Edge = new EdgeLine(2, new GradientStop(0, Palette.Ink0.WithAlpha(0.35f))),
    };

    readonly Sprite item = new("", 30, 30);
    readonly ScaleTween growth = new() { Enabled = false };
    readonly Label total = new("", TextStyles.Number) { Pivot = Pivot.Left, Sizing = TextSizing.Shrink };
    readonly Label gain = new("", TextStyles.Badge with { Colour = Palette.One, EvenDigits = true })
    {
        Pivot = Pivot.Right,
        At = new(WellWidth / 2f - 14f, 0f),
        Alpha = 0f,
    };
    readonly AlphaTween gainFades = new() { From = 1f, To = 0f, Duration = GainTime, Curve = Curve.EaseIn, Enabled = false };
    readonly Emitter sights = new("sight")
    {
        Speed = new(90f, 320f),
        Size = new(7f, 15f),
        EndSize = 0.3f,
        Life = new(0.4f, 0.8f),
        Drag = 2f,
        Colour = Palette.One,
        On = false,
    };

    /// <param name="mark">Picture that stands for the win; empty for the prize that every spin pays.</param>
    public RewardWell(string mark)
    {
        Size = (WellWidth, 48);
        float left = -WellWidth / 2f;
        bool marked = mark.Length > 0;
        item.At = new(left + (marked ? 62f : 28f), 0f);
        total.At = new(left + (marked ? 82f : 50f), 0f);
        total.Size = (marked ? 54 : 78, 30);
        item.With = [growth];
        gain.With = [gainFades];
        sights.At = item.At;
        Children = [new Sprite(mark, 32, 32) { At = new(left + 26f, 0f), On = marked }, item, total, gain, sights];
        Effects.Lift(sights, this);
    }

    /// <summary>Where prizes fly to.</summary>
    public Vector2 Goal => item.At;

    public void Show(string picture, long amount)
    {
        item.Picture = picture;
        item.Object.Scale = Vector3.One;
        growth.Enabled = false;
        total.Text = $"x{AmountText.ConvertNumberText(amount)}";
    }

    /// <param name="growing">How large the picture gets for a moment.</param>
    /// <param name="sparks">How many sparks fly from the picture.</param>
    public void Add(long amount, long now, float growing, int sparks)
    {
        total.Text = $"x{AmountText.ConvertNumberText(now)}";
        gain.Text = $"+{AmountText.ConvertNumberText(amount)}";
        gainFades.Reset();
        gainFades.PlayForward();
        TweenUtils.Set(growth, Vector3.One, new Vector3(growing), GrowTime, Curve.EaseOut);
        growth.Finished.Set(Shrink);
        sights.On = false;
        sights.Burst = sparks;
        sights.On = sparks > 0;
    }

    protected override void Paint(Canvas canvas) => canvas.Plane(well, Area, Colour);

    void Shrink()
    {
        growth.Finished.Clear();
        TweenUtils.Set(growth, growth.To, Vector3.One, ShrinkTime, Curve.EaseInOut);
    }
}
