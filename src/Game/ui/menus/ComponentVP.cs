namespace Felthaven.Game.Ui.Menus;

/// <summary>The bar that all component menus share, with a back button, the open menu's title and the player's money.</summary>
public sealed class ComponentVP : Component
{
    static readonly Vector3 outsideTopPos = new(0f, 120f, 0f);

    static readonly ServerMoneyType[] currencies =
    [
        ServerMoneyType.Bronze, ServerMoneyType.Silver, ServerMoneyType.RoseGold, ServerMoneyType.Platinum,
        ServerMoneyType.Gold, ServerMoneyType.Diamond, ServerMoneyType.Crystal, ServerMoneyType.BattleCoin,
    ];

    readonly TitleBar bar = new();
    readonly PositionTween TopAnimation = new() { Enabled = false };

    public ComponentVP()
    {
        Name = "Top";
        On = false;
        // Puts the bar above the panels of the menu that is open.
        With = [new Panel { Depth = 50 }, TopAnimation];
        bar.Back = Back;
        bar.Money = OwnMoney.Labels(currencies);
        Children = [bar];
    }

    /// <summary>Null outside the lobby.</summary>
    public static ComponentVP? Instant => UIControllerManager.Instant?.Top;

    /// <summary>Raised when the back button is pressed; the open menu then closes.</summary>
    public event Action? ExitPressed;

    public Label TitleLabel => bar.Title;

    public MoneyLabel Money(ServerMoneyType currency) => bar.Money[Array.IndexOf(currencies, currency)];

    public void MoveIn(string title, IReadOnlyList<ServerMoneyType> money, float seconds)
    {
        TitleLabel.Text = Texts.Get(title);
        for (int i = 0; i < currencies.Length; i++) bar.Money[i].On = money.Contains(currencies[i]);
        On = true;
        TweenUtils.Set(TopAnimation, outsideTopPos, Vector3.Zero, seconds, Curve.EaseInOut);
    }

    public void MoveOut(float seconds) => TweenUtils.Set(TopAnimation, Vector3.Zero, outsideTopPos, seconds, Curve.EaseOut);

    void Back() => ExitPressed?.Invoke();
}
