/*
 * Packs a bool or string array into one text and stores it under a single key through SetString
 * and GetString. Both forms begin with Base64 whose first byte is the ArrayType, so a getter can
 * tell the other kind and returns an empty array for it. Defaults serve only a key that isn't
 * stored; a saved empty array comes back empty. Writers and readers must change together, because
 * stored values outlive the run.
 */
using System.Buffers.Binary;

namespace Felthaven.Game.App.Settings;

/// <summary>Arrays of switches are stored as bits, arrays of texts as a list of lengths with all texts behind it.</summary>
public static partial class PrefsX
{
    const int SwitchesStart = 5;

    // No list of options is nearly as long, but a damaged one may claim to have billions of entries.
    const int MostSwitches = 1 << 16;
    /// <summary>
    /// Each length has to fit into one header byte.
    /// </summary>
    const int LongestText = 255;

    public static bool SetBoolArray(string key, bool[] array)
    {
        // Five bytes hold the type and the count, then each byte holds eight switches, lowest bit
        // first. Ten switches take (10 + 7) / 8 = 2 bytes, and switch 9 is bit 1 of the second.
        byte[] block = new byte[SwitchesStart + (array.Length + 7) / 8];
        block[0] = (byte)ArrayType.Bool;
        BinaryPrimitives.WriteInt32LittleEndian(block.AsSpan(1), array.Length);
        for (int i = 0; i < array.Length; i++)
        {
            if (array[i]) block[SwitchesStart + i / 8] |= (byte)(1 << i % 8);
        }

        return SetString(key, Convert.ToBase64String(block));
    }

    public static bool[] GetBoolArray(string key, bool defaultValue = false, int defaultSize = 0)
    {
        if (!HasKey(key)) return Filled(defaultValue, defaultSize);
        byte[] block = Decode(GetString(key));
        if (block.Length < SwitchesStart) return Corrupt<bool>(key);
        if (block[0] != (byte)ArrayType.Bool)
        {
            Stage.Log.Error($"{key} is not a boolean array");
            return [];
        }

        int count = BinaryPrimitives.ReadInt32LittleEndian(block.AsSpan(1));
        if (count is < 0 or > MostSwitches) return Corrupt<bool>(key);
        bool[] array = new bool[count];
        // A block cut short leaves the missing switches false: a count of 10 with one data byte
        // reads 8.
        int stored = Math.Min(count, (block.Length - SwitchesStart) * 8);
        for (int i = 0; i < stored; i++) array[i] = (block[SwitchesStart + i / 8] >> i % 8 & 1) != 0;
        return array;
    }

    /// <summary>Refuses the whole array when a text is missing or longer than 255 characters.</summary>
    public static bool SetStringArray(string key, string?[] array)
    {
        byte[] header = new byte[array.Length + 1];
        header[0] = (byte)ArrayType.String;
        for (int i = 0; i < array.Length; i++)
        {
            if (array[i] is not { } text) return Refuse($"Can't save null entries in the string array when setting {key}");
            if (text.Length > LongestText) return Refuse($"Strings cannot be longer than 255 characters when setting {key}");
            header[i + 1] = (byte)text.Length;
        }

        // Texts need no separator: "ab", "" and "c" become lengths 2, 0, 1 and the tail "abc".
        // Base64 has no bar, so the first one ends the header even if a text contains bars.
        return SetString(key, $"{Convert.ToBase64String(header)}|{string.Concat(array)}");
    }

    public static string[] GetStringArray(string key, string defaultValue = "", int defaultSize = 0)
    {
        if (!HasKey(key)) return Filled(defaultValue, defaultSize);
        string stored = GetString(key);
        int bar = stored.IndexOf('|');
        // Base64 that isn't empty has at least four characters, so an earlier bar can't end a
        // header.
        byte[] header = bar < 4 ? [] : Decode(stored[..bar]);
        if (header.Length == 0) return Corrupt<string>(key);
        if (header[0] != (byte)ArrayType.String)
        {
            Stage.Log.Error($"{key} is not a string array");
            return [];
        }

        string[] array = new string[header.Length - 1];
        int at = bar + 1;
        for (int i = 0; i < array.Length; i++)
        {
            int length = header[i + 1];
            if (at + length > stored.Length) return Corrupt<string>(key);
            array[i] = stored.Substring(at, length);
            at += length;
        }

        return array;
    }

    /// <summary>For developers: writes to the log what kind of array is stored under a key.</summary>
    public static void ShowArrayType(string key)
    {
        string stored = GetString(key);
        int bar = stored.IndexOf('|');
        // A boolean array has no bar, so all of it is Base64.
        byte[] block = Decode(bar < 0 ? stored : stored[..bar]);
        if (block.Length > 0) Stage.Log.Message($"{key} is a {(ArrayType)block[0]} array");
    }

    static bool Refuse(string reason)
    {
        Stage.Log.Error(reason);
        return false;
    }
}
