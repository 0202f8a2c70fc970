namespace Felthaven.Sounds.Recipes;

/// <summary>Where a sound is used; decides how loud it is and which switch of the options silences it.</summary>
public enum Use
{
    Piece,
    Effect,
    Interface,
    Music,
    Ambience,
}

/// <summary>A sound, or a piece that others are made of.</summary>
public sealed record Recipe(string Name, Use Use, Line Head, List<Line> Lines);
