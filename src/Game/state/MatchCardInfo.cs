namespace Felthaven.Game.State;

/// <summary>Both hands of an 8-ball match with cards, now and before the last change.</summary>
public sealed class MatchCardInfo
{
    /// <summary>The match goes on after a break: the hands have to be laid out anew.</summary>
    public bool isNeedRejoinProc { get; set; }

    public required CardHands Now { get; set; }

    /// <summary>Null when every dropped card counts as new.</summary>
    public CardHands? Before { get; set; }
}
