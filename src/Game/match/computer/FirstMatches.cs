using Felthaven.Core.Strategy;

namespace Felthaven.Game.Match.Computer;

/// <summary>How a beginner's matches have ended, kept for each account. His opponents play accordingly.</summary>
public sealed partial class FirstMatches : Answers
{
    static string Key => $"FIRST_MATCHES_{NetData.Instant.GetMySerialID()}";

    /// <summary>They are known on the machine where he has played them. On another one whoever has ever won has won once.</summary>
    static string Results => PrefsX.GetString(Key) is { Length: > 0 } known ? known : NetData.Instant.AccountProfile.account.HasWon ? $"{Handicap.Won}" : "";

    /// <summary>A beginner's opponent lets him come along. Not for stakes, in cups or in dear rooms, or somebody would lose cheap matches to win a dear one.</summary>
    public static bool AreKind
    {
        get
        {
            const int DearestFee = 500;
            return !MatchHelper.isExerciseMatch() && !MatchHelper.IsBetting() && !Cup.IsPlayed && NetData.Instant.MatchEntryFee <= DearestFee
                && NetData.Instant.AccountProfile.account.lv < Handicap.GrownUp;
        }
    }

    /// <param name="level">The computer player's own.</param>
    public static Handicap HandicapOf(int level) => AreKind ? Handicap.Against(level, Results) : Handicap.Of(level);

    /// <summary>Who gives up hasn't lost by bad luck.</summary>
    [Hears]
    void Note(rs_pvp_result message)
    {
        const int PlayedToTheEnd = 1;
        if (message.result != PlayedToTheEnd || !AreKind) return;
        PrefsX.SetString(Key, Results + (NetData.Instant.isMySerialID(message.winnerSerial) ? Handicap.Won : Handicap.Lost));
    }
}
