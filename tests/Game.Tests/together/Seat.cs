using System.Reflection;
using Felthaven.Core.Rules.Stages;
using Felthaven.Engine.Services.Resources;
using Felthaven.Engine.Services.Storage;
using Felthaven.Game.Missions.Stages;
using Felthaven.Game.Rewards.Levels;
using Felthaven.Game.Table.Cue;

namespace Felthaven.Game.Tests.Together;

/// <summary>
/// A player's place at the computer: the game from its first scene on, and a hand that plays it. Each client's copy of the code has its own
/// seat.
/// </summary>
public sealed class Seat : GameTest
{
    static Seat? instant;

    readonly Func<Action<byte[]>, Action<byte[]>?> join;
    readonly Func<string, byte[]?> fetch;
    readonly Action<string>? command;
    readonly int seed;
    readonly FrameTime time = new();
    Hand? hand;
    bool isInHurry = true;

    /// <param name="join">Connects to the server.</param>
    /// <param name="fetch">Returns a page of the server's website, or null.</param>
    /// <param name="command">Gives the server a command; only places need it.</param>
    /// <param name="seed">Seed for the player's random numbers, so that each run is the same.</param>
    public Seat(Func<Action<byte[]>, Action<byte[]>?> join, Func<string, byte[]?> fetch, Action<string>? command, int seed)
    {
        (this.join, this.fetch, this.command, this.seed) = (join, fetch, command, seed);
        instant = this;
        Open(GameStart.OpenFirstScene);
    }

    public static Hand Hand => instant!.hand!;

    /// <summary>The player closes the game and opens it again.</summary>
    public static void StartAgain()
    {
        instant!.Restart();
        instant.Open(GameStart.OpenFirstScene);
    }

    /// <summary>Opens what <c>./run -- --open NAME</c> shows, always on the same morning.</summary>
    public static new void OpenPlace(string name)
    {
        instant!.isInHurry = false;
        instant.time.Begin = new(2030, 3, 4, 9, 0, 0, TimeSpan.Zero);
        instant.Restart();
        instant.Open(() =>
        {
            if (!Felthaven.Game.Places.Places.HasServer(name)) ServerAccess.Current = null;
            Stage.Resources.Drawn = Stage.Sprites.Picture;
            GameTest.OpenPlace(name);
        });
    }

    /// <summary>Clears the log of errors that the test has provoked.</summary>
    public static void ForgetErrors() => instant!.Errors.Clear();

    public static string ErrorsSoFar() => string.Join('\n', instant!.Errors);

    /// <summary>
    /// From now on only the test presses buttons. Until then the seat itself goes on from the title to the lobby, and closes notices of new
    /// levels.
    /// </summary>
    public static void TakeTime() => instant!.isInHurry = false;

    public static void RunFrame(double seconds)
    {
        if (instant!.isInHurry && Scene() == "TitleScene") GoOn();
        else if (instant.isInHurry) UIControllerManager.Find<LevelUpPopupController>()?.HideView();
        instant.time.Running += TimeSpan.FromSeconds(seconds);
        Hand.Run(seconds);
        if (Reader.IsReading) Reader.Look();
    }

    public static string Scene() => Stage.Scenes.Current;

    /// <param name="key">The key of a text that may be anywhere on the screen.</param>
    public static bool Reads(string key) => ReadsWords(Texts.Get(key));

    /// <summary>Searches the words of all labels together, since a box breaks its text into lines.</summary>
    public static bool ReadsWords(string words) =>
        string.Join(
            ' ', Stage.FindAll<Label>().Where(static label => label.ActiveAndEnabled).Select(static label => label.Writing.PlainText))
            .Contains(words, StringComparison.Ordinal);

    /// <param name="key">The key of the text on the button.</param>
    public static void Press(string key) => Hand.Press(Texts.Get(key));

    /// <summary>Whether the player is signed in, and nothing on the screen blocks them.</summary>
    public static bool IsPlaying() => NetworkSession.isConnected && NetworkSession.Instant.IsLogin && !PopupManager.Instant.InputBlocked;

    public static bool HasClosed() => Stage.QuitAsked;

    public static long Account() => NetData.Instant.GetMySerialID();

    /// <summary>Minimises the window.</summary>
    public static void GoAway() => Stage.Pause(true);

    /// <param name="minutes">How long the player was away.</param>
    public static void ComeBack(double minutes)
    {
        instant!.time.Later = TimeSpan.FromMinutes(minutes);
        Stage.Pause(false);
        instant.time.Later = default;
    }

    /// <summary>Moves the clock of the player's machine on, as if it had slept.</summary>
    public static void SetClockOn(double hours) => instant!.time.Later += TimeSpan.FromHours(hours);

