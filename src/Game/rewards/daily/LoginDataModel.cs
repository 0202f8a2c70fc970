using Felthaven.Core.Data.Views;

namespace Felthaven.Game.Rewards.Daily;

/// <summary>The login rewards that are being shown, and how many days of them the player has taken.</summary>
/// <param name="Index">Their place in the server's list.</param>
/// <param name="CurrentType">Of the month, or of an event.</param>
/// <param name="ReceivedCount">Days.</param>
/// <param name="Begins">Their first day.</param>
readonly record struct LoginDataModel(int Index, LoginBonusType CurrentType, int ReceivedCount, DateTime Begins)
{
    public bool IsEvent => LoginBonusCheckData.IsEvent(CurrentType);

    /// <summary>One for each day.</summary>
    public IReadOnlyList<BS_ATTENDANCE> Days => IsEvent ? EventItemList : RewardMonth.Days(Document.Instant.Table, Begins);

    /// <summary>What so many days of a month bring besides, by their number.</summary>
    public ILookup<int, BS_ATTENDANCE> AccRewardItemDict => RewardMonth.Extras(Document.Instant.Table, Begins);

    IReadOnlyList<BS_ATTENDANCE> EventItemList
    {
        get
        {
            int players = CurrentType == LoginBonusType.EVENT_NEW ? 1 : 2;
            return [.. TableUtil.All<BS_ATTENDANCE_EVENT>().Where(row => row.Attendance_Type == players).OrderBy(static row => row.index)];
        }
    }

    public static LoginDataModel Of(LoginBonusCheckData all, int index) => new(index, all.GetType(index), all.GetReceivedCount(index), all.GetBeginDate(index));

    public static ObtainedItem PrizeOf(BS_ATTENDANCE row) =>
        new(IsCue(row) ? ObtainedKind.Cue : ObtainedKind.Money, (int)row.Attendance_Reward_index, (int)row.Attendance_Reward_Param1);

    public static bool IsCue(BS_ATTENDANCE row)
    {
        const int Cue = 2;
        return row.Attendance_Reward_Type == Cue;
    }
}
