namespace Felthaven.Game.Rewards;

/// <summary>Kinds of rewards in the order in which they are shown.</summary>
public enum ObtainedKind
{
    Material = 0,
    CuePiece = 1,
    Cue = 2,
    Money = 3,
    Character = 4,
}
