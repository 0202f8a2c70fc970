namespace Felthaven.Game.Places.Menus;

/// <summary>A lobby of plain panels, to try how menus open, close and come back, also after a match.</summary>
static class MenusPlace
{
    [Place("menus", "a lobby of plain panels: menus, pop-ups and a list of 1,000 rows from a slow server")]
    public static SceneObject Build()
    {
        // The game's own menus handle the same events, so they are left out, except for the question whether to leave.
        ResourceManager.Instant.MakeOnly(MenuList.Paths.Where(static path =>
            path.StartsWith(MenuList.Places, StringComparison.Ordinal) || path.EndsWith("/ExitPopup", StringComparison.Ordinal)));

        Stage.Scenes.Add(nameof(KWSceneManager.SceneType.LobbyScene2), BuildLobby);
        KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.LobbyScene2);
        return new SceneObject { Children = [Harbour.Build(new Harbour(isAwake: true))] };
    }

    static SceneObject BuildLobby()
    {
        SceneObject scene = LobbyScene.Build(new PlainHome());
        scene.Children = [new LateServer { Name = "Server" }];
        return scene;
    }

    /// <summary>Answers requests for a ranking of a thousand players, after a short delay.</summary>
    sealed class LateServer : Component
    {
        const int Players = 1000, Page = 50;
        const float Late = 0.2f;

        static readonly string[] names = ["Zola", "Mika", "Otto", "Ines", "Rosa", "Emil", "Tariq", "Lena", "Bruno", "Yuna"];

        int start = -1;

        protected override void OnFrame()
        {
            if (PlainRankingModel.Instant.Awaited is not { } asked || asked == start) return;
            start = asked;
            CallLater(Answer, Late);
        }

        void Answer() => NetworkSession.Instant.NetworkEvent.Call_rs_rb_ranklist(new rs_rb_ranklist
        {
            totalRanker = Players,
            start = start,
            nickname = [.. Enumerable.Range(start, Page).Select(static place => names[place * 7 % names.Length])],
            battleScore = [.. Enumerable.Range(start, Page).Select(static place => 9_000_000L / (place + 900))],
        });
    }
}
