/*
 * Turns one line of text into an immutable tutorial step. TryRead checks the number of fields,
 * parses four of them through its local function Number, and copies the other six unchanged.
 */
using System.Globalization;

namespace Felthaven.Core.Data.Records;

/// <summary>A step of the tutorial, from "Table/Tutorial_Table.csv".</summary>
public readonly record struct BS_TUTORIAL(
    int index, int chapter, int step, string note, BS_TUTORIAL.Type actionType,
    string param1, string param2, string param3, string param4, string target)
{
    /// <summary>
    /// Must equal the number of the record's parameters; a new column also shifts the positions
    /// used in TryRead.
    /// </summary>
    const int Fields = 10;

    /// <summary>Reads a line of fields separated by tabs. The game stops reading at the first line for which this returns false.</summary>
    public static bool TryRead(string line, out BS_TUTORIAL step)
    {
        step = default;
        var fields = line.Split('\t');
        // Split keeps empty fields, so unused parameters still count, but a tab too many makes 11
        // fields and fails.
        if (fields.Length != Fields) return false;
        if (!Number(0, out var index) || !Number(1, out var chapter) || !Number(2, out var place) || !Number(4, out var type))
            return false;
        // The cast checks no range: 99 gives a Type without a name, and the line still counts as
        // read.
        step = new(index, chapter, place, fields[3], (Type)type, fields[5], fields[6], fields[7], fields[8], fields[9]);
        return true;

        // Takes a sign before the digits, but fails on spaces, empty text or overflow.
        bool Number(int field, out int number) =>
            int.TryParse(fields[field], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out number);
    }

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
