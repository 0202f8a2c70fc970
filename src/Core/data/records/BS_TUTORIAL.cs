namespace Felthaven.Core.Data.Records;

/// <summary>A step of the tutorial, from "Table/Tutorial_Table.csv".</summary>
public readonly record struct BS_TUTORIAL(
    int index, int chapter, int step, string note, BS_TUTORIAL.Type actionType, string param1, string param2, string param3, string param4, string target)
{
    public enum Type
    {
        MessageNPC = 0,
        MessageNPCWithDia = 1,
        MessageTop = 2,
        Arrow = 3,
        ArrowWithTouchBox = 4,
        ChangeScene = 5,
        SendPacketCueLevelup = 6,
        Custom = 7,
        Pause = 8,
        ExtraCueLevelupItem = 9,
        WaitAndNext = 10,
        MainLobbyMiddleCheck = 11,
        ScreenAdjust = 12,
        BlackBG = 13,
        PlayEffectSound = 14,
        ForceEnterSingleMission = 15,
        SendPacketCharTutorialEnd = 16,
        SendPacketCharEquip = 17,
        ArrowWithMessageTop = 18,
        MessageTexture = 19,
        ExtraGameStart1 = 20,
        ExtraGameStart2 = 21,
        TutorialClear = 22,
        ExtraGameStart3 = 23,
    }
}
