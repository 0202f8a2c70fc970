using static Felthaven.Game.App.Start.KWSceneManager;

namespace Felthaven.Game.Lobby;

/// <summary>
/// Brings the tables and texts of the game up to date, while the server checks the game's version. If they can't be loaded, the player
/// reads why and may try again.
/// </summary>
public sealed class SplashUI : Component
{
    const int Attempts = 3;
    const float Asked = 1f / 3f, Fetched = 2f / 3f, Done = 1f;

    readonly SceneObject progress;
    readonly ProgressRail rail = new(560, ball: "UI_BALL_05", ballSide: 34) { TopLeft = (64, 606) };
    string? error;

    public SplashUI() => Children =
    [
        progress = new SceneObject("Progress")
        {
            Children =
            [
                rail,
                new Label("", TextStyles.Money with { Weight = Weight.SemiBold })
                {
                    Key = Say.Loading,
                    Pivot = Pivot.Left,
                    At = new(64, -652),
                },
            ],
        },
    ];

    [Scene(nameof(SceneType.SplashScene))]
    public static SceneObject Build() => new("Splash")
    {
        Children = [Harbour.Build(new Harbour(isAwake: false), new MakersSign(), new SplashUI())],
    };

    protected override void OnStart() => Run(OpenTitle());

    IEnumerator<Wait> OpenTitle()
    {
        progress.On = true;
        string server = "";
        for (int attempt = 0; attempt < Attempts; attempt++)
        {
            // Without a connection, or while the server is still starting, an attempt would fail.
            yield return Wait.Until(static () => NetworkSession.isConnected);
            server = PlayerSetting.Instant.ServerName;
            yield return Wait.For(Run(BringData()));
            if (error == null) break;
            LogFile.Write($"Patch Restart({Attempts - attempt - 1})");
        }

        yield return Wait.Until(static () => NetData.Instant.versionState == 1);
        // The player may have gone on to another server meanwhile, which has its own texts and tables.
        if (server != PlayerSetting.Instant.ServerName)
        {
            Run(OpenTitle());
        }
        else if (error == null)
        {
            NetData.Instant.DataServer = server;
            KWSceneManager.Instant.ChangeScene(SceneType.TitleScene);
        }
        else
        {
            ShowError();
        }
    }

    IEnumerator<Wait> BringData()
    {
        const string NoData = Say.TheGameDataCouldNotBeLoaded, NoRoom = Say.TheGameDataCould;
        error = NoData;
        rail.Value = 0f;
        Task<PatchInfo?> asked = PatchService.Ask();
        yield return Wait.For(asked);
        if (asked.Result is not { } current) yield break;
        if (current.IsForeign)
        {
            error = Say.GameAndServerDontMatch;
            yield break;
        }

        rail.Value = Asked;
        Task<List<TextAsset>> brought = PatchService.Bring(current);
        yield return Wait.For(brought);
        if (brought.Exception?.InnerException is { } problem)
        {
            LogFile.Write($"PatchData Download Error!! {problem.Message}");
            if (problem is IOException or UnauthorizedAccessException) error = NoRoom;
            yield break;
        }

        rail.Value = Fetched;
        yield return Wait.Frame;
        Load(brought.Result);
        NetData.Instant.localCrcPatchValue = current.Checksum;
        rail.Value = Done;
        error = null;
    }

    static void Load(List<TextAsset> files)
    {
        // Otherwise a player who comes from another server would keep its lists of rooms, and parameters that this one doesn't send.
        PAM.Reset();
        GlobalInstance.PrepareData();
        // Comes before the texts, since the parameters say whether the player may choose a language.
        if (Take("BPConfig") is { } parameters) PAM.ParseConfig(parameters);
        GlobalGameData.Instant.PatchLanguages = [.. TextBook.Languages.Select(Take).OfType<TextAsset>()];
        AppInstance.LoadLanguage(AppInstance.Language);
        GlobalGameData.Instant.documentPatchDataList = files;
        Document.Instant.Table.Reload(files);
        // Has to be done before the login, whose answers need the tables and the shop's products.
        TableUtil.SortData();
        ShopProducts.Instant.Initialize();
        // The player has gone on to another server, and the menus still have the texts of the last one.
        if (NetData.Instant.localCrcPatchValue != 0) ResourceManager.Instant.MakeAnew();

        TextAsset? Take(string name)
        {
            int place = files.FindIndex(file => file.Name == name);
            if (place < 0) return null;
            TextAsset file = files[place];
            files.RemoveAt(place);
            return file;
        }
    }

    void ShowError()
    {
        progress.On = false;
        PopupManager.Instant.AddMsgBoxOkCancel(
            () => Run(OpenTitle()), Stage.Quit, Texts.Get(error!), Texts.Get(Say.TryAgain),
            Texts.Get(Say.Leave), playEndAnimation: false);
    }
}
