namespace Felthaven.Game.Tutorial;

/// <summary>Where an arrow stands, seen from what it points at.</summary>
enum ArrowSide
{
    Left,
    Right,
    Top,
    Bottom,
}
