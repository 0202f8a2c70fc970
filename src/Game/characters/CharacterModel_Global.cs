namespace Felthaven.Game.Characters;

/// <summary>All character cards and what the player has of them. The server alone decides what changes.</summary>
public sealed class CharacterModel_Global : MenuModel<CharacterModel_Global>
{
    /// <summary>By row of the character, in the table's order.</summary>
    public OrderedDictionary<int, CharacterData_Global> myCharacterData { get; } =
        new(TableUtil.All<BS_CHAR_GLOBAL>().DistinctBy(static row => row.index)
            .ToDictionary(static row => row.index, static row => new CharacterData_Global { Table = row }));

    /// <summary>The cards as they stood after the server's last full list.</summary>
    public Dictionary<int, FXCharacterData_Global> myPrevCharacterData { get; } = [];

    /// <summary>The team: one entry for each place, null for an empty one.</summary>
    public CharacterData_Global?[] equipCharData { get; private set; } = [];

    /// <summary>The characters of one suit, or all for NONE: the team first, then the more common ones.</summary>
    public IEnumerable<CharacterData_Global> Of(CharacterType_Global suit) => myCharacterData.Values
        .Where(character => suit == CharacterType_Global.NONE || character.CharacterType == suit)
        .OrderByDescending(static character => character.isEquip).ThenBy(static character => character.Rareness)
        .ThenBy(static character => character.Table.Display_Order);

    /// <summary>The set that the team forms; null for none.</summary>
    public BS_CHAR_SET? GetCharacterSetBuff() =>
        TableUtil.Characters.FindSet(equipCharData.OfType<CharacterData_Global>().Select(static character => character.Table));

    /// <summary>Asks the server to put the character into the first free place of the team.</summary>
    public static void CallEquipCharacter(CharacterData_Global character)
    {
        int place = Places.IndexOf(0);
        if (place < 0) PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.YourTeamHasNoFreePlace));
        else Change(place, character.charSerial);
    }

    public static void CallUnEquipCharacter(CharacterData_Global character)
    {
        int place = character.charSerial > 0 ? Places.IndexOf(character.charSerial) : -1;
        if (place >= 0) Change(place, 0);
    }

    /// <summary>Called when the player has seen all new characters. Their cards keep the mark until the next full list.</summary>
    public void RemoveNew()
    {
        foreach (CharacterData_Global character in myCharacterData.Values) PrefsX.DeleteKey(NewMark(character));
    }

    static List<long> Places => NetData.Instant.AccountProfile.account.equippedcharSerial;

    public void UpdateCharacterData(rs_char_load message)
    {
        for (int i = 0; i < message.charIndex.Count; i++)
        {
            if (!myCharacterData.TryGetValue(message.charIndex[i], out CharacterData_Global? character)) continue;
            character.charSerial = message.charSerial[i];
            Set(character, Math.Min(message.charLevel[i], CharacterData_Global.MAX_CHAR_LEVEL), message.pieceCount[i]);
            character.Owned = message.charLevel[i] > 0;
            character.isNew = PrefsX.GetBool(NewMark(character));
            myPrevCharacterData[character.charIndex] = new(
                character.charSerial, character.charIndex, character.charLevel, character.pieceCount, character.pieceMaxCount);
        }

        EquipCheck();
        ReferenceManager.ReceivedCharListLoad();
        ReferenceManager.ReceivedCharEquip();
    }

    public void UpdateCharacterData(rs_char_create message)
    {
        if (myCharacterData.TryGetValue(message.charIndex, out CharacterData_Global? character))
        {
            character.charSerial = message.charSerial;
            Set(character, message.level, message.pieceCount);
            character.Owned = character.isNew = true;
            PrefsX.SetBool(NewMark(character), true);
        }

        ReferenceManager.ReceivedCharEquip();
    }

    public void UpdateCharacterData(rs_char_update message)
    {
        if (Find(message.charSerial) is { } character) Set(character, message.charLevel, message.pieceCount);
        ReferenceManager.ReceivedCharEquip();
    }

    public void UpdateCharacterData(rs_char_enhance message)
    {
        if (message.result == 0 && Find(message.charSerial) is { } character)
        {
            Set(character, message.charLevel, message.pieceCount);
            character.Owned = true;
        }

        ReferenceManager.ReceivedCharEquip();
    }

    /// <summary>Called after each login with the whole team. An answer that was due on the connection before won't come any more.</summary>
    public void UpdateEquipCharacter(rs_equip_info message)
    {
        StopWaiting();
        NetData.Instant.AccountProfile.account.equippedcharSerial = message.charSerial;
        EquipCheck();
        ReferenceManager.ReceivedCharEquip();
    }

    public void UpdateEquipCharacter(rs_char_equip message)
    {
        StopWaiting();
        if (message.result == 0 && message.equipSlot >= 0 && message.equipSlot < Places.Count)
            Places[message.equipSlot] = message.charSerial;
        else if (Refusal(message.result) is { } text) PopupManager.Instant.AddToastMsg(null, Texts.Get(text));
        EquipCheck();
        ReferenceManager.ReceivedCharEquip();
    }

    /// <summary>
    /// Finds the character in each place of the team. Called for the list of places and for that of the characters, which may arrive in any
    /// order.
    /// </summary>
    public void EquipCheck()
    {
        foreach (CharacterData_Global character in myCharacterData.Values)
        {
            character.isEquip = false;
            (int first, int second) = (character.Table.Condition_Id01, character.Table.Condition_Id02);
            character.conditionCheck = first == 0 ? default : (IsMet(first), IsMet(second));
        }

        equipCharData = [.. Places.Select(Find)];
        foreach (CharacterData_Global? character in equipCharData) character?.isEquip = true;
    }

    /// <summary>An empty place has the serial 0.</summary>
    CharacterData_Global? Find(long serial) =>
        serial <= 0 ? null : myCharacterData.Values.FirstOrDefault(character => character.charSerial == serial);

    bool IsMet(int condition) =>
        TableUtil.Find<BS_CHAR_CONDITION>(condition) is { } row
        && myCharacterData.GetValueOrDefault(row.Param_01) is { Owned: true } other && other.charLevel >= row.Param_02;

    static void Change(int place, long serial)
    {
        const float Patience = 8f;
        PopupManager.Instant.AddLoadingScreen(blockInput: true)?.CallLater(GiveUp, Patience);
        NetworkSession.Instant.On_rq_char_equip(place, serial);
    }

    static void StopWaiting() => PopupManager.Instant.LoadingScreen?.CancelCall(GiveUp);

    /// <summary>Called when the server hasn't answered in time. A late answer still counts.</summary>
    static void GiveUp()
    {
        PopupManager.Instant.HideLoadingScreen();
        PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.TheServerDoesntAnswerPleaseTry));
    }

    static void Set(CharacterData_Global character, int level, int pieces) =>
        (character.charLevel, character.pieceCount) = (level, pieces);

    static string NewMark(CharacterData_Global character) => $"Char_{character.charIndex}{PlayerSetting.Instant.NameEnd}";

    static string? Refusal(int result) => result switch
    {
        1 => Say.YouDontOwnThisCharacterYet,
        2 or 6 => Say.ThisCharacterIsInYourTeam,
        3 => Say.ThisPlaceInYourTeamCant,
        5 => Say.TheDataCouldNotBeFound,
        _ => null,
    };
}
