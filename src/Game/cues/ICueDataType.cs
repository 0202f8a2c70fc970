namespace Felthaven.Game.Cues;

/// <summary>What a card shows of a whole cue, or of one that is still in pieces.</summary>
public interface ICueDataType
{
    string Name { get; }

    /// <summary>Row of the cue; 0 for none.</summary>
    int CueIndex { get; }

    int Grade { get; }

    /// <summary>0 where nobody can raise it.</summary>
    int MaxGrade { get; }

    int Rareness { get; }

    Texture? Image { get; }

    /// <summary>In what the cue is strong: the stats from the front, the rest undefined.</summary>
    IReadOnlyList<CueStat> CueSpecialityType { get; }
}
