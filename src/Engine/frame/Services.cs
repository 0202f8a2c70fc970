using Felthaven.Engine.Drawing;
using Felthaven.Engine.Input;
using Felthaven.Engine.Services;
using Felthaven.Engine.Services.Host;
using Felthaven.Engine.Services.Resources;
using Felthaven.Engine.Services.Sound;
using Felthaven.Engine.Services.Storage;
using Felthaven.Engine.Services.Web;

namespace Felthaven.Engine.Frame;

/// <summary>
/// The services of this run. Each stage begins with fresh ones that leave no files behind and open nothing on the desktop; the program puts
/// the real ones in their place.
/// </summary>
public static partial class Stage
{
    static Stage()
    {
        ReadInput += static () => Host.Deliver();
        FrameEnded += EndFrameOfServices;
    }

    public static GameLog Log { get; set; } = new();

    /// <summary>Folders for files that aren't resources. Until the program sets its own, they are deleted after the run.</summary>
    public static UserFolders Folders { get; set; } = UserFolders.ForThisRun();

    public static ValueStore Preferences { get; set; } = new(null, Log);

    /// <summary>For what only this user may read.</summary>
    public static ValueStore Secrets { get; set; } = new(null, Log, ownerOnly: true);

    public static ResourceFolder Resources { get; set; } = new(UserFolders.Shipped, Log);

    /// <summary>The pictures of the running game; set before the first scene.</summary>
    public static SpriteBook Sprites { get; set; } = SpriteBook.Empty;

    public static Mixer Sound { get; set; } = new();

    public static WebClient Web { get; set; } = new();

    public static LinkOpener Links { get; set; } = new(static _ => { });

    public static Clipboard Clipboard { get; set; } = new();

    public static NativeHost Host { get; set; } = new DesktopHost();

    public static Machine Machine { get; set; } = new();

    /// <summary>The game's picture as it was painted last; null without a window.</summary>
    public static Func<Texture?> Capture { get; set; } = static () => null;

    public static RandomSource Random { get; set; } = new();

    /// <summary>
    /// True in the program: <see cref="RunInBackground"/> works on another thread, so that no frame waits. False in tests: it works at
    /// once.
    /// </summary>
    public static bool UsesWorkerThreads { get; set; }

    /// <summary>Does slow work, such as reading files. An exception is kept in the task.</summary>
    public static Task<T> RunInBackground<T>(Func<T> work)
    {
        if (UsesWorkerThreads) return Task.Run(work);
        Task<T> now = new(work);
        now.RunSynchronously();
        return now;
    }

    static void EndFrameOfServices()
    {
        if (!Speaker.Listening) Sound.Pass(Clock.RealDelta);
        Preferences.WriteChanges();
        Secrets.WriteChanges();
    }

    static void WriteValues()
    {
        Preferences.WriteNow();
        Secrets.WriteNow();
    }

    static void EndServices()
    {
        WriteValues();
        Web.Dispose();
        Folders.Dispose();
        Log = new GameLog();
        Folders = UserFolders.ForThisRun();
        Preferences = new ValueStore(null, Log);
        Secrets = new ValueStore(null, Log, ownerOnly: true);
        Resources = new ResourceFolder(UserFolders.Shipped, Log);
        Sound = new Mixer();
        Web = new WebClient();
        Links = new LinkOpener(static _ => { });
        Clipboard = new Clipboard();
        Host = new DesktopHost();
        Machine = new Machine();
        Capture = static () => null;
        Random = new RandomSource();
        UsesWorkerThreads = false;
    }
}
