namespace Felthaven.Game.Ui.Navigation;

/// <summary>Which menu comes back once a component menu has closed.</summary>
public sealed partial class BackButtonManager
{
    const string Equipment = "MyEquipment";

    /// <summary>
    /// A menu that sends the player on leaves its name. As the other one opens, the way back from there is set, and at the
    /// next closing it ends.
    /// </summary>
    static readonly Dictionary<string, (string? Menu, string Next)> ways = new()
    {
        ["MyEquipmentMenu"] = (Equipment, "ReturnEquipMenu"),
        ["MyUpgradeMenu"] = (Equipment, "ReturnCueDetail"),
        ["MyMaterialMenu"] = (Equipment, "ReturnMaterial"),
        ["CueCopyMenu"] = ("CueCopyMenu", "ReturnCueCopyMenu"),
        ["ReturnEquipMenu"] = (null, ""),
        ["ReturnCueDetail"] = (null, ""),
        ["ReturnMaterial"] = (null, ""),
        ["ReturnCueCopyMenu"] = (null, ""),
        ["ClosePvPMenu"] = (null, ""),
    };

    /// <summary>Opened from another menu, one leads back there; else to the home screen.</summary>
    public void OpenNextAfter(Controller closed)
    {
        if (EnterFriendMatch) return;
        if (isDirectMoveMenu)
        {
            Controller? before = PreviousMenu;
            PreviousMenu = null;
            isDirectMoveMenu = false;
            before?.ShowView();
            return;
        }

        // Without a way back it would open itself for ever.
        if (PreviousMenu == closed && !ways.ContainsKey(ReturnMenuName)) PreviousMenu = null;
        if (PreviousMenu == null)
        {
            ReferenceManager.ShowMainLobbyMenu();
            return;
        }

        PreviousMenu.ShowView();
        SetWayBack();
    }

    void SetWayBack()
    {
        if (!ways.TryGetValue(ReturnMenuName, out (string? Menu, string Next) way)) return;
        if (ReturnMenuName == "MyMaterialMenu")
        {
            UIDefine.isEquipmentDetailFlow = true;
            UIDefine.EquipmentDetailFlow = UIDefine.EquipmentDetailFlowType.Equipment_Special;
        }

        if (ReturnMenuName is "ReturnEquipMenu" or "ReturnCueDetail" or "ReturnMaterial") PreviousMenuSwitch = MenuSwitch.Idle;
        PreviousMenu = way.Menu == null ? null : UIControllerManager.Find(way.Menu);
        ReturnMenuName = way.Next;
    }
}
