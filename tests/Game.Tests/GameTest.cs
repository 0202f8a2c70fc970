using Felthaven.Engine.Services;
using Felthaven.Engine.Services.Resources;
using Felthaven.Engine.Services.Storage;

namespace Felthaven.Game.Tests;

/// <summary>
/// The game as it starts for a new player, without a window: own folders, own resources. A test fails on errors in
/// the log that it didn't expect.
/// </summary>
public abstract class GameTest : IDisposable
{
    readonly string place = Directory.CreateTempSubdirectory("felthaven-test-").FullName;

    protected GameTest() => Restart();

    /// <summary>Errors in the log. A test clears those that it has provoked.</summary>
    protected List<string> Errors { get; } = [];

    protected string DataFolder => Path.Combine(place, "data");

    /// <summary>Ends the game and starts it again for the same player.</summary>
    protected void Restart()
    {
        Stage.End();
        GameStart.Prepare(UserFolders.Open(DataFolder));
        Felthaven.Game.Places.Places.AddAll();
        Stage.Resources = new ResourceFolder(Path.Combine(place, "resources"), Stage.Log);
        Stage.Log.Heard += Hear;
        ServerTime.Clock = static () => Clock.Wall.DateTime;
        PAM.Reset();
        Texts.Load(new("English", []));
    }

    protected void AddResource(string path, string text) => AddResource(path, System.Text.Encoding.UTF8.GetBytes(text));

    protected void AddResource(string path, byte[] bytes)
    {
        string file = Path.Combine(place, "resources", path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, bytes);
    }

    /// <summary>Opens what <c>./run -- --open NAME</c> shows.</summary>
    protected static void OpenPlace(string name) => Assert.True(Felthaven.Game.Places.Places.Open(name), $"There is no place \"{name}\".");

    protected static void Run(double seconds)
    {
        for (int left = (int)Math.Round(seconds / 0.02); left > 0; left--) Stage.RunFrame(0.02);
    }

    public void Dispose()
    {
        Stage.End();
        Directory.Delete(place, recursive: true);
        GC.SuppressFinalize(this);
        Assert.Empty(Errors);
    }

    void Hear(LogEntry entry)
    {
        if (entry.Kind is not (LogKind.Error or LogKind.Exception)) return;
        lock (Errors) Errors.Add(entry.Text);
    }
}
