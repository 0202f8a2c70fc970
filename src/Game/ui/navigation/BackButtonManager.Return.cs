namespace Felthaven.Game.Ui.Navigation;

/// <summary>Decides which menu comes back when a component menu has closed.</summary>
public sealed partial class BackButtonManager
{
    const string Equipment = "MyEquipment";

    /// <summary>For each value of <see cref="ReturnMenuName"/>: the next menu to return to, and the value that follows.</summary>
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

    /// <summary>Opens the menu from which the closed one was opened, or the home screen if there is none.</summary>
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

        // Without this check, a menu that is its own previous menu would reopen for ever.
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
