namespace Felthaven.Game.State;

/// <summary>
/// Daily login rewards, collected as stamps: those of the month and those of events. An index is a position in the server's list.
/// </summary>
/// <param name="checkData">The server's last answer; null before the first one. Stamps that the player takes are marked in it.</param>
public readonly record struct LoginBonusCheckData(rs_check_attendance? checkData)
{
    static readonly LoginBonusType[] byImportance =
        [LoginBonusType.EVENT_NEW, LoginBonusType.EVENT_RETURN, LoginBonusType.ODD, LoginBonusType.EVEN];

    public int Month => checkData?.month ?? 0;

    /// <summary>Whether there is a stamp to take. Daily packs are in the same list, but don't count.</summary>
    public bool Verify => checkData is { } data
        && data.type.Zip(data.received).Any(static row => row is { First: <= (int)LoginBonusType.EVENT_RETURN, Second: 0 });

    /// <summary>Index of the most important stamp that can still be taken; -1 for none. Of each kind only the first entry counts.</summary>
    public int IndexOfType
    {
        get
        {
            LoginBonusCheckData self = this;
            return byImportance.Select(self.Find).FirstOrDefault(index => index >= 0 && !self.IsReceived(index), -1);
        }
    }

    /// <summary>Index of the month's stamps, taken or not; -1 for none.</summary>
    public int IndexOfTypeForceMonth => Find(LoginBonusType.ODD) is >= 0 and var odd ? odd : Find(LoginBonusType.EVEN);

    public LoginBonusType GetType(int index) => Has(index) ? (LoginBonusType)checkData!.type[index] : LoginBonusType.NONE;

    public DateTime GetBeginDate(int index) => Timestamp.ToDate(Has(index) ? checkData!.beginDate[index] : 0);

    public DateTime GetEndDate(int index) => Timestamp.ToDate(Has(index) ? checkData!.endDate[index] : 0);

    public int GetReceivedCount(int index) => Has(index) ? checkData!.count[index] : -1;

    public void RenewReceivedCount(int index, int count)
    {
        if (Has(index)) checkData!.count[index] = count;
    }

    public bool IsReceived(int index) => Has(index) && checkData!.received[index] != 0;

    public void CheckReceived(int index)
    {
        if (Has(index)) checkData!.received[index] = 1;
    }

    public static bool IsEvent(LoginBonusType type) => type is LoginBonusType.EVENT_NEW or LoginBonusType.EVENT_RETURN;

    int Find(LoginBonusType type) => checkData?.type.IndexOf((int)type) ?? -1;

    bool Has(int index) => checkData != null && index >= 0 && index < checkData.type.Count;
}
