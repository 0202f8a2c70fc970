namespace Felthaven.Game.Rooms.Matching;

/// <summary>The prize of the match. It appears very large and shrinks into its place.</summary>
sealed class PrizeCaption : Component
{
    const float Near = 250f;
    const float Far = 55f;
    const float Time = 0.2f;

    /// <summary>
    /// The widest amount that fits, with its coin, between two long names. The prize of an all-in between rich players would be wider.
    /// </summary>
    const float Widest = ResultBoard.Room - 66f;

    readonly Label amount = new("", Far, Weight.Bold) { Colour = Palette.Chalk };
    readonly Sprite coin = new("gold_single", 52, 52);
    readonly Label caption = new("", TextStyles.Name) { Key = Say.Prize, At = new Vector2(0f, -48f) };
    readonly ValueTween shrink;
    float size = Far;

    public PrizeCaption()
    {
        On = false;
        At = new Vector2(0f, -87f);
        // Without a panel of its own, the caption would lie under the ball's shadow.
        With = [new Panel(), shrink = new ValueTween { Enabled = false, Moved = Shrink }];
        Children = [coin, amount, caption];
    }

    public Tween Show(string prize)
    {
        On = true;
        (amount.FontSize, amount.Text) = (Far, prize);
        size = Far * MathF.Min(1f, Widest / amount.Width);
        TweenUtils.Set(shrink, 0f, 1f, Time, Curve.Linear);
        return shrink;
    }

    void Shrink(float share)
    {
        float smooth = share * share * (3f - 2f * share);
        amount.FontSize = (int)(Near + (size - Near) * smooth);
        coin.On = caption.On = share >= 1f;
        amount.At = new Vector2(coin.On ? 33f : 0f, 0f);
        coin.At = new Vector2(33f - amount.Width / 2f - 40f, 0f);
    }
}