    /// <summary>Opens a practice table.</summary>
    public static void Practise()
    {
        GlobalGameData.Instant.matchType = MatchType.Exercise;
        KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.GameScene);
    }

    /// <summary>Loads the game's tables before the login, as the data patch does.</summary>
    public static void LoadTables()
    {
        Document.Instant.Table.LoadBuiltIn(UserFolders.Shipped);
        TableUtil.SortData();
    }

    /// <summary>Names of the functions that open the lobby's menus.</summary>
    public static string[] Menus() =>
    [
        .. from method in typeof(ReferenceManager).GetMethods(BindingFlags.Public | BindingFlags.Static)
           where method.Name.StartsWith("Show", StringComparison.Ordinal)
               && method.GetParameters().Length == 0 && method.Name != nameof(ReferenceManager.ShowMainLobbyMenu)
           where ReferenceManager.IsHeard(method.CreateDelegate<Action>())
           select method.Name,
    ];

    public static void OpenMenu(string name) => typeof(ReferenceManager).GetMethod(name, [])!.Invoke(null, null);

    /// <summary>All that a player may press on the screen, apart from what ends the game or the account.</summary>
    public static IEnumerable<HitArea> Buttons() => Stage.FindAll<HitArea>().Where(static area =>
        area.ActiveAndEnabled && area.Object.Get<Button>() is { Usable: true }
        && area.Name is not ("Leave the game" or "Delete" or "icon_leave" or "icon_trash"));

    /// <summary>Presses the back key. At a table, where that only opens a menu, it returns to the lobby directly.</summary>
    public static void GoBack()
    {
        if (Scene() == "GameScene") KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.LobbyScene2);
        else Hand.Hit(Key.Escape);
    }

    /// <summary>Whether no menu is open, so that the home screen takes presses.</summary>
    public static bool IsHome() =>
        Scene() == "LobbyScene2" && Hand.Find("Play") != null && BackButtonManager.Instant.GlobalPopups.Count == 0
        && !Stage.FindAll<ClosableController>().Any(static menu => menu.ActiveAndEnabled);

    public static void OpenRooms() => ReferenceManager.ShowRoomSelectionMenu(RoomSelectionType.Room8Ball, EnterType.MainLobby);

    public static void OpenCaromRooms() => ReferenceManager.ShowRoomSelectionMenu(RoomSelectionType.Room3Cushion, EnterType.MainLobby);

    /// <summary>Whether the rooms for pool or carom are listed.</summary>
    public static bool SeesRooms() => Hand.Find("Room 1101") != null || Hand.Find("Room 2102") != null;

    /// <summary>Looks for an opponent in a room, whatever the list shows.</summary>
    public static void EnterRoom(int room) => RoomEntry.Enter(TableUtil.Find<BS_GAMETABLE>(room)!);

    /// <summary>Whether a match waits for a shot, of either player.</summary>
    public static bool IsAiming() =>
        Scene() == "GameScene" && MatchHelper.GetMatchState() == MatchState.ShotWait && NetData.Instant.matchRejoin == null;

    public static bool HasTurn() => MatchHelper.isMyTurn();

    /// <summary>Whether this player's power bar can be pulled.</summary>
    public static bool CanStrike() => IsAiming() && CuePowerUI.Instant is { State: CuePowerUI.CuePowerState.Idle };

    public static void PullTheBar() => PullTheBar(-170f);

    /// <param name="to">Where the bar is released; at rest it is at 178.</param>
    public static void PullTheBar(float to)
    {
        SceneObject bar = CuePowerUI.Instant!.Object.Find("PowerCueInput")!;
        Hand.Drag(Hand.OnScreen(bar, new Vector2(0f, 150f)), Hand.OnScreen(bar, new Vector2(0f, to)));
    }

    /// <summary>Plays the solution that the stage's file has for the current wave.</summary>
    public static void SolveWave()
    {
        StageStroke answer = MissionStageMatch.Instant!.StageData!.CurrentWave!.Answer!.Value;
        Strike(answer.Angle, answer.Power, answer.SpinX, answer.SpinY, answer.Speed);
    }

    /// <summary>A weak shot away from all balls.</summary>
    public static void Miss() => Strike(180, 0.05, 0, 0, 7.15);

    /// <summary>The winner of the match that has just ended; 0 before that.</summary>
    public static long Winner() => Matching1v1Model.Instant.ResultDue ? GlobalGameData.Instant.winSerialID : 0;

    static void GoOn()
    {
        const string PlayAsGuest = Say.PlayAsGuest, PlayOn = Say.PlayOn, Collect = Say.Collect;
        foreach (string key in new[] { PlayAsGuest, PlayOn, Collect })
        {
            if (Hand.Find(Texts.Get(key)) is { Object: var button } && button.Get<Button>() is not { Usable: false }) Press(key);
        }
    }

    public static void Strike(double angle, double power, double spinX, double spinY, double speed)
    {
        GameManager table = GameManager.Instant!;
        table.CueAngle(angle);
        table.SetSpinStrength(spinX, spinY);
        CueStrike.Play(table, power, speed);
    }

    void Open(Action first)
    {
        Reader.Stop();
        Clock.Source = time;
        Stage.Random = new(seed);
        Stage.Resources = new ResourceFolder(UserFolders.Shipped, Stage.Log);
        hand = new Hand { FramesInPicture = 10 };
        ServerAccess.Current = new DirectAccess(join, fetch, command);
        // At the usual port, pictures would come from whatever game runs on this machine, and look like growth where a test measures
        // memory.
        PlayerSetting.Instant.FollowServer(0);
        first();
    }

    /// <summary>Advances with the frames, so that a busy machine plays the same game as an idle one.</summary>
    sealed class FrameTime : ITimeSource
    {
        public TimeSpan Running { get; set; }

        public TimeSpan Later { get; set; }

        /// <summary>Date and time at which the game was started; null for those of the machine.</summary>
        public DateTimeOffset? Begin { get; set; }

        public DateTimeOffset Wall => (Begin + Running ?? DateTimeOffset.Now) + Later;
    }
}
