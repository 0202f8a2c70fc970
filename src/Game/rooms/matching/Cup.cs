namespace Felthaven.Game.Rooms.Matching;

/// <summary>How the player stands in the current cup. Eight players begin, and a player who loses is out.</summary>
static class Cup
{
    public static bool IsPlayed => GlobalGameData.Instant.matchType == MatchType.Tournament;

    /// <summary>Whether the player can still win the cup.</summary>
    public static bool IsIn => Own >= 0 && Matches[Own].winnerSerial == 0;

    /// <summary>Whether the player has won a round, and another one follows.</summary>
    public static bool GoesOn => IsPlayed && IsIn && Own >= Bracket.Semifinals;

    /// <summary>Whether the player has reached the final, and it is decided.</summary>
    public static bool IsOver => Own == Bracket.Final && !IsIn;

    /// <summary>Empty before the draw.</summary>
    public static string RoundName => Own < 0 ? "" : Texts.Get(Round(Say.QuarterFinal, Say.SemiFinal, Say.Final));

    /// <summary>A sentence for players who are out.</summary>
    public static string HowFar => Texts.Get(Round(Say.YouWentOutInTheQuarterFinal, Say.YouReachedTheSemiFinal, Say.YouReachedTheFinal));

    /// <summary>A sentence for players who have won a round.</summary>
    public static string WhatNext => Texts.Get(Own == Bracket.Final ? Say.YouAreInTheFinal : Say.YouAreInTheSemiFinal);

    /// <summary>Null as long as that isn't decided.</summary>
    public static GroupPlayerInfo? NextOpponent =>
        Own < 0 ? null : NetData.Instant.isMySerialID(Matches[Own].Player1?.userSerial ?? 0) ? Matches[Own].Player2 : Matches[Own].Player1;

    /// <summary>Index of the player's latest match, which may not have begun yet; -1 before the draw.</summary>
    static int Own => Array.FindLastIndex(Matches, static match => match.Has(Me));

    static long Me => NetData.Instant.GetMySerialID();

    static TournamentInfo[] Matches => NetData.Instant.TournamentInfo;

    public static bool IsOut(long player) =>
        Array.Exists(Matches, match => match.Has(player) && match.winnerSerial != 0 && match.winnerSerial != player);

    static string Round(string quarterFinal, string semiFinal, string final) => Own switch
    {
        Bracket.Final => final,
        >= Bracket.Semifinals => semiFinal,
        _ => quarterFinal,
    };
}
