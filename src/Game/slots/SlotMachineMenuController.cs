using Felthaven.Game.Slots.Choice;
using Felthaven.Game.Slots.Machine;

namespace Felthaven.Game.Slots;

/// <summary>The menu of the slot machines: the player chooses one from a list, and then plays it.</summary>
[Menu("GUI/UI_Lobby/ComponentMenu/SlotMachine")]
public sealed partial class SlotMachineMenuController : ComponentMenuController
{
    readonly SlotMachineListController list;
    readonly SlotMachineController machine;

    public SlotMachineMenuController()
    {
        Title = Say.SlotMachines;
        Window =
        [
            list = new SlotMachineListController { Chosen = OpenMachine },
            machine = new SlotMachineController { MachineChanged = ShowCoin },
        ];
    }

    public override void ShowView()
    {
        base.ShowView();
        if (TutorialCheckUtils.isExtraTutorialProcess(TutorialCheckType.SlotClear)) TutorialManager.Instant.StartSlotTutorial();
    }

    /// <summary>Goes back from a machine to the list. While the machine is at work, hurries all remaining spins instead.</summary>
    public override void GoBack()
    {
        if (!machine.IsActive)
        {
            HideView();
        }
        else if (!machine.MayLeave)
        {
            machine.HurryAll();
        }
        else
        {
            machine.HideView();
            list.ShowView();
            ShowCoin();
        }
    }

    protected override void InitData()
    {
        machine.On = false;
        list.ShowView();
        Money = [ServerMoneyType.Gold, ServerMoneyType.Diamond, ServerMoneyType.Crystal];
    }

    protected override void ResetData()
    {
        list.HideView();
        if (machine.IsActive) machine.HideView();
        TutorialManager.LeaveMenu();
    }

    [Hears(nameof(ReferenceManager.OpenSlotMachineMenu))] void Open() => ShowView();

    [Hears(nameof(ReferenceManager.CloseSlotMachineMenu))] void Close() => HideView();

    public void OpenMachine(BS_SLOT_TABLE row)
    {
        SlotMachineModel.Instant.slotinfo = new(row);
        list.HideView();
        machine.ShowView();
        ShowCoin();
    }

    /// <summary>While a machine is open, shows the player's coins for it beside the other money.</summary>
    void ShowCoin()
    {
        for (ServerMoneyType coin = ServerMoneyType.Bronze; coin <= ServerMoneyType.Platinum; coin++)
            ComponentVP.Instant!.Money(coin).On = machine.IsActive && SlotMachineModel.Instant.slotinfo!.Currency == coin;
    }
}
