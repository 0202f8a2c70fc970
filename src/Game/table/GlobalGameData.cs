namespace Felthaven.Game.Table;

/// <summary>What the player is doing right now, shared by all scenes. There is one instance for the whole run of the game.</summary>
public sealed class GlobalGameData
{
    public const float fixedDeltaTime = 0.02f;
    public const int targetFrame = 50;
    public const int lobbyTargetFrame = 30;

    static GlobalGameData? instant;

    static GlobalGameData() => Stage.Ended += static () => instant = null;

    public static GlobalGameData Instant => instant ??= new GlobalGameData();

    /// <summary>Whether the instance exists; doesn't create it.</summary>
    public static bool Verify() => instant != null;

    public GameMode gameMode { get; set; }
    public MatchType matchType { get; set; }

    /// <summary>The index of the room's <see cref="BS_GAMETABLE"/>; 0 without a room.</summary>
    public int CurrentRoomIndex
    {
        get;
        set
        {
            field = value;
            Matching1v1Model.Instant.SetRoomNumber(value);
        }
    }

    /// <summary>The last match's winner; -1 before the first result.</summary>
    public long winSerialID { get; set; } = -1;

    /// <summary>Whether the room pairs players who are near each other.</summary>
    public bool isGeoMatch { get; set; }

    /// <summary>Whether the table was opened directly, without the scenes that come before it.</summary>
    public bool localGamePlay { get; set; }

    /// <summary>
    /// Whether hints may be shown. Off when the game is started with --open, so that what it opens always looks the same.
    /// </summary>
    public bool givesHints { get; set; }

    /// <summary>Whether a recorded shot is being shown: nobody plays, and nothing is sent.</summary>
    public bool videoReplay { get; set; }

    /// <summary>Whether the player's strokes are kept as clips, for developers.</summary>
    public bool shotClipSave { get; set; }

    public LoginType loginType { get; set; } = LoginType.Login_Guest;

    /// <summary>Whether a guest has lost the connection during a match, and is signed in again without pressing a button.</summary>
    public bool ingame2reconnect { get; set; }

    /// <summary>Whether signing in has failed: the title then waits until the player chooses how to sign in.</summary>
    public bool kakaoLogOut { get; set; }

    /// <summary>Whether a guest's account is being moved to the player's account at another service, such as the social network.</summary>
    public bool guest2facebook { get; set; }

    public BS_MISSIONSTAGE? missionStageInfo { get; set; }

    /// <summary>Tables of the downloaded patch.</summary>
    public List<TextAsset>? documentPatchDataList { get; set; }

    /// <summary>The patch's texts in all languages, since the player may change the language.</summary>
    public List<TextAsset> PatchLanguages { get; set; } = [];

    // The menu of shared shots: the chosen category, game and group, and how many shots are loaded at a time and in all.
    public byte videoPlayMenuMode { get; set; }
    public byte videoGameMode { get; set; }
    public byte videoShareMenuTapMode { get; set; }
    public int videoShareListOneMaxCount { get; set; } = 10;
    public int videoShareListLastMaxCount { get; set; } = 20;
}
