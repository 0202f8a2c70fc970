namespace Felthaven.Game.Hud.Look;

/// <summary>A card that shows one of the things from a bonus box.</summary>
public sealed class BonusCard : Component
{
    const float Apart = 0.1f;
    const float Flight = 0.7f;
    const float Height = 56f;

    readonly Sprite back = new("", 132, 160) { Name = "BG" };
    readonly Sprite item = new("", 84, 84) { Name = "ItemSprite", At = new(0f, 18f) };
    readonly Label amount = new("", TextStyles.Item) { Name = "ItemAmount", At = new(0f, -52f) };
    readonly PositionTween flies = new() { Duration = Flight, Curve = Curve.EaseOut, Enabled = false };
    readonly ScaleTween grows = new() { From = Vector3.Zero, Duration = Flight, Curve = Curve.EaseIn, Enabled = false };
    readonly RotationTween turns = new()
    {
        From = new(0f, 1080f, 0f),
        To = Vector3.Zero,
        Duration = 0.56f,
        Curve = Curve.EaseOut,
        Enabled = false,
    };

    public BonusCard()
    {
        Name = "BonusCard";
        With = [flies, grows, turns];
        Children = [back, item, amount];
    }

    /// <param name="type">1 gold, 2 diamonds, 7 a piece of a character.</param>
    /// <param name="index">The character that the piece belongs to.</param>
    /// <param name="count">How much or how many.</param>
    public void Fill(int type, int index, int count)
    {
        const int Gold = 1, Diamonds = 2;
        bool isMoney = type is Gold or Diamonds;
        back.Picture = isMoney ? "co_bg_01" : "co_bg_02";
        item.Picture = type switch
        {
            Gold => "co_gold_02",
            Diamonds => "co_diamond_02",
            _ => TableUtil.Find<BS_CHAR_GLOBAL>(index)?.CharPeaceSprite_name ?? "",
        };
        amount.Text = isMoney || count > 1 ? AmountText.ConvertNumberText(count, isConvert: false) : "";
    }

    /// <param name="place">0 for the card that flies out first.</param>
    /// <param name="x">Where the card stops, in units right of the middle.</param>
    public void TweenItemInAnim(int place, float x)
    {
        flies.To = new Vector3(x, Height, 0f);
        flies.Delay = grows.Delay = turns.Delay = place * Apart;
        On = true;
        Object.RestartTweens();
    }
}
