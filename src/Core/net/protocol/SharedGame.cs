namespace Felthaven.Core.Net.Protocol;

/// <summary>Each game has a list of shared shots; both carom games have one together.</summary>
public enum SharedGame
{
    EightBall,
    NineBall,
    Carom,
}
