namespace Felthaven.Game.Table;

/// <summary>What the player is doing right now: the scenes tell each other through it. One for the whole run.</summary>
public sealed class GlobalGameData
{
    public const float fixedDeltaTime = 0.02f;
    public const int targetFrame = 50;
    public const int lobbyTargetFrame = 30;

    static GlobalGameData? instant;

    static GlobalGameData() => Stage.Ended += static () => instant = null;

    public static GlobalGameData Instant => instant ??= new GlobalGameData();

    /// <summary>Whether it was used yet; never makes it.</summary>
    public static bool Verify() => instant != null;

    public GameMode gameMode { get; set; }
    public MatchType matchType { get; set; }

    /// <summary>The room's row among the game tables, 0 without a room.</summary>
    public int CurrentRoomIndex
    {
        get;
        set
        {
            field = value;
            Matching1v1Model.Instant.SetRoomNumber(value);
        }
    }

    /// <summary>Who won the last match; -1 before the first result.</summary>
    public long winSerialID { get; set; } = -1;

    /// <summary>The room pairs players who are near each other.</summary>
    public bool isGeoMatch { get; set; }

    /// <summary>The table was opened directly, without the scenes before it.</summary>
    public bool localGamePlay { get; set; }

    /// <summary>Matches may begin with a hint. Off where a table is opened directly, so that it always looks the same.</summary>
    public bool givesHints { get; set; }

    /// <summary>A recorded shot is being shown: nobody plays, nothing is sent.</summary>
    public bool videoReplay { get; set; }

    /// <summary>Developers keep their strokes as clips.</summary>
    public bool shotClipSave { get; set; }

    public LoginType loginType { get; set; } = LoginType.Login_Guest;

    /// <summary>A guest was thrown out of a match and signs in again by himself.</summary>
    public bool ingame2reconnect { get; set; }

    /// <summary>The player has just left the social network's account: he chooses anew how to sign in.</summary>
    public bool kakaoLogOut { get; set; }

    /// <summary>A guest's account moves to the social network.</summary>
    public bool guest2facebook { get; set; }

    public BS_MISSIONSTAGE? missionStageInfo { get; set; }

    /// <summary>Tables of the downloaded patch.</summary>
    public List<TextAsset>? documentPatchDataList { get; set; }

    /// <summary>The patch's texts in all languages: the player may change his.</summary>
    public List<TextAsset> PatchLanguages { get; set; } = [];

    // The menus of shared shots: where the player came from, and what he had chosen there.
    public byte videoPlayMenuMode { get; set; }
    public byte videoGameMode { get; set; }
    public byte videoShareMenuTapMode { get; set; }
    public int videoShareListOneMaxCount { get; set; } = 10;
    public int videoShareListLastMaxCount { get; set; } = 20;
}
