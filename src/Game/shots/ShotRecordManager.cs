namespace Felthaven.Game.Shots;

/// <summary>The shots that the player keeps.</summary>
public sealed class ShotRecordManager : MonoSingleton<ShotRecordManager>
{
    public enum ShotRecordResult
    {
        Success = 0,
        SlotFull = 1,
        AlreadyMaked = 2,
        NotFound = 3,
        Error = 4,
    }

    /// <summary>The last stroke, as it was played.</summary>
    public PlayedShot? Last { get; private set; }

    public int ShotRecordCurrentCount { get; private set; }

    /// <summary>No shot can be kept as long as nobody writes them down.</summary>
    public static bool CanMakeRecord => false;

    public void LoadJsonRecord() { }

    /// <summary>Right before the balls move.</summary>
    public void SaveGameStatusData() { }

    public void SaveShotData(PlayedShot shot) => Last = shot;

    /// <summary>The shot that was just played is now the one before.</summary>
    public void NextTurn() { }

    /// <summary>Keeps the shot that has just been played, or the one before.</summary>
    public ShotRecordResult MakeJsonRecord(bool isCurrShotRecord) => ShotRecordResult.NotFound;
}
