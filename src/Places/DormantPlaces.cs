/*
 * Opens menus that have no way in from the game, above the lobby and without a server. Each place
 * preloads or replaces what its menu needs, then fills the models and shows the menu in the action
 * given to LobbyPlaces.Open. Presses are answered here as well: TakeOn changes the chests, and
 * SmallGames writes to the log.
 */
using static Felthaven.Game.Dormant.ChestExRewardPopupModel;

namespace Felthaven.Game.Places;

/// <summary>Menus that nothing in the game leads to yet, with made-up data.</summary>
static class DormantPlaces
{
    [Place("chest-slots", "chests that take time to open")]
    public static SceneObject Chests() => OpenChests(ReferenceManager.ShowChestRewardPopup);

    /// <summary>
    /// The empty action leaves the home screen open, where OpenChests has already put the box.
    /// </summary>
    [Place("chest-slots-home", "the home screen with a button for chests that take time to open")]
    public static SceneObject ChestsAtHome() => OpenChests(static () => { });

    [Place("options-all", "all options of phones and desktops on one screen")]
    public static SceneObject Options()
    {
        ResourceManager.Instant.AddPreloadData($"{MenuList.Places}FullScreenMenu/OptionsMenu");
        // The made-up phone and network are in place before the lobby opens, so that the options
        // find them.
        Stage.Host = new MadeUpPhone();
        FacebookPlatform.Instant.Network = new MadeUpNetwork();
        return LobbyPlaces.Open(static () =>
        {
            // Switches on the toggles 0 to 2 before the view shows them.
            for (int i = 0; i < 3; i++) OptionsMenuModel.Instant.SetToggle(i, true);
            UIControllerManager.Find<OptionsMenuAniController>()!.ShowView();
        });
    }

    [Place("half-scroll", "buttons that raise a sheet half-way up the screen: practice and small games")]
    public static SceneObject HalfScroll() => LobbyPlaces.Open(static () =>
    {
        MainLobbyController home = UIControllerManager.Find<MainLobbyController>()!;
        // Switches the usual bottom bar off, because the sheet's buttons take its place.
        home.Object.GetInChildren<BottomLobbyController>()!.On = false;
        // SmallGames hears the events for the roulette and hi-lo, which would otherwise have no
        // handler here.
        home.Children = [new SmallGames(), new HalfScrollUpMenu()];
    });

    /// <summary>Stands in for a server: a locked chest takes twenty seconds to open, and any other is removed.</summary>
    static void TakeOn(ChestExData chest)
    {
        List<ChestExData> chests = ChestExRewardPopupModel.Instant.exDatas;
        // The changed chest is a copy, so it must replace the old one in the list. The chest has
        // to be in there: IndexOf gives -1 otherwise, and the assignment throws. A chest closed at
        // 12:00:00 can be opened at 12:00:20.
        if (chest.last == ChestExState.Close)
            chests[chests.IndexOf(chest)] = chest with { last = ChestExState.UnlockTime, openTime = Clock.Wall.DateTime.AddSeconds(20) };
        else chests.Remove(chest);
    }

    /// <summary>
    /// The preload comes before the lobby, and the chests and their handler before the box that
    /// shows them; the caller's action runs last, when all of it is ready.
    /// </summary>
    static SceneObject OpenChests(Action then)
    {
        ResourceManager.Instant.AddPreloadData($"{MenuList.Places}PopupMenu/ChestRewardPopup");
        return LobbyPlaces.Open(() =>
        {
            DateTime now = Clock.Wall.DateTime;
            // One chest for each state: ready, opening for another 2 hours 15 minutes, and closed.
            ChestExRewardPopupModel.Instant.exDatas.AddRange(
            [
                new(1, ChestExState.OpenReady, now),
                new(2, ChestExState.UnlockTime, now.AddMinutes(135)),
                new(3, ChestExState.Close, now),
            ]);
            ChestExRewardPopupModel.Instant.TakeOn = TakeOn;
            UIControllerManager.Find<MainLobbyController>()!.Children = [new ChestSlotsBox { At = new(-200f, 308f) }];
            then();
        });
    }
}

/// <summary>Stands in for the small games, which don't exist: the console names the one that would open.</summary>
sealed partial class SmallGames : Component
{
    protected override void OnCreated() => Listen();

    /// <summary>
    /// Ends what OnCreated began, so that no event reaches a component that is gone.
    /// </summary>
    protected override void OnDestroyed() => StopListening();

    [Hears(nameof(ReferenceManager.OpenRouletteMinigame))] void Roulette() => Stage.Log.Message("The roulette would open now.");

    [Hears(nameof(ReferenceManager.OpenHiloMinigame))] void HiLo() => Stage.Log.Message("Hi-lo would open now.");
}
