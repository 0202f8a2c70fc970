/*
 * Draws a button whose text and prices form one centred row. The constructor makes a fixed set of
 * price slots, which are filled or hidden along with each new text; the layout then measures and
 * places whatever is on. The current look supplies both the face and the text colour.
 */
namespace Felthaven.Game.Slots.Machine;

/// <summary>A button that starts the reels, with the price beside its text.</summary>
sealed class SpinButton : Pressable
{
    const float IconSide = 28f, IconGap = 6f, PartGap = 18f;

    readonly Label word;
    readonly (Sprite Icon, Label Amount)[] prices;

    ButtonLook look = ButtonLook.Of(ButtonKind.Secondary, ButtonSize.Large);

    /// <summary>
    /// The value of dearest is the number of price slots, so further costs passed to Show are not
    /// displayed.
    /// </summary>
    public SpinButton(int width, int dearest)
    {
        Size = (width, look.Height);
        TextStyle letters = look.Text with { Size = dearest > 1 ? 22f : 24f };
        word = new Label("", letters) { Pivot = Pivot.Left };
        prices =
        [
            .. Enumerable.Range(0, dearest).Select(_ =>
                (new Sprite("", (int)IconSide, (int)IconSide) { Pivot = Pivot.Left }, new Label("", letters) { Pivot = Pivot.Left })),
        ];
        Children = [word, .. prices.SelectMany(static price => new SceneObject[] { price.Icon, price.Amount })];
    }

    /// <summary>Whether the button is yellow: what to press next.</summary>
    public bool IsNext
    {
        set
        {
            look = ButtonLook.Of(value ? ButtonKind.Primary : ButtonKind.Secondary, ButtonSize.Large);
            // The labels keep their old colour until the state is shown again.
            Show(Button.State);
        }
    }

    public void Show(string text, params ReadOnlySpan<(string Sprite, long Amount)> costs)
    {
        word.Text = text;
        for (int i = 0; i < prices.Length; i++)
        {
            // The length is tested first, so a slot without a cost is hidden, not read past the
            // end; an amount of 0 hides it too.
            prices[i].Icon.On = prices[i].Amount.On = i < costs.Length && costs[i].Amount > 0;
            if (!prices[i].Icon.On) continue;
            prices[i].Icon.Picture = costs[i].Sprite;
            prices[i].Amount.Text = AmountText.ConvertNumberText(costs[i].Amount, isConvert: false);
        }
    }

    public override void Show(ButtonState state)
    {
        base.Show(state);
        TextStyle style = state == ButtonState.Disabled ? look.DisabledText : look.Text;
        word.Colour = style.Colour;
        foreach ((_, Label amount) in prices) amount.Colour = style.Colour;
    }

    protected override void OnLayout()
    {
        float width = word.Writing.Width;
        foreach ((Sprite icon, Label amount) in prices)
            if (icon.On) width += PartGap + IconSide + IconGap + amount.Writing.Width;
        // With a text 100 wide and one amount 40 wide, the row is 100 + 18 + 28 + 6 + 40 = 192 and
        // starts 96 left of the centre.
        Vector2 place = Area.Centre + new Vector2(-width / 2f, look.FaceRise(Sunk, LooksUsable));
        word.At = place;
        place.X += word.Writing.Width;
        foreach ((Sprite icon, Label amount) in prices)
        {
            // A hidden price doesn't move the place, so the next one leaves no gap.
            if (!icon.On) continue;
            icon.At = place + new Vector2(PartGap, 0f);
            amount.At = icon.At + new Vector2(IconSide + IconGap, 0f);
            place = amount.At + new Vector2(amount.Writing.Width, 0f);
        }
    }

    protected override void Paint(Canvas canvas) => look.Paint(canvas, Area, Sunk, LooksUsable, Colour);
}
