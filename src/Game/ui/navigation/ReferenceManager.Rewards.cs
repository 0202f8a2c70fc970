/*
 * Declares the delegates behind the events that present rewards. Where a callback is passed it may
 * be null, so a handler must check before calling it. If nothing handles the event, the callback
 * never runs, so a caller mustn't rely on it for work that has to happen in any case.
 */
namespace Felthaven.Game.Ui.Navigation;

/// <summary>Events that show what the player has received. The callback runs when the player has seen it.</summary>
public static partial class ReferenceManager
{
    public delegate void _OpenObtainGoldFXPopup(string titleText, Action? callback);
    public delegate void _OpenObtainCashFXPopup(string titleText);
    /// <summary>
    /// The second argument picks the event: ShowObtainCashFXPopup(title) raises
    /// OpenObtainCashFXPopup, but ShowObtainCashFXPopup(title, null) raises this one.
    /// </summary>
    [HubEvent(Raiser = "ShowObtainCashFXPopup")] public delegate void _OpenObtainMultiCashFXPopup(string titleText, Action? callback);
    [HubEvent(Raiser = "ShowObtainCrystalFXPopup")] public delegate void _OpenObtainCrystalPopup(string titleText, Action? callback);
    public delegate void _OpenObtainSlotCoinPopup(string titleText, ReceiveItemType coinType, Action? callback);
    public delegate void _OpenObtainShareRewardPopup(string titleText, ReceiveItemType coinType, int amount, Action? callback);
    public delegate void _OpenObtainRareMaterialRewardPopup(string titleText, BS_MATERIAL table, int amount, Action? callback);
    public delegate void _OpenObtainLevelUpCardMaterialRewardPopup(string titleText, BS_MATERIAL table, int amount, Action? callback);
    /// <summary>
    /// Without the attribute the function would be ReceivedReceiveGachaCue, since the name begins
    /// with neither Open nor Close.
    /// </summary>
    [HubEvent(Raiser = "ReceivedGachaCue")] public delegate void _ReceiveGachaCue(CueData cueData, Action? callback);
    [HubEvent(Raiser = "ReceivedPostCue")] public delegate void _ReceivePostCue(int cueIndex, int cueGrade);
    [HubEvent(Raiser = "ReceivedGachaCharacter")] public delegate void _ReceiveGachaCharacter(CharacterData charData, Action? callback);
    [HubEvent(Raiser = "ReceivedPostCharacter"), Unheard] public delegate void _ReceivePostCharacter(int charIndex, int charGrade);
}
