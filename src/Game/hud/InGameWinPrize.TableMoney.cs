using System.Globalization;

namespace Felthaven.Game.Hud;

/// <summary>The pot on the table. A larger amount counts up in ten steps, a smaller one is shown at once.</summary>
public sealed partial class InGameWinPrize
{
    const float CountTime = 0.05f;
    const int Steps = 10;

    bool checkTableMoney;
    long goalTableMoney;
    long currTableMoney;
    long incTableMoney;

    /// <summary>Called when the pot has changed. The new amount appears once no combo takes its place.</summary>
    public void ShowCushion3TableMoneyUI() => checkTableMoney = true;

    void UpdateCushionTableMoney()
    {
        if (checkTableMoney && dpType != DPType.Cushion3Combo)
        {
            checkTableMoney = false;
            SetGoal(MatchHelper.GetTableMoney());
        }

        if (dpType != DPType.Cushion3Table || currTableMoney >= goalTableMoney) return;
        comboTimer.UpdateFrame(Clock.Delta);
        if (!comboTimer.isFinish) return;
        ShowTableMoney(Math.Min(currTableMoney + incTableMoney, goalTableMoney));
        comboTimer.Reset();
    }

    void SetGoal(long money)
    {
        if (money == goalTableMoney) return;
        goalTableMoney = money;
        Occupy(money > 0 ? DPType.Cushion3Table : DPType.Normal);
        if (money <= currTableMoney || money < 1) ShowTableMoney(Math.Max(0, money));
        else ShowTableMoney(currTableMoney);
        incTableMoney = Math.Max(1, (money - currTableMoney) / Steps);
    }

    void ShowTableMoney(long money)
    {
        currTableMoney = money;
        board.ShowTableMoney(money.ToString(CultureInfo.InvariantCulture));
    }
}
