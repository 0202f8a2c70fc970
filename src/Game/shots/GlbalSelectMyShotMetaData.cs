namespace Felthaven.Game.Shots;

/// <summary>The own shot that was chosen for watching or uploading.</summary>
public sealed class GlbalSelectMyShotMetaData
{
    /// <summary>After the player has watched it, he is asked whether others shall see it.</summary>
    public bool bIsShare { get; private set; }

    /// <summary>The record's serial.</summary>
    public long selectShotClipId { get; private set; }

    /// <summary>8-ball, 9-ball or carom.</summary>
    public int clipType { get; private set; }

    /// <summary>As others get it; empty where nothing was chosen.</summary>
    public List<byte> selectRecordMetaData { get; private set; } = [];

    /// <param name="record">One that can be played.</param>
    /// <param name="isShared">Others see it already.</param>
    public void Choose(RecordNode record, bool isShared)
    {
        long serial = record["record_serial"].Long;
        bIsShare = serial > 0 && !isShared;
        if (serial > 0) (selectShotClipId, clipType, selectRecordMetaData) = (serial, Discipline.Of((GameMode)record["game_mode"].Int).SharedAs, SharedRecord.Pack(record));
    }
}
