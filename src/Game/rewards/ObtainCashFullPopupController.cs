/*
 * Shows one reward of money, crystals, slot coins or chips in a single frame. Each handler answers
 * an event of ReferenceManager, picks a picture and texts, and ends in Show, which fills the frame
 * and opens the view. Diamonds, gold, crystals and slot coins take their amount from
 * ObtainCashFullPopupModel, so CashAmount must be set before the event is raised; the other
 * rewards bring their amount along. The callback handed to Show is kept by the base class and runs
 * after closing.
 */
namespace Felthaven.Game.Rewards;

/// <summary>Shows an amount of money or chips that the player has got.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/ObtainCashFullPopup")]
sealed partial class ObtainCashFullPopupController : ObtainedPopupController
{
    /// <summary>
    /// PrizePicture maps the same two rows to the same pictures, so a change here belongs there
    /// too.
    /// </summary>
    const int UpgradeChip = 2100, CopyChip = 2200;

    readonly RewardFrame frame = new();

    public ObtainCashFullPopupController()
    {
        frame.Clicked = HideView;
        MainButton = frame.Button;
        Window = [frame];
    }

    /// <summary>
    /// Read when a handler runs, so changing CashAmount later leaves the shown text as it is.
    /// </summary>
    static string Counted => AmountText.Times(ObtainCashFullPopupModel.Instant.CashAmount);

    /// <summary>Picks the picture or text for several, or the one for a single piece.</summary>
    static string Heap(string many, string one) => ObtainCashFullPopupModel.Instant.CashAmount == 1 ? one : many;

    protected override void InitData()
    {
        JukeBox.Instant.Play(UIDefine.SFX_EarnCue, false);
        frame.Present();
    }

    /// <summary>
    /// Passing null also drops a callback that still waits from an earlier reward.
    /// </summary>
    [Hears(nameof(ReferenceManager.OpenObtainCashFXPopup))]
    void ShowDiamonds(string title) => ShowDiamonds(title, null);

    /// <summary>
    /// Picture and text both follow the amount: 1 gives the single diamond, while 0 counts as
    /// several.
    /// </summary>
    [Hears(nameof(ReferenceManager.OpenObtainMultiCashFXPopup))]
    void ShowDiamonds(string title, Action? then) => Show(
        title, Heap(UIDefine.Global_CashObtainPopupSprite, "diamond_single"), Texts.Get(Heap(Say.DiamondsWon, Say.Diamond)), Counted, then);

    [Hears(nameof(ReferenceManager.OpenObtainGoldFXPopup))]
    void ShowGold(string title, Action? then) =>
        Show(
            title, Heap(UIDefine.Global_GoldObtainPopupSprite, "gold_single"), Texts.Get(Say.GoldWon),
            AmountText.Times(ObtainCashFullPopupModel.Instant.CashAmount), then);

    [Hears(nameof(ReferenceManager.OpenObtainCrystalPopup))]
    void ShowCrystals(string title, Action? then) =>
        Show(title, Heap(UIDefine.Global_CrystalObtainPopupSprite, UIDefine.CrystalSprite), Texts.Get(Say.Crystals), Counted, then);

    /// <summary>
    /// The picture depends on the kind of coin alone, so one coin looks like many.
    /// </summary>
    [Hears(nameof(ReferenceManager.OpenObtainSlotCoinPopup))]
    void ShowSlotCoins(string title, ReceiveItemType coin, Action? then) =>
        Show(title, PictureOf(coin), Texts.Get(Say.SlotCoins), Counted, then);

    [Hears(nameof(ReferenceManager.OpenObtainShareRewardPopup))]
    void ShowShareReward(string title, ReceiveItemType coin, int amount, Action? then) =>
        Show(title, PictureOf(coin), Texts.Get(Say.Reward), AmountText.Times(amount), then);

    [Hears(nameof(ReferenceManager.OpenObtainRareMaterialRewardPopup))]
    void ShowRareMaterial(string title, BS_MATERIAL material, int amount, Action? then) =>
        ShowMaterial(title, PictureOf(material), material, amount, then);

    /// <summary>
    /// Rows 2001 to 2003 give pictures 2 to 4, for instance 2002 - 1999 = 3; any other row falls
    /// back to picture 1.
    /// </summary>
    [Hears(nameof(ReferenceManager.OpenObtainLevelUpCardMaterialRewardPopup))]
    void ShowLevelUpChips(string title, BS_MATERIAL material, int amount, Action? then) =>
        ShowMaterial(title, $"fx_lvupcard_{(material.index is 2001 or 2002 or 2003 ? material.index - 1999 : 1)}", material, amount, then);

    void ShowMaterial(string title, string picture, BS_MATERIAL material, int amount, Action? then) =>
        Show(title, picture, $"{Texts.Get($"{material.Material_Name}")} {AmountText.Times(amount)}", AmountText.Times(amount), then);

    void Show(string title, string picture, string kind, string amount, Action? then)
    {
        // Has to come before ShowView, because it hides a pop-up that is still open and would
        // otherwise close the new one.
        GoOnWith(then);
        frame.Prize = picture;
        frame.Reason.Text = title;
        frame.Kind.Text = kind;
        frame.Amount.Text = amount;
        ShowView();
    }

    static string PictureOf(BS_MATERIAL material) => material.index switch
    {
        UpgradeChip => "fx_exp_bonus_upgrade",
        CopyChip => "fx_exp_bonus_copy",
        _ => material.Icon_Name,
    };

    /// <summary>
    /// Kinds without a case of their own get the picture for diamonds.
    /// </summary>
    static string PictureOf(ReceiveItemType coin) => coin switch
    {
        ReceiveItemType.COIN => UIDefine.Global_GoldObtainPopupSprite,
        ReceiveItemType.CRYSTAL => UIDefine.Global_CrystalObtainPopupSprite,
        ReceiveItemType.SLOTBRONZE => UIDefine.Global_BronzeCoinObtainPopupSprite,
        ReceiveItemType.SLOTSILVER => UIDefine.Global_SilverCoinObtainPopupSprite,
        ReceiveItemType.SLOTROSEGOLD => UIDefine.Global_RoseGoldCoinObtainPopupSprite,
        ReceiveItemType.SLOTPLETINUM => UIDefine.Global_PlatinumCoinObtainPopupSprite,
        _ => UIDefine.Global_CashObtainPopupSprite,
    };
}
