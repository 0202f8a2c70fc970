using Felthaven.Game.Slots.Prizes;

namespace Felthaven.Game.Slots.Machine;

/// <summary>
/// One machine. The player presses, the reels turn, and their prizes are shown, spin after spin. A press meanwhile stops the reels, the
/// next one skips the result.
/// </summary>
public sealed partial class SlotMachineController : Controller
{
    const int Reels = 3;

    /// <summary>Above the bar shared by all menus, so that its buttons can't be pressed while the reels turn.</summary>
    const int AboveTheBar = 60;

    readonly ServerCall<rs_run_slotmachine> spinning;
    readonly SceneObject place = new("Machines");
    readonly SlotCabinet cabinet = new() { TopLeft = (344, 164) };
    readonly SlotReel[] reels = new SlotReel[Reels];
    readonly SpinButton spin10 = new(328, dearest: 2) { Name = "Ten spins", TopLeft = (664, 624) };
    readonly SpinButton spin1 = new(240, dearest: 1) { Name = "Spin", TopLeft = (1008, 624) };
    readonly Sprite coin = new("", 48, 48) { TopLeft = (344, 628) };
    readonly Label name = new("", TextStyles.Question)
    {
        Pivot = Pivot.Left,
        Sizing = TextSizing.Shrink,
        Size = (244, 48),
        At = new(404f, -652f),
    };
    readonly SlotHintInfo hint = new();
    readonly SlotPrizeInfoVP prizes = new() { At = new(180f, -392f) };
    readonly SlotRewardItemsVP wells = new();
    readonly MoveRewardEffectUnit flying = new();

    /// <summary>Takes all presses while the machine is at work.</summary>
    readonly Panel BlinkBG = new()
    {
        Depth = AboveTheBar,
        On = false,
        With = [new HitArea { Area = Rect.Centred(Screen.UnitsWide, Screen.UnitsHigh) }],
    };

    /// <summary>Null until a machine is opened for the first time.</summary>
    Tabs? machines;

    public SlotMachineController()
    {
        On = false;
        spinning = new(this) { IfLost = ServerCall.LoginShowsResult, Ended = GiveUp };
        spin1.Clicked = ClickSlotButton;
        spin10.Clicked = ClickSlot10Button;
        for (int i = 0; i < Reels; i++)
            reels[i] = new SlotReel { Name = $"Reel {i + 1}", TopLeft = (378 + 283 * i, 258), SlotReelStop = ReleaseNextReel };
        BlinkBG.With = [new TouchListener { WhenClicked = PressMeanwhile }];
        IconButton about = new("icon_info") { TopLeft = (1196, 96), Clicked = ShowBenefit };
        Children =
        [
            new Anchor(Pivot.TopLeft) { Children = [prizes, place, about, cabinet, .. reels, coin, name, spin10, spin1] },
            wells, .. Enumerable.Range(0, 4).Select(NewWellButton),
            new Anchor(Pivot.TopLeft) { Children = [hint] },
            flying, BlinkBG,
        ];
    }

    /// <summary>Called when the player has chosen another machine.</summary>
    public Action? MachineChanged { get; init; }

    /// <summary>Whether no spins are running or awaited.</summary>
    public bool IsIdle => state == State.Idle;

    public bool MayLeave => IsIdle && stateTime >= LastPress;

    static SlotMachineModel Data => SlotMachineModel.Instant;

    static SlotMachineInfo Machine => Data.slotinfo!;

    public override void ShowView()
    {
        if (machines == null) place.Children = [machines = SlotModes.NewTabs()];
        machines.TopLeft = (344, 96);
        machines.Chosen = ChooseMachine;
        machines.Index = SlotModes.TabOf(Machine.slotType);
        wells.ClearRewardUnit();
        SetSlotInfo();
        base.ShowView();
        Rest();
    }

    /// <summary>If the menu closes while the reels turn, their prizes show in the balance at once.</summary>
    protected override void ResetData()
    {
        hint.Hide();
        if (!IsIdle) Stop();
    }

    void ChooseMachine(int mode)
    {
        if (SlotModes.Row(mode) is not { } row || row.slot_Type == Machine.slotType) return;
        Data.slotinfo = new(row);
        SetSlotInfo();
        hint.Hide();
        MachineChanged?.Invoke();
    }

    /// <summary>Shows the reels, prizes and prices of the current machine.</summary>
    void SetSlotInfo()
    {
        const int WithJackpot = 2;
        SlotLook look = SlotLook.Of(Machine.slotType);
        cabinet.Metal = look;
        foreach (SlotReel reel in reels) reel.SetSlotInfo(Machine);
        prizes.SetPrizeData(Machine);
        wells.InitData(Machine);
        coin.Picture = UIDefine.ServerMoneyTypeToMaterialName(Machine.Currency);
        name.Text = Texts.Get(look.Name);
        name.Colour = look.Shine;
        if (Machine.Index <= WithJackpot) NetworkSession.Instant.On_rq_jackpot_info(Machine.Index);
        ShowPrices();
    }

    void ShowPrices()
    {
        BS_SLOT_TABLE row = Machine.tableSlot;
        spin1.Usable = spin10.Usable = true;
        spin1.Held = spin10.Held = false;
        spin1.Show(Texts.Get(Say.SpinOnce), (coin.Picture, row.spin_Coin_Value));
        bool isFree = SlotUtils.IsFirstSpinsFree(Machine);
        (spin1.IsNext, spin10.IsNext) = (!isFree, isFree);
        if (isFree) spin10.Show($"{Texts.Get(Say.TenSpins)}: {Texts.Get(Say.Free)}");
        else spin10.Show(Texts.Get(Say.TenSpins), (coin.Picture, row.spin10_Coin_Value), ("gold_single", row.spin10_Need_Gold));
    }

    /// <summary>Makes the area over a well that explains, when pressed, what the well counts.</summary>
    SceneObject NewWellButton(int well) => new($"Well {well + 1}")
    {
        Position = new(-160.5f + 211f * well, 138f, 0f),
        Components = [new HitArea { Area = Rect.Centred(199f, 48f) }, new TouchListener { WhenClicked = () => Explain(well) }],
    };

    void Explain(int well)
    {
        wells.Combination.Hide();
        hint.ShowSelelct(Machine, well + 1);
    }

    void ShowBenefit()
    {
        wells.Combination.Hide();
        hint.ShowBenefit(Machine);
    }
}
