namespace Felthaven.Game.Clubs;

/// <summary>The emblems that a club can choose from, each with the colour of the cloth behind it.</summary>
static class ClubEmblems
{
    static readonly Colour[] cloths =
    [
        Palette.ClubBattle, Palette.Rare, Palette.EightBall, Palette.Epic, Palette.Legend,
        Palette.NineBall, Palette.FourBall, Palette.Ink3, 0x8A6A12,
    ];

    public static IReadOnlyList<int> All { get; } = [.. Enumerable.Range(UIDefine.ClubDefaultEmblem, UIDefine.ClubEmblemCount)];

    public static Colour ClothOf(int emblem) => cloths[Math.Clamp(emblem - UIDefine.ClubDefaultEmblem, 0, cloths.Length - 1)];
}
