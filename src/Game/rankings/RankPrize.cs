/*
 * Holds one prize and maps its type to a sprite name, empty for unlisted types.
 */
namespace Felthaven.Game.Rankings;

/// <param name="Type">1 gold, 2 diamonds.</param>
public readonly record struct RankPrize(int Type, int Amount)
{
    public static string SpriteOf(int type) => type switch
    {
        1 => "gold_single",
        2 => "diamond_single",
        _ => "",
    };
}
