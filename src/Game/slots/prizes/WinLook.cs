using Felthaven.Engine.Spheres;

namespace Felthaven.Game.Slots.Prizes;

/// <summary>How a win is celebrated: its name, its balls and its colours.</summary>
/// <param name="Name">Key of the text.</param>
/// <param name="Cloth">Colour of the cloth behind the prizes.</param>
/// <param name="Spark">Colour of the flying sparks.</param>
/// <param name="Racks">Strength of the effect with the breaking racks, from 1 to 4.</param>
sealed record WinLook(string Name, SphereSkin Ball, Colour Cloth, Colour Spark, int Racks)
{
    const string Star = "<path d='M0 -62L18.7 -18.7L62 0L18.7 18.7L0 62L-18.7 18.7L-62 0L-18.7 -18.7Z' fill='#7440CF'/>";

    static readonly WinLook big = new(Say.BigWin, Banded("#12905F", "Big"), Palette.EightBall, 0x6FE0AE, 1);
    static readonly WinLook mega = new(Say.MegaWin, Banded("#F06A14", "Mega"), 0xB5470F, 0xFF9A55, 2);
    static readonly WinLook ultra = new(Say.UltraWin, Banded("#D22B58", "Ultra"), Palette.ClubBattle, 0xFF7FA3, 3);
    static readonly WinLook jackpot = new(Say.Jackpot, White(Star), Palette.Epic, 0xB99BFF, 4);

    /// <summary>For a single prize that comes without three equal symbols.</summary>
    public static readonly WinLook Wild = jackpot with { Name = Say.LuckyStar, Racks = 1 };

    public static WinLook Of(SlotWinEffect win) => win switch
    {
        SlotWinEffect.MegaWin => mega,
        SlotWinEffect.UltraWin => ultra,
        SlotWinEffect.JackpotWin => jackpot,
        _ => big,
    };

    static SphereSkin Banded(string colour, string word) => Art(
        $"<rect x='-100' y='-100' width='200' height='200' fill='{colour}'/><path d='M-110 -40Q0 -20 110 -40V40Q0 64 -110 40Z' fill='#F9F5EC'/>"
        + $"<text y='30' font-family='Inter' font-weight='800' font-size='56' text-anchor='middle' fill='#12151C'>{word}</text>");

    static SphereSkin White(string mark) => Art($"<rect x='-100' y='-100' width='200' height='200' fill='#F9F5EC'/>{mark}");

    static SphereSkin Art(string inside) =>
        new($"<svg xmlns='http://www.w3.org/2000/svg' width='200' height='200' viewBox='-100 -100 200 200'>{inside}</svg>");
}
