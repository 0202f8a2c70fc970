namespace Felthaven.Game.Shots.Records;

/// <summary>What a card shows of a stored shot.</summary>
public sealed record ShotMetaData
{
    public long serialNum { get; private init; }
    public string shotName { get; private init; } = "";
    public string shotDate { get; private init; } = "";
    public GameMode Game { get; private init; }

    // How often the shot was posted to each of two sites, and how often its video was saved.
    public int naverCount { get; private init; }
    public int facebookCount { get; private init; }
    public int lacalSaveCount { get; private init; }

    /// <param name="record">Null for one that can't be read any more.</param>
    public static ShotMetaData From(RecordNode? record) => record == null ? new() : new()
    {
        serialNum = record["record_serial"].Long,
        shotName = record["record_name"].Text,
        shotDate = SavedShotCard.TimeOf(record),
        Game = (GameMode)record["game_mode"].Int,
        naverCount = record["naver_cafe"].Int,
        facebookCount = record["facebook"].Int,
        lacalSaveCount = record["movie_local_save"].Int,
    };
}
