namespace Felthaven.Game.Tests.Ui.Menus;

/// <summary>A lobby in which only what a test brings along can be opened.</summary>
public abstract class LobbyTest : GameTest
{
    protected List<string> Heard { get; } = [];

    /// <summary>Most tests bring what they need.</summary>
    protected virtual bool HasTheGamesMenus => false;

    /// <summary>Seconds since the lobby has opened, in whole frames.</summary>
    protected void OpenLobby(params SceneObject[] menus)
    {
        GameStart.SetUp();
        if (!HasTheGamesMenus) ResourceManager.Instant.MakeOnly([]);
        ReferenceManager.OpenMainLobbyMenu += () => Heard.Add("home");
        Stage.Scenes.Add(nameof(KWSceneManager.SceneType.LobbyScene2), () => LobbyScene.Build(new SceneObject("Home") { Children = menus }));
        KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.LobbyScene2);
        Run(0.04);
        Assert.True(UIControllerManager.Instant!.isReady);
    }
}
