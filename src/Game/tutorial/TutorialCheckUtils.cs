using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Tutorial;

/// <summary>The short tutorials that menus bring when they are first of use.</summary>
public enum TutorialCheckType
{
    SlotClear = 0,
    ItemClear = 1,
    CharClear = 2,
}

/// <summary>Decides whether a menu that opens has something to teach. Each of them does so once on a machine.</summary>
public static class TutorialCheckUtils
{
    public static bool isTutorialClear(TutorialCheckType type) => Enum.IsDefined(type) && PrefsX.GetBool(KeyOf(type));

    /// <summary>The menu starts its tutorial now. From then on it counts as played, also when the player breaks it off.</summary>
    public static bool isExtraTutorialProcess(TutorialCheckType type)
    {
        if (!TutorialManager.IsTutorialClear || isTutorialClear(type) || !IsOfUse(type)) return false;
        PrefsX.SetBool(KeyOf(type), true);
        return true;
    }

    /// <summary>There is a machine for the coins that the player has.</summary>
    public static bool checkSlotCoinRemain()
    {
        const int RoseGold = 2;
        return TableUtil.All<BS_SLOT_TABLE>().Any(static machine => machine.slot_Type == SLOT_TYPE.ROSEGOLD)
            && NetData.Instant.AccountProfile.money.SlotCoin.ElementAtOrDefault(RoseGold) > 0;
    }

    /// <summary>His only cue can rise.</summary>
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
