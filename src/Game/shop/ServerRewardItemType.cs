namespace Felthaven.Game.Shop;

/// <summary>Kinds of goods in the server's lists of rewards.</summary>
public enum ServerRewardItemType
{
    Money = 0,
    Cue = 1,
    Character = 4,
    CuePiece = 6,
    Material = 7,
}
