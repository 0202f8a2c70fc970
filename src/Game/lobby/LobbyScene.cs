/*
 * Builds the lobby's objects and runs what begins and ends with the scene. Build puts the
 * background, the home screen, the menus and the notices under one interface root, with a
 * LobbyScene component beside it. That component listens to the server from OnStart on, and
 * OnDestroyed stops the listening and the music.
 */
using Felthaven.Game.Friends.Notices;

namespace Felthaven.Game.Lobby;

/// <summary>The scene in which players choose what to do next: a background, the home screen and all menus.</summary>
public sealed partial class LobbyScene : Component
{
    /// <summary>Null outside the lobby.</summary>
    public static LobbyScene? Instant { get; private set; }

    /// <summary>
    /// IntroUI comes here by changing to LobbyScene2 once the first cue has been taken.
    /// </summary>
    [Scene(nameof(KWSceneManager.SceneType.LobbyScene2))]
    public static SceneObject Build() => Build(new MainLobbyController());

    /// <param name="home">Shown while no menu is open.</param>
    public static SceneObject Build(SceneObject home)
    {
        UIControllerManager menus = new() { Name = "Menus" };
        // Set in a second step, because an initialiser can't use the variable it is still filling.
        menus.Children = [menus.objComponentMenu, menus.Top, menus.objFullScreenMenu, menus.objPopupMenu];
        InterfaceRoot root = InterfaceRoot.WithCamera("UI Root Lobby");
        root.Children =
        [
            new Panel { Name = "MainBG", Children = [new Slab(Planes.Ground, Screen.UnitsWide, Screen.UnitsHigh)] },
            home,
            menus,
            new FriendPopupMenu(),
            new RemovalNews(),
        ];
        return new SceneObject { Children = [root, new LobbyScene { Name = "LobbyScene" }] };
    }

    protected override void OnCreated() => Instant = this;

    protected override void OnStart()
    {
        Listen();
        PopupManager.Instant.HideLoadingScreen();
        NetworkSession.Instant.On_rq_log_game_step(4);
        JukeBox.Instant.PlayBgm("BGM_01", true);
    }

    protected override void OnDestroyed()
    {
        StopListening();
        if (JukeBox.Verify) JukeBox.Instant.StopBgm();
        // Leaves the reference alone if another lobby has already taken it.
        if (Instant == this) Instant = null;
        if (BackButtonManager.Verify) BackButtonManager.Instant.ChangeScene();
    }
}
