namespace Felthaven.Game.Shots;

/// <summary>The player's own shot that was chosen for watching or sharing.</summary>
public sealed class GlbalSelectMyShotMetaData
{
    /// <summary>Whether to offer sharing once the player has watched the shot.</summary>
    public bool bIsShare { get; private set; }

    /// <summary>The record's serial.</summary>
    public long selectShotClipId { get; private set; }

    /// <summary>The number of its <see cref="SharedGame"/>.</summary>
    public int clipType { get; private set; }

    /// <summary>The record as it is sent to others; empty until a shot is chosen.</summary>
    public List<byte> selectRecordMetaData { get; private set; } = [];

    /// <param name="record">A record that can be played.</param>
    /// <param name="isShared">Whether others can see the shot already.</param>
    public void Choose(RecordNode record, bool isShared)
    {
        long serial = record["record_serial"].Long;
        bIsShare = serial > 0 && !isShared;
        if (serial > 0)
            (selectShotClipId, clipType, selectRecordMetaData) =
                (serial, (int)Discipline.Of((GameMode)record["game_mode"].Int).SharedAs, SharedRecord.Pack(record));
    }
}
