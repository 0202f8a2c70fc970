using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Tutorial;

/// <summary>Short tutorials, each of which starts in its menu when that first becomes useful.</summary>
public enum TutorialCheckType
{
    SlotClear = 0,
    ItemClear = 1,
    CharClear = 2,
}

/// <summary>Decides whether a menu starts its tutorial when it opens. Each tutorial starts only once on a machine.</summary>
public static class TutorialCheckUtils
{
    public static bool isTutorialClear(TutorialCheckType type) => Enum.IsDefined(type) && PrefsX.GetBool(KeyOf(type));

    /// <summary>True if the menu has to start its tutorial now. This also marks it as played, even if the player breaks it off.</summary>
    public static bool isExtraTutorialProcess(TutorialCheckType type)
    {
        if (!TutorialManager.IsTutorialClear || isTutorialClear(type) || !IsOfUse(type)) return false;
        PrefsX.SetBool(KeyOf(type), true);
        return true;
    }

    /// <summary>Whether the player has rose gold coins, and there is a slot machine for them.</summary>
    public static bool checkSlotCoinRemain()
    {
        const int RoseGold = 2;
        return TableUtil.All<BS_SLOT_TABLE>().Any(static machine => machine.slot_Type == SLOT_TYPE.ROSEGOLD)
            && NetData.Instant.AccountProfile.money.SlotCoin.ElementAtOrDefault(RoseGold) > 0;
    }

    /// <summary>Whether the player has only one cue, and can raise its level.</summary>
    public static bool checkCueUpgrade() =>
        CueModel.MyCueData.Count <= 1 && CueModel.MyEquippedCueData() is { } cue && CueUtils.CueLvlUpCheck(cue);

    public static bool checkCharEquip()
    {
        ICollection<CharacterData_Global> all = CharacterModel_Global.Instant.myCharacterData.Values;
        return all.Count(static character => character.isEquip) < 2 && all.Count(static character => character.Owned) < 3;
    }

    static bool IsOfUse(TutorialCheckType type) => type switch
    {
        TutorialCheckType.SlotClear => !TutorialManager.IsTutorialSlotClear && checkSlotCoinRemain(),
        TutorialCheckType.ItemClear => checkCueUpgrade(),
        TutorialCheckType.CharClear => checkCharEquip(),
        _ => false,
    };

    static string KeyOf(TutorialCheckType type) => type switch
    {
        TutorialCheckType.SlotClear => "SlotTutorialClear",
        TutorialCheckType.ItemClear => "ItemTutorialClear",
        _ => "CharTutorialClear",
    };
}
