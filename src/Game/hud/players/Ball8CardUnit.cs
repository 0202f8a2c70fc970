namespace Felthaven.Game.Hud.Players;

/// <summary>One card of 8-ball by cards, from 1 to 52: spades, diamonds, hearts, clubs.</summary>
public sealed class Ball8CardUnit(int cardNum)
{
    const int Suit = 13;

    public const int Last = 4 * Suit;

    public int cardNum { get; } = cardNum;

    /// <summary>The ball that the card stands for, 1 to 13.</summary>
    public int ballNum => (cardNum - 1) % Suit + 1;

    public string Face => $"card_small_{"sdhc"[(cardNum - 1) / Suit]}_{ballNum:00}";

    /// <summary>The card as it is drawn on the player's panel.</summary>
    internal Sprite Picture { get; } = new("", 32, 44);
}
