using Microsoft.Data.Sqlite;

namespace Felthaven.Game.Shots.Clips;

/// <summary>
/// Keeps every shot of the player as a clip: in memory, and practised carom shots that had a result also in a file. Only for developers:
/// callers have to check <see cref="GlobalGameData.shotClipSave"/> first.
/// </summary>
public sealed class ShotClipManager : ScriptSingleton<ShotClipManager>
{
    const int GameModes = 10;

    readonly List<ShotClip>[] clips = [.. Enumerable.Range(0, GameModes).Select(static _ => new List<ShotClip>())];
    readonly Queue<ShotClip> saveQueue = [];
    readonly ClipFile file = new(Path.Combine(Configuration.GetWritablePath(), "shotclips.db"));
    bool isLoaded;
    ShotClip? replaying;

    /// <summary>Whether the balls were put back for another try at the last clip. That try isn't kept.</summary>
    bool triesAgain;

    public ShotClip? LastClip { get; private set; }

    /// <summary>The clips of a game, those from the file first. Null for an unknown game.</summary>
    public IReadOnlyList<ShotClip>? GetClips(GameMode game) => (int)game is >= 0 and < GameModes ? clips[(int)game] : null;

    /// <summary>Reads the stored clips when a table opens. If that fails the game goes on, and the next table tries again.</summary>
    public void Run()
    {
        if (isLoaded) return;
        try
        {
            lock (file)
            {
                // Stored clips are older than those in memory, so they go before them.
                foreach (IGrouping<GameMode, ShotClip> stored in file.ReadAll()
                    .Where(static clip => clip.seq != 0).GroupBy(static clip => clip.gametype))
                {
                    if ((int)stored.Key is >= 0 and < GameModes) clips[(int)stored.Key].InsertRange(0, stored);
                }
            }

            isLoaded = true;
            WriteInBackground();
        }
        catch (Exception problem) when (IsOfFile(problem))
        {
            // Closed, because another file may lie there at the next try.
            file.Dispose();
            LogFile.Warning($"Shot clips can't be read: {problem.Message}");
        }
    }

    /// <summary>Keeps the shot that the player has just made, unless it replays or repeats an earlier one.</summary>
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

    /// <summary>Called when the balls of a practised carom shot have come to rest.</summary>
    /// <param name="pattern">The name of the cue ball's path.</param>
    public void SetResult(int result, string pattern, bool saveToDB, CaromBilliardsPattern? way)
    {
        if (replaying != null)
        {
            // The replay may have used the other cue ball. Ending it gives the player their own one back.
            LeaveReplay();
            return;
        }

        if (LastClip is not { } clip) return;
        clip.SetResult(result, pattern);
        if (saveToDB) SaveClipToDB(clip);
        LogFile.WriteConsole(clip.MakeStageData(way));
    }

    /// <summary>
    /// Puts the balls of a clip back on the table, or plays its shot. False if there is no clip, or if it can't be put back.
    /// </summary>
    /// <param name="strikes">Whether to play the shot. The balls have to be put back before.</param>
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

    /// <summary>Puts the balls back to where they were before the last shot, so that the same player can try again.</summary>
    public void SetTableWithLastShot()
    {
        if (LastClip is not { } clip) return;
        clip.PrepareReplay(disableInput: false);
        triesAgain = true;
        if (GameManager.Instant!.GetCueBallIndex() == MatchHelper.GetCurrCueBallIndex()) return;
        MatchHelper.RollbackExerciseMatchTurn();
        clip.PrepareReplay(disableInput: false);
    }

    /// <summary>Called when the player has moved a ball: the next shot is a new one, and is kept.</summary>
    public void ClearShotReplayMode() => triesAgain = false;

    protected override void OnDisabled()
    {
        if (isLoaded) WriteQueue();
        file.Dispose();
    }

    void SaveClipToDB(ShotClip clip)
    {
        lock (saveQueue) saveQueue.Enqueue(clip);
        if (isLoaded) WriteInBackground();
    }

    void WriteInBackground() => Stage.RunInBackground(() =>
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

    /// <summary>An InvalidOperationException comes from rows with empty fields.</summary>
    static bool IsOfFile(Exception problem) => problem is SqliteException or InvalidOperationException;
}
