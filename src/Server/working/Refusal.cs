namespace Felthaven.Server.Working;

/// <summary>Why a request was refused, as the game knows it: for each it has a text or something to do.</summary>
public enum Refusal
{
    CoinsShort = 2,
    DiamondsShort = 3,
    PvpCoinsShort = 6,
    UnknownPlayer = 40,
    ServerFailed = 1000,
}
