namespace Felthaven.Game.Rooms.Matching;

/// <summary>The player's gold after a won match. It counts up while the coins roll in.</summary>
sealed class Purse : Component
{
    /// <summary>Seconds until the first coin arrives and the counting begins, and seconds that the counting takes.</summary>
    const float FirstCoin = 0.4f, CountTime = 0.6f;

    readonly MoneyLabel gold = new(ServerMoneyType.Gold) { Pivot = Pivot.Left };
    readonly ValueTween count;
    long won;

    public Purse()
    {
        On = false;
        With = [count = new ValueTween { Enabled = false, Moved = Show }];
        Children = [gold];
    }

    /// <summary>The point to which the coins roll.</summary>
    public Vector2 Opening => At + new Vector2(22f, 0f);

    /// <param name="prize">Is already part of the player's gold.</param>
    public void Take(long prize)
    {
        (On, won) = (true, prize);
        Show(0f);
        TweenUtils.Set(count, 0f, 1f, CountTime, Curve.EaseOut);
        count.Delay = FirstCoin;
    }

    void Show(float share) => gold.Amount = UIDefine.GetProfileMoneyAmount(ServerMoneyType.Gold) - (long)(won * (1f - share));
}
