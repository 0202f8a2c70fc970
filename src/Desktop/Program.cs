using Felthaven.Core.Physics;
using Felthaven.Desktop;
using Felthaven.Engine.Frame;
using Felthaven.Engine.Input;
using Felthaven.Engine.Services.Sound;
using Felthaven.Engine.Services.Storage;
using Felthaven.Engine.Services.Web;
using Felthaven.Engine.Window;
using Felthaven.Game.App;
using Felthaven.Game.Places;

if (StartOptions.Read(args, out string misunderstood) is not { } options) return Fail(misunderstood);

if (options.PlayShots != null)
{
    using StreamReader list = new(options.PlayShots);
    ShotList.Play(list, Console.Out);
    return 0;
}

if (options.Open == "list")
{
    foreach ((string name, string shows) in Places.All) Console.WriteLine($"{name,-20} {shows}");
    return 0;
}

using GameWindow? window = GameWindow.Open("Felthaven", options.Size.Width, options.Size.Height, out string? problem);
if (window == null) return Fail(problem ?? "");

using UserFolders folders = UserFolders.Open();
GameStart.Prepare(folders, developing: args.Length > 0);
Stage.Log.HearUnhandled();
Stage.Links = LinkOpener.ForDesktop();
Stage.WorksAside = true;
using Speaker? speaker = Speaker.Open();
if (options.Open == null) GameStart.OpenFirstScene();
else if (!Places.Open(options.Open)) return Fail($"There is no place \"{options.Open}\"; --open list names them.");

WindowLoop loop = new(window) { Meter = options.Measure > 0 ? new FrameMeter(options.Measure) : null };
foreach ((Key key, double after) in options.Presses) PressLater(key, after);
if (options.Picture != null) loop.Painted += TakePicture;
loop.Run();
if (loop.Meter != null) Console.WriteLine(loop.Meter);
Stage.End();
return 0;

void TakePicture()
{
    if (Clock.Game < options.After || Stage.QuitAsked) return;
    window.Capture().SavePng(options.Picture!);
    Stage.Quit();
}

// The loop lets go of it, since nobody holds the key down.
static void PressLater(Key key, double after)
{
    Stage.ReadInput += Press;

    void Press()
    {
        if (Clock.Game < after) return;
        Stage.ReadInput -= Press;
        Keys.Report(key, true);
    }
}

static int Fail(string sentence)
{
    Console.Error.WriteLine(sentence);
    return 1;
}
