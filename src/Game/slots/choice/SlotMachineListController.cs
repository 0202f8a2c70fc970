namespace Felthaven.Game.Slots.Choice;

/// <summary>The machines that the player can choose from, below a banner with the current events.</summary>
sealed partial class SlotMachineListController : Controller
{
    /// <summary>How long the chosen card is marked before its machine opens.</summary>
    const float delayTime = 1f;

    const float WithoutBanner = 76f;

    /// <summary>One card for rose gold, silver and bronze, whose coins are won in matches, and one for diamond.</summary>
    static readonly (int[] Rows, int Width, int Height, int Left)[] tableIndex = [([3, 4, 5], 576, 348, 32), ([1], 624, 400, 624)];

    readonly EventBanner banner = new() { At = new(640f, -184f) };
    readonly SceneObject row = new("Machines"), below = new("Below the banner");
    readonly SlotCoinGuide guide = new() { TopLeft = (32, 286) };

    SlotMachineCard[] cards = [];
    SlotMachineCard? tableSelect;

    public SlotMachineListController()
    {
        On = false;
        below.Children = [row, guide];
        Children = [new Anchor(Pivot.TopLeft) { Children = [banner, below] }];
    }

    public required Action<BS_SLOT_TABLE> Chosen { get; init; }

    protected override void InitData()
    {
        if (cards.Length == 0) CreateSlotMachine();
        CountCoins();
        ShowEvents();
        if (cards.Length > 0) guide.SetGuide(cards[0].Info);
    }

    [Hears(nameof(ReferenceManager.UserUpdateData))]
    void CountCoins()
    {
        foreach (SlotMachineCard card in cards) card.Refresh();
    }

    /// <summary>Called when an event may have begun or ended. Of the two messages about events, this one comes last.</summary>
    [Hears]
    void OnEvents(rs_redirect_event message)
    {
        if (IsActive) ShowEvents();
    }

    void ShowEvents()
    {
        banner.Show();
        below.Position = new(0f, banner.On ? 0f : WithoutBanner, 0f);
    }

    /// <summary>If the player leaves before the chosen machine opens, it stays closed.</summary>
    protected override void ResetData()
    {
        CancelCall(SetSlotMachine);
        tableSelect?.IsChosen = false;
        tableSelect = null;
        guide.ForceEnd();
    }

    void CreateSlotMachine()
    {
        const int Foot = 688;
        cards =
        [
            .. from place in tableIndex
               let machines = place.Rows.Select(TableUtil.Find<BS_SLOT_TABLE>).OfType<BS_SLOT_TABLE>()
                   .Select(static row => new SlotMachineInfo(row)).ToArray()
               where machines.Length > 0
               select new SlotMachineCard(machines, place.Width, place.Height) { TopLeft = (place.Left, Foot - place.Height) },
        ];
        foreach (SlotMachineCard card in cards) card.Play = () => OnclikButton(card);
        row.Children = [.. cards];
    }

    void OnclikButton(SlotMachineCard card)
    {
        if (tableSelect != null) return;
        if (!card.isActive)
        {
            SlotMachineModel.Instant.slotinfo = card.Info;
            ReferenceManager.ShowSlotCoinHintPopup();
            return;
        }

        JukeBox.Instant.Play("POOL_SLOT_CLICK", false);
        guide.ForceEnd();
        tableSelect = card;
        card.IsChosen = true;
        CallLater(SetSlotMachine, delayTime);
    }

    void SetSlotMachine() => Chosen(tableSelect!.Playable.tableSlot);
}
