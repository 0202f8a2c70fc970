/*
 * Builds places around the slot machines. Open arrives with coins, marks the tutorial as done,
 * feeds the client a made-up list of events, shows the menu of machines and then runs an optional
 * further step. Stand is that step for a single machine, and Win goes on to start a spin.
 * ChooseWithoutCoins and Coins need no server and go through LobbyPlaces instead.
 */
using Felthaven.Game.Slots.Machine;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Places;

/// <summary>Slot machines, mostly with enough coins to play.</summary>
static class SlotPlaces
{
    static readonly string[] purse =
    [
        "money all rosegold 26", "money all silver 12", "money all bronze 30",
        "money all gold 125400", "money all diamond 610", "money all crystal 35",
    ];

    [Place("slots-choose", "choosing a slot machine", HasServer = true)]
    public static SceneObject Choose() => Open();

    [Place("slots-poor", "choosing a slot machine without any coins for them")]
    public static SceneObject ChooseWithoutCoins() => LobbyPlaces.Open(ReferenceManager.ShowSlotMachineMenu);

    [Place("slots", "a slot machine between two spins", HasServer = true)]
    public static SceneObject Machine() => Open(Stand);

    /// <summary>
    /// The commands given here replace the purse rather than add to it, so the purse is spread in
    /// front of the extra one.
    /// </summary>
    [Place("slots-free", "a slot machine whose first ten spins are free", HasServer = true)]
    public static SceneObject FreeSpins() => Open(Stand, [.. purse, "seen all 4 off"]);

    [Place("slots-win", "a slot machine that spins to a mega win", HasServer = true)]
    public static SceneObject Win() => Open(static () =>
    {
        // The outcome must be set on the server before the button is clicked, or the spin would be
        // an ordinary one.
        ServerAccess.Current!.RunCommand("nextspin all mega");
        Stand();
        // Single throws unless exactly one machine is on the stage, so Stand has to open it first.
        Stage.FindAll<SlotMachineController>().Single().ClickSlotButton();
    });

    [Place("slots-coins", "the ways to get coins for slot machines")]
    public static SceneObject Coins() => LobbyPlaces.Open(ReferenceManager.ShowSlotCoinHintPopup);

    static SceneObject Open(Action? then = null, string[]? commands = null) => Arrival.Begin(new Arrival
    {
        Nickname = "Mika",
        Commands = commands ?? purse,
        Then = () =>
        {
            // Otherwise the first visit would begin with the machines' tutorial.
            PrefsX.SetBool("SlotTutorialClear", true);
            // The arrays run in parallel, one entry per event: the first has a number as its title
            // and a picture's address as its message, the second has plain text for both. A new
            // event needs an entry in each array.
            NetworkSession.Instant.NetworkEvent.Call_rs_login_event_data(new rs_login_event_data
            {
                types = [1, 1],
                titles = ["70500021", "Three rails week"],
                msgs =
                [
                    $"http://{PlayerSetting.Instant.GetServerIp()}:{PlayerSetting.Instant.GetServerPort()}/pictures/event_race.jpg",
                    "Every room with rails pays twice",
                ],
                param1 = [0, 0],
                param2 = [0, 0],
                beginDate = [0, 0],
                endDate = [0, 0],
                remainTime = [86_400, 86_400],
            });
            // Comes before the further step, because Stand looks for this menu's controller and
            // uses it without a check.
            ReferenceManager.ShowSlotMachineMenu();
            then?.Invoke();
        },
    });

    static void Stand() => UIControllerManager.Find<SlotMachineMenuController>()!.OpenMachine(SlotUtils.FindSlotTable(SLOT_TYPE.ROSEGOLD)!);
}
