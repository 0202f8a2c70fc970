namespace Felthaven.Game.Clubs;

/// <summary>Something that has happened in the club; the type decides what the other values mean.</summary>
/// <param name="Type">From 1 to 8.</param>
/// <param name="Date">By the server's clock.</param>
/// <param name="IntParam">A level or a rank.</param>
/// <param name="StringParam">A name, or "@" and the key of a text.</param>
public readonly record struct ClubHistoryData(int Type, long Date, int IntParam, string StringParam)
{
    const int FirstSentence = 22000580, Last = 8;

    public string Sentence => Type switch
    {
        5 or 7 => Texts.Format($"{FirstSentence + Type - 1}", IntParam),
        >= 1 and <= Last => Texts.Format($"{FirstSentence + Type - 1}", Texts.Translate(StringParam)),
        _ => "",
    };
}
