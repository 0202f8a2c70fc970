using Felthaven.Core.Strategy;

namespace Felthaven.Game.Match.Computer;

/// <summary>
/// Remembers how a beginner's matches have ended, for each account, so that computer players can give them a fair chance.
/// </summary>
public sealed partial class FirstMatches : Answers
{
    static string Key => $"FIRST_MATCHES_{NetData.Instant.GetMySerialID()}{PlayerSetting.Instant.NameEnd}";

    /// <summary>
    /// Results are kept on the machine where the matches were played. On any other, a player who has ever won counts as having won once.
    /// </summary>
    static string Results =>
        PrefsX.GetString(Key) is { Length: > 0 } known ? known : NetData.Instant.AccountProfile.account.HasWon ? $"{Handicap.Won}" : "";

    /// <summary>
    /// Whether computer players go easy on this client's player, as they do with beginners. They don't for stakes, in cups or in expensive
    /// rooms: otherwise players could lose cheap matches on purpose to win an expensive one.
    /// </summary>
    public static bool AreKind
    {
        get
        {
            const int DearestFee = 500;
            return !MatchHelper.isExerciseMatch() && !MatchHelper.IsBetting()
                && !Cup.IsPlayed && NetData.Instant.MatchEntryFee <= DearestFee
                && NetData.Instant.AccountProfile.account.lv < Handicap.GrownUp;
        }
    }

    /// <param name="level">The computer player's level.</param>
    public static Handicap HandicapOf(int level) => AreKind ? Handicap.Against(level, Results) : Handicap.Of(level);

    /// <summary>
    /// Notes the result of a match that was played to its end. One that was given up says nothing about how well the beginner plays.
    /// </summary>
    [Hears]
    void Note(rs_pvp_result message)
    {
        const int PlayedToTheEnd = 1;
        if (message.result != PlayedToTheEnd || !AreKind) return;
        PrefsX.SetString(Key, Results + (NetData.Instant.isMySerialID(message.winnerSerial) ? Handicap.Won : Handicap.Lost));
    }
}
