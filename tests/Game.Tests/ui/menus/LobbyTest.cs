namespace Felthaven.Game.Tests.Ui.Menus;

/// <summary>A lobby with only those menus that the test brings along.</summary>
public abstract class LobbyTest : GameTest
{
    protected List<string> Heard { get; } = [];

    /// <summary>Whether the lobby also has all menus of the game.</summary>
    protected virtual bool HasTheGamesMenus => false;

    /// <summary>Opens a lobby that has these menus.</summary>
    protected void OpenLobby(params SceneObject[] menus)
    {
        GameStart.SetUp();
        if (!HasTheGamesMenus) ResourceManager.Instant.MakeOnly([]);
        ReferenceManager.OpenMainLobbyMenu += () => Heard.Add("home");
        Stage.Scenes.Add(nameof(KWSceneManager.SceneType.LobbyScene2), () =>
            LobbyScene.Build(new SceneObject("Home") { Children = menus }));
        KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.LobbyScene2);
        Run(0.04);
        Assert.True(UIControllerManager.Instant!.isReady);
    }
}
