namespace Felthaven.Game.Lobby.Home;

/// <summary>The counters of the player's money side by side, the last one at the right edge.</summary>
sealed class MoneyRow : Widget
{
    const float Gap = 12f;

    readonly MoneyLabel[] money = OwnMoney.Labels(ServerMoneyType.Gold, ServerMoneyType.Diamond, ServerMoneyType.Crystal);

    public MoneyRow()
    {
        Size = (0, 44);
        Children = [.. money];
    }

    /// <summary>Where flying coins land.</summary>
    public Vector3 GoldPlace => money[0].Object.ToScenePoint(Vector3.Zero);

    protected override void OnLayout()
    {
        float right = 0f;
        for (int i = money.Length - 1; i >= 0; i--)
        {
            money[i].At = new Vector2(right - money[i].Width / 2f, 0f);
            right -= money[i].Width + Gap;
        }
    }

    protected override void Paint(Canvas canvas) { }
}
