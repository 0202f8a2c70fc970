namespace Felthaven.Game.Ui.Names;

/// <summary>Which page of the shop or equipment menu opens first; set by the menu that leads there.</summary>
public static partial class UIDefine
{
    /// <summary>Another player who signs in must not be sent where the last one was going.</summary>
    static UIDefine() =>
        MenuModels.Forgotten += static () => isShopFlowPopup = isShopDetailFlow = isShopDetailRareness = isEquipmentDetailFlow = false;

    /// <summary>Whether the shop's pop-up opens again when the player returns from the menu that it led to.</summary>
    public static bool isShopFlowPopup { get; set; }

    public static bool isShopDetailFlow { get; set; }

    public static ShopDetailFlowType ShopDetailFlow { get; set; }

    public static bool isShopDetailRareness { get; set; }

    public static ShopDetailRarenessType ShopDetailRareness { get; set; } = ShopDetailRarenessType.Cue_Normal;

    public static bool isEquipmentDetailFlow { get; set; }

    public static EquipmentDetailFlowType EquipmentDetailFlow { get; set; }

    public enum ShopDetailFlowType
    {
        Shop_Cue = 0,
        Shop_Emoji = 1,
        Shop_Special = 2,
    }

    public enum ShopDetailRarenessType
    {
        Cue_Normal = 1,
        Cue_Superior = 3,
        Cue_Primium = 4,
        Cue_Legendary = 5,
    }

    public enum EquipmentDetailFlowType
    {
        Equipment_Cue = 0,
        Equipment_Emoji = 1,
        Equipment_Special = 2,
    }
}
