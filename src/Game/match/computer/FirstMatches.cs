using Felthaven.Core.Strategy;

namespace Felthaven.Game.Match.Computer;

/// <summary>How a beginner's matches have ended, kept for each account. His opponents play accordingly.</summary>
public sealed partial class FirstMatches : Answers
{
    static string Results => $"FIRST_MATCHES_{NetData.Instant.GetMySerialID()}";

    /// <summary>A beginner's opponent lets him come along. Not for stakes and not in dear rooms, or somebody would lose cheap matches to win a dear one.</summary>
    public static bool AreKind
    {
        get
        {
            const int DearestFee = 500;
            return !MatchHelper.isExerciseMatch() && !MatchHelper.IsBetting() && NetData.Instant.MatchEntryFee <= DearestFee && IsBeginner;
        }
    }

    static bool IsBeginner => NetData.Instant.AccountProfile.account.lv < Handicap.GrownUp;

    /// <summary>Nobody learns well from a match that he has lost without knowing how.</summary>
    public static bool NeedWarnings => AreKind && PrefsX.GetString(Results).Length < Handicap.FirstMatches;

    /// <param name="level">The computer player's own.</param>
    public static Handicap HandicapOf(int level) => AreKind ? Handicap.Against(level, PrefsX.GetString(Results)) : Handicap.Of(level);

    /// <summary>Who gives up hasn't lost by bad luck.</summary>
    [Hears]
    void Note(rs_pvp_result message)
    {
        const int PlayedToTheEnd = 1;
        if (message.result != PlayedToTheEnd || !AreKind) return;
        PrefsX.SetString(Results, PrefsX.GetString(Results) + (NetData.Instant.isMySerialID(message.winnerSerial) ? Handicap.Won : Handicap.Lost));
    }
}
