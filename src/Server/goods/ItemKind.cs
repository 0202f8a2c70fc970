namespace Felthaven.Server.Goods;

/// <summary>Kinds of things in reward lists, boxes and draws, as the client numbers them.</summary>
public enum ItemKind
{
    Money = 0,
    Cue = 1,
    Character = 4,
    CuePiece = 6,
    Material = 7,
}
