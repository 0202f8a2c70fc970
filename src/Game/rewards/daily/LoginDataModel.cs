using Felthaven.Core.Data.Views;

namespace Felthaven.Game.Rewards.Daily;

/// <summary>The login rewards that are being shown, and how many days of them the player has taken.</summary>
/// <param name="Index">Place in the server's list.</param>
/// <param name="CurrentType">Whether these are rewards of the month or of an event.</param>
/// <param name="ReceivedCount">Days whose reward the player has taken.</param>
/// <param name="Begins">First day of the rewards.</param>
readonly record struct LoginDataModel(int Index, LoginBonusType CurrentType, int ReceivedCount, DateTime Begins)
{
    public bool IsEvent => LoginBonusCheckData.IsEvent(CurrentType);

    /// <summary>The rewards, one for each day.</summary>
    public IReadOnlyList<BS_ATTENDANCE> Days => IsEvent ? EventItemList : RewardMonth.Days(Document.Instant.Table, Begins);

    /// <summary>The month's extra rewards, by the number of days for which they are given.</summary>
    public ILookup<int, BS_ATTENDANCE> AccRewardItemDict => RewardMonth.Extras(Document.Instant.Table, Begins);

    IReadOnlyList<BS_ATTENDANCE> EventItemList
    {
        get
        {
            int players = CurrentType == LoginBonusType.EVENT_NEW ? 1 : 2;
            return [.. TableUtil.All<BS_ATTENDANCE_EVENT>().Where(row => row.Attendance_Type == players).OrderBy(static row => row.index)];
        }
    }

    public static LoginDataModel Of(LoginBonusCheckData all, int index) =>
        new(index, all.GetType(index), all.GetReceivedCount(index), all.GetBeginDate(index));

    public static ObtainedItem PrizeOf(BS_ATTENDANCE row) =>
        new(IsCue(row) ? ObtainedKind.Cue : ObtainedKind.Money, (int)row.Attendance_Reward_index, (int)row.Attendance_Reward_Param1);

    public static bool IsCue(BS_ATTENDANCE row)
    {
        const int Cue = 2;
        return row.Attendance_Reward_Type == Cue;
    }
}
