namespace Felthaven.Game.Rewards.Coins;

/// <summary>
/// Counts up collected gold while coins fly to the gold label. Closes by itself, since the player has pressed a button already.
/// </summary>
[Menu("GUI/UI_Lobby/PopupMenu/EarnMoneyPopup")]
public sealed partial class EarnMoneyPopupController : PopupController
{
    const float CountTime = 0.4f, SeenTime = 1.8f;

    readonly RewardFrame frame = new(UIDefine.NewMultiMoneySprite) { Reason = { Key = Say.FreeCoins } };
    readonly GatherParticle coins = new() { At = new(0f, 118f) };

    float time = CountTime;

    public EarnMoneyPopupController()
    {
        frame.Clicked = HideView;
        MainButton = frame.Button;
        Window = [frame, coins];
    }

    protected override void InitData()
    {
        time = CountTime;
        Show(0);
    }

    protected override void AfterMoveIn()
    {
        JukeBox.Instant.Play(UIDefine.SFX_EarnCoin, false);
        frame.Present();
        coins.Fly();
        time = 0f;
        CallLater(HideView, SeenTime);
    }

    protected override void ResetData()
    {
        CancelCall(HideView);
        coins.Land();
        // A player who closes the pop-up while it moves in sees no coins fly.
        if (GlobalProfileInfo.Instant.IsGoldHeld) GlobalProfileInfo.Instant.StartUpdateMoney();
    }

    protected override void OnFrame()
    {
        if (time >= CountTime) return;
        time = Math.Min(CountTime, time + Clock.Delta);
        Show((int)Math.Round(EarnMoneyPopupModel.Instant.MoneyAmount * Math.Sin(time / CountTime * Math.PI / 2)));
    }

    [Hears(nameof(ReferenceManager.OpenEarnMoneyPopup))] void Open() => ShowView();

    void Show(int amount) => frame.Amount.Text = AmountText.Times(amount);
}
