namespace Felthaven.Game.Rooms.Matching;

/// <summary>What the bracket says about the player: eight begin, and whoever loses is out.</summary>
static class Cup
{
    public static bool IsPlayed => GlobalGameData.Instant.matchType == MatchType.Tournament;

    /// <summary>He can still win it.</summary>
    public static bool IsIn => Own >= 0 && Matches[Own].winnerSerial == 0;

    /// <summary>He has won a round, and another one follows.</summary>
    public static bool GoesOn => IsPlayed && IsIn && Own >= Bracket.Semifinals;

    /// <summary>It has a winner, and the player has heard it.</summary>
    public static bool IsOver => Own == Bracket.Final && !IsIn;

    /// <summary>Empty before the draw.</summary>
    public static string RoundName => Own < 0 ? "" : Texts.Get(Round(Say.QuarterFinal, Say.SemiFinal, Say.Final));

    /// <summary>For whoever is out.</summary>
    public static string HowFar => Texts.Get(Round(Say.YouWentOutInTheQuarterFinal, Say.YouReachedTheSemiFinal, Say.YouReachedTheFinal));

    /// <summary>For whoever has won a round.</summary>
    public static string WhatNext => Texts.Get(Own == Bracket.Final ? Say.YouAreInTheFinal : Say.YouAreInTheSemiFinal);

    /// <summary>Null as long as others play for it.</summary>
    public static GroupPlayerInfo? NextOpponent =>
        Own < 0 ? null : NetData.Instant.isMySerialID(Matches[Own].Player1?.userSerial ?? 0) ? Matches[Own].Player2 : Matches[Own].Player1;

    /// <summary>The matches that decide whom he meets next.</summary>
    public static IEnumerable<TournamentInfo> MatchesBefore => Before(Own).Where(static match => !Matches[match].Has(Me)).SelectMany(Undecided);

    /// <summary>The player's latest match, or the one that he waits for.</summary>
    static int Own => Array.FindLastIndex(Matches, static match => match.Has(Me));

    static long Me => NetData.Instant.GetMySerialID();

    static TournamentInfo[] Matches => NetData.Instant.TournamentInfo;

    public static bool IsOut(long player) => Array.Exists(Matches, match => match.Has(player) && match.winnerSerial != 0 && match.winnerSerial != player);

    static string Round(string quarterFinal, string semiFinal, string final) => Own switch
    {
        Bracket.Final => final,
        >= Bracket.Semifinals => semiFinal,
        _ => quarterFinal,
    };

    static IEnumerable<int> Before(int match) => Enumerable.Range(0, Bracket.Final).Where(before => Bracket.After(before) == match);

    static IEnumerable<TournamentInfo> Undecided(int match) =>
        Matches[match] is not { Player1: not null, Player2: not null } known ? Before(match).SelectMany(Undecided)
        : known.winnerSerial == 0 ? [known] : [];
}
