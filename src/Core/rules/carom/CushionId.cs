namespace Felthaven.Core.Rules.Carom;

/// <summary>
/// The four cushions going round clockwise: 1 at +x, 2 at -y, 3 at -x, 4 at +y. The long ones are odd. The table numbers its cushion
/// elements otherwise.
/// </summary>
public static class CushionId
{
    public static int getCushionIdFromWallId(int wall) => wall switch { 1 => 1, 2 => 3, 3 => 4, 4 => 2, _ => 0 };

    /// <summary>Brings a number that was counted past the last or the first cushion back to 1 to 4.</summary>
    public static int getCushionId(int cushion) => cushion < 1 ? cushion + 4 : cushion > 4 ? cushion - 4 : cushion;

    public static bool isLongCushion(int cushion) => cushion is 1 or 3;

    public static bool isShortCushion(int cushion) => cushion is 2 or 4;
}
