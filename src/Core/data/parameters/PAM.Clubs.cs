/*
 * Holds the club settings as part of PAM, each tied to the parameter text by the name in its Key
 * and starting from the value written here. Properties marked HasNoEffect can be set without
 * changing anything in the game, so only the others are worth tuning.
 */
namespace Felthaven.Core.Data.Parameters;

public sealed partial class PAM
{
    /// <summary>
    /// The Key ties this to the text, not the property's name, so its spelling has to stay as the
    /// data has it.
    /// </summary>
    [Key("CLUB_GACHA_WEEKLY_PONT", HasNoEffect = true)] public int ClubGachaWeeklyPoint { get; private set; } = 50;
    [Key("CLUB_CUB_GACHA_ROUND", HasNoEffect = true)] public int ClubGachaRound { get; private set; } = 8;
    [Key("CLUB_BATTLE_JOIN_TIME", HasNoEffect = true)] public int ClubBattleJoinTime { get; private set; } = 10;
    /// <summary>
    /// Without an initial value this is false, so emblems can't be changed until the text turns it
    /// on.
    /// </summary>
    [Key("CLUB_EMBLEM_CHANGE_ENABLE")] public bool isClubEmblemChangeEnable { get; private set; }
    [Key("CLUB_FLAG_CHANGE_ENABLE", HasNoEffect = true)] public bool isClubFlagChangeEnable { get; private set; }
    [Key("CLUB_BATTLE_EVENT_IMAGE_COUNT", HasNoEffect = true)] public int ClubBattleEventImageCount { get; private set; }
    [Key("CLUB_BATTLE_EVENT_TOGGLE_TIME", HasNoEffect = true)] public int ClubBattleEventToggleTime { get; private set; } = 5;
    [Key("CLUB_BATTLE_LIST_MAX_COUNT")] public int ClubBattleListMaxCount { get; private set; } = 100;
    [Key("CLUB_BATTLE_LIST_REQ_COUNT")] public int ClubBattleListReqCount { get; private set; } = 20;
    [Key("CLUB_CREATION_LV_LIMIT")] public int ClubCreationLvLimit { get; private set; } = 10;
}
