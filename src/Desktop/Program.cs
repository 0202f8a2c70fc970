using Felthaven.Core.Physics;
using Felthaven.Core.Rules;
using Felthaven.Core.Rules.Carom;
using Felthaven.Desktop;
using Felthaven.Engine.Driver;
using Felthaven.Engine.Frame;
using Felthaven.Engine.Input;
using Felthaven.Engine.Services;
using Felthaven.Engine.Services.Host;
using Felthaven.Engine.Services.Sound;
using Felthaven.Engine.Services.Storage;
using Felthaven.Engine.Services.Web;
using Felthaven.Engine.Window;
using Felthaven.Game.App.Settings;
using Felthaven.Game.App.Start;
using Felthaven.Game.App.Workbench;
using Felthaven.Game.Table;
using Felthaven.Game.Net.Session;
using Felthaven.Game.Places;
using Felthaven.Game.Shop.Store;
using Felthaven.Game.Ui.Look;
using Felthaven.Server;
using Felthaven.Server.Connections;

if (args is ["--help"])
{
    Console.WriteLine(StartOptions.Help);
    return 0;
}

if (StartOptions.Read(args, out string misunderstood) is not { } options) return Fail(misunderstood);

if (options.PlayShots != null)
{
    using StreamReader list = new(options.PlayShots);
    ShotList.Play(list, Console.Out);
    return 0;
}

if (options.JudgePool != null)
{
    using StreamReader list = new(options.JudgePool);
    JudgedShots.Judge(list, Console.Out);
    return 0;
}

if (options.JudgeCarom != null)
{
    using StreamReader list = new(options.JudgeCarom);
    JudgedCaromShots.Judge(list, Console.Out);
    return 0;
}

if (options.Serve is { } place) return Serving.Run(place.Address, place.Port, options);

if (options.Open == "list")
{
    foreach ((string name, string shows) in Places.All) Console.WriteLine($"{name,-20} {shows}");
    return 0;
}

const string FullScreen = "FullScreen", FullScreenPlace = "FullScreenPlace";
LoneConsole.Close();
using GameWindow? window = GameWindow.Open("Felthaven", options.Size, out string? problem);
if (window == null) return Fail(problem ?? "");
window.Renderer.Ground = Palette.Ink0;

bool hasOwnServer = options is { Open: { } opened, Server: null } && Places.HasServer(opened);
using UserFolders folders = hasOwnServer ? UserFolders.ForThisRun() : UserFolders.Open(options.Data);
GameStart.Prepare(folders, developing: args.Length > 0);
bool isUsualWindow = options is { Open: null, Size: null, Picture: null };
if (isUsualWindow)
{
    if (PrefsX.GetBool(FullScreen))
    {
        window.ScreenPlace = PrefsX.GetVector2(FullScreenPlace);
        window.FillScreen();
    }

    // Not at the end of the game: the system may end it at any time, such as when the player logs out.
    window.ScreenChanged = () =>
    {
        PrefsX.SetBool(FullScreen, window.FillsScreen);
        PrefsX.SetVector2(FullScreenPlace, window.ScreenPlace);
    };
}

window.Show();
Stage.Log.HearUnhandled();
int errors = 0;
Stage.Log.Heard += entry =>
{
    if (entry.Kind >= LogKind.Error) Interlocked.Increment(ref errors);
};
Stage.Links = LinkOpener.ForDesktop();
Stage.Capture = window.Capture;
Stage.Clipboard = new SystemClipboard();
if (options.HasTestStore) TestStoreHost.TakeOver();
Stage.UsesWorkerThreads = true;
using Speaker? speaker = Speaker.Open();
AppInstance.AskedLanguage = options.Language;
DevelopData.Instant.Videos = options.Videos;
using PlaceServer? ownServer = hasOwnServer ? new PlaceServer(folders.Data) : null;
if (ownServer != null) ServerAccess.Current = ownServer;
if (options.Server is { } server)
{
    PlayerSetting.Instant.UseServer(server.Host, server.Port, isEncrypted: true);
    ServerAccess.Current = new RemoteServer(
        static () => ServerKey.NameIn(ServerProgram.UsersFolder), ServerProgram.HasUsersAccounts, server.Key);
}
// A place that is opened directly never joins the server that the game's windows share.
else if (options.Open == null) ServerAccess.Current = new OwnServer();
GlobalGameData.Instant.givesHints = options.Open == null;
GlobalGameData.Instant.shotClipSave = options.KeepsClips;
Places.Cue = options.Cue;
if (options.Open == null) GameStart.OpenFirstScene();
else if (!Places.Open(options.Open)) return Fail($"There is no place \"{options.Open}\"; --open list names them.");
if (options.Overlay != null) Overlays.Show(options.Overlay);

// Under Windows the window has the icon of its program by itself.
if (!OperatingSystem.IsWindows()) window.ShowIcon(Stage.Sprites, "felthaven");
WindowLoop loop = new(window)
{
    Meter = options.Measure > 0 ? new FrameMeter(options.Measure, () => options.Open == null || Places.HasBegun) : null,
    DisplayRate = options.DisplayRate,
};
using Hand hand = new(loop);
try { Play(); }
catch (InvalidOperationException lost) { return Fail(lost.Message); }
loop.Run();
if (loop.Meter != null) Console.WriteLine(loop.Meter);
// The server ends first, because the end of the stage deletes the folder with its accounts.
ownServer?.Dispose();
Stage.End();
// The picture may look fine although the place has logged errors.
return options.Picture != null && errors > 0
    ? Fail($"{options.Open}: {errors} {(errors == 1 ? "error" : "errors")}; the log above says why.")
    : 0;

// Presses the keys and takes the pictures that the start options ask for.
void Play()
{
    if (options.Picture == null && options.Presses.Count == 0) return;
    // The options' times count from the arrival, because on a busy machine the way to a place may take long.
    while (options.Open != null && !Places.HasArrived && !Stage.QuitAsked) hand.Run();
    double start = Clock.Game;
    foreach ((string what, double after) in options.Presses)
    {
        if (options.Picture != null && after > options.After) break;
        WaitFor(start + after);
        if (what.StartsWith('=')) hand.Write(what[1..]);
        // A number is the text on a button, although it can be read as a key, too.
        else if (Enum.TryParse(what, out Key key) && $"{key}" == what) hand.Hit(key);
        else hand.Press(what);
    }

    if (options.Picture == null) return;
    WaitFor(start + options.After);
    if (!Stage.QuitAsked && options.Burst > 0) hand.TakePictures(options.Picture, options.Burst);
    else if (!Stage.QuitAsked) hand.TakePicture(options.Picture);
    Stage.Quit();
}

void WaitFor(double time)
{
    while (Clock.Game < time && !Stage.QuitAsked) hand.Run();
}

static int Fail(string sentence)
{
    LoneConsole.Tell(sentence);
    return 1;
}
