/*
 * Maps each currency to the name of its sprite, with gold's for any value not listed.
 */
namespace Felthaven.Game.Ui.Pieces;

public enum Currency
{
    Gold,
    Diamond,
    Crystal,
}

static class CurrencyArt
{
    public static string Sprite(this Currency currency) => currency switch
    {
        Currency.Diamond => "diamond_single",
        Currency.Crystal => "crystal",
        _ => "gold_single",
    };
}
