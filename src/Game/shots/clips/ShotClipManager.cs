using Microsoft.Data.Sqlite;

namespace Felthaven.Game.Shots.Clips;

/// <summary>
/// Keeps every stroke of the player as a clip: in memory, and what a practised carom shot was worth something also in a file. Only for
/// developers: <see cref="GlobalGameData.shotClipSave"/> turns it on, and whoever calls this has asked there first.
/// </summary>
public sealed class ShotClipManager : ScriptSingleton<ShotClipManager>
{
    const int GameModes = 10;

    readonly List<ShotClip>[] clips = [.. Enumerable.Range(0, GameModes).Select(static _ => new List<ShotClip>())];
    readonly Queue<ShotClip> saveQueue = [];
    readonly ClipFile file = new(Path.Combine(Configuration.GetWritablePath(), "shotclips.db"));
    bool isLoaded;
    ShotClip? replaying;

    /// <summary>The table shows the last clip for another try, which isn't kept.</summary>
    bool triesAgain;

    public ShotClip? LastClip { get; private set; }

    /// <summary>Those of the file first. Null for a game that nobody knows.</summary>
    public IReadOnlyList<ShotClip>? GetClips(GameMode game) => (int)game is >= 0 and < GameModes ? clips[(int)game] : null;

    /// <summary>Somebody comes to a table. Without its file the game goes on, and the next table tries again.</summary>
    public void Run()
    {
        if (isLoaded) return;
        try
        {
            lock (file)
            {
                // What was played until now stands behind what is older.
                foreach (IGrouping<GameMode, ShotClip> stored in file.ReadAll().Where(static clip => clip.seq != 0).GroupBy(static clip => clip.gametype))
                {
                    if ((int)stored.Key is >= 0 and < GameModes) clips[(int)stored.Key].InsertRange(0, stored);
                }
            }

            isLoaded = true;
            WriteAside();
        }
        catch (Exception problem) when (IsOfFile(problem))
        {
            // By then another file may lie there.
            file.Dispose();
            LogFile.Warning($"Shot clips can't be read: {problem.Message}");
        }
    }

    /// <summary>The player has struck. What only shows an earlier shot is no new one.</summary>
    public void CreateShot(PlayedShot shot)
    {
        GameManager table = GameManager.Instant!;
        if (table.IsReplaying) return;
        if (triesAgain)
        {
            triesAgain = false;
            return;
        }

        GameMode game = GlobalGameData.Instant.gameMode;
        LastClip = ShotClip.Of(shot, MatchHelper.CurrMatchType(), game, table.GetBallsType());
        clips[(int)game].Add(LastClip);
        LogFile.WriteConsole(LastClip.shotdata);
    }

    /// <summary>The balls of a carom shot rest.</summary>
    /// <param name="pattern">The name of the cue ball's way.</param>
    public void SetResult(int result, string pattern, bool saveToDB, CaromBilliardsPattern? way)
    {
        if (replaying != null)
        {
            // Whoever plays on uses his own ball again.
            LeaveReplay();
            return;
        }

        if (LastClip is not { } clip) return;
        clip.SetResult(result, pattern);
        if (saveToDB) SaveClipToDB(clip);
        LogFile.WriteConsole(clip.MakeStageData(way));
    }

    /// <summary>Lays a clip out, or then strikes it. False where there is none.</summary>
    /// <param name="clip">Null for the last one.</param>
    public bool Replay(bool strikes, ShotClip? clip)
    {
        if ((clip ?? LastClip) is not { } shown) return false;
        GameManager.Instant!.IsReplaying = true;
        replaying = shown;
        if (strikes) shown.StartReplay();
        else if (!shown.PrepareReplay(disableInput: true))
        {
            LeaveReplay();
            return false;
        }

        return true;
    }

    public void LeaveReplay()
    {
        replaying = null;
        GameManager.Instant?.IsReplaying = false;
    }

    /// <summary>The balls lie as before the last stroke, and the same player tries once more.</summary>
    public void SetTableWithLastShot()
    {
        if (LastClip is not { } clip) return;
        clip.PrepareReplay(disableInput: false);
        triesAgain = true;
        if (GameManager.Instant!.GetCueBallIndex() == MatchHelper.GetCurrCueBallIndex()) return;
        MatchHelper.RollbackExerciseMatchTurn();
        clip.PrepareReplay(disableInput: false);
    }

    /// <summary>Whoever moves a ball tries something else.</summary>
    public void ClearShotReplayMode() => triesAgain = false;

    protected override void OnDisabled()
    {
        if (isLoaded) WriteQueue();
        file.Dispose();
    }

    void SaveClipToDB(ShotClip clip)
    {
        lock (saveQueue) saveQueue.Enqueue(clip);
        if (isLoaded) WriteAside();
    }

    void WriteAside() => Stage.Aside(() =>
    {
        WriteQueue();
        return true;
    });

    void WriteQueue()
    {
        lock (file)
        {
            while (TakeQueued() is { } clip) Write(clip);
        }
    }

    ShotClip? TakeQueued()
    {
        lock (saveQueue) return saveQueue.TryDequeue(out ShotClip? clip) ? clip : null;
    }

    void Write(ShotClip clip)
    {
        if (clip.seq != 0)
        {
            LogFile.WriteConsole($"ShotClip already saved as seq {clip.seq}");
            return;
        }

        try
        {
            clip.seq = file.Add(clip);
            LogFile.WriteConsole($"ShotClip saved seq {clip.seq}");
        }
        catch (Exception problem) when (IsOfFile(problem))
        {
            LogFile.WriteConsole($"ShotClip save failed: {problem.Message}");
        }
    }

    /// <summary>The second is what a row with gaps brings.</summary>
    static bool IsOfFile(Exception problem) => problem is SqliteException or InvalidOperationException;
}
