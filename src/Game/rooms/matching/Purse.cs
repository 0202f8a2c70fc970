namespace Felthaven.Game.Rooms.Matching;

/// <summary>The winner's gold: his coins roll into it, and it counts them.</summary>
sealed class Purse : Component
{
    /// <summary>The first coin is there before the last one has left.</summary>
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

    /// <summary>Where the coins go.</summary>
    public Vector2 Opening => At + new Vector2(22f, 0f);

    /// <param name="prize">The player has it already.</param>
    public void Take(long prize)
    {
        (On, won) = (true, prize);
        Show(0f);
        TweenUtils.Set(count, 0f, 1f, CountTime, Curve.EaseOut);
        count.Delay = FirstCoin;
    }

    void Show(float share) => gold.Amount = UIDefine.GetProfileMoneyAmount(ServerMoneyType.Gold) - (long)(won * (1f - share));
}
