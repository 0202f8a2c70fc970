namespace Felthaven.Game.Cues;

/// <summary>What a card shows of a whole cue, or of one that is still in pieces.</summary>
public interface ICueDataType
{
    string Name { get; }

    /// <summary>Row of the cue; 0 for none.</summary>
    int CueIndex { get; }

    int Grade { get; }

    /// <summary>The highest grade that the cue can reach; 0 for pieces.</summary>
    int MaxGrade { get; }

    int Rareness { get; }

    Texture? Image { get; }

    /// <summary>The stats in which the cue is strong. They come first in the list; further entries are undefined.</summary>
    IReadOnlyList<CueStat> CueSpecialityType { get; }
}
