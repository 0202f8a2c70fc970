/*
 * Turns arrays of numbers, vectors and colours into one text per key and back. The typed setters
 * and getters only choose a kind and hand over to SetBlock and GetBlock, which have to agree on
 * the layout. Single vectors, quaternions and colours are saved as float arrays and read back
 * through GetParts. Damaged data is logged and gives an empty array or a fixed value, not the
 * caller's default.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Felthaven.Game.App.Settings;

/// <summary>
/// Arrays are stored as text: a byte for the kind and the values as they lie in memory, little end first.
/// Colours are red, green, blue and alpha from 0 to 1.
/// </summary>
public static partial class PrefsX
{
    /// <summary>
    /// The number of a member is the first byte of each stored array, so a change of order would
    /// make arrays already saved fail the kind check.
    /// </summary>
    public enum ArrayType
    {
        Float,
        Int32,
        Bool,
        String,
        Vector2,
        Vector3,
        Quaternion,
        Color,
    }

    public static bool SetIntArray(string key, int[] array) => SetBlock(key, ArrayType.Int32, array);

    public static bool SetFloatArray(string key, float[] array) => SetBlock(key, ArrayType.Float, array);

    public static bool SetVector2Array(string key, Vector2[] array) => SetBlock(key, ArrayType.Vector2, array);

    public static bool SetVector3Array(string key, Vector3[] array) => SetBlock(key, ArrayType.Vector3, array);

    public static bool SetQuaternionArray(string key, Quaternion[] array) => SetBlock(key, ArrayType.Quaternion, array);

    public static bool SetColorArray(string key, Vector4[] array) => SetBlock(key, ArrayType.Color, array);

    public static int[] GetIntArray(string key, int defaultValue = 0, int defaultSize = 0) =>
        GetBlock(key, ArrayType.Int32, defaultValue, defaultSize);

    public static float[] GetFloatArray(string key, float defaultValue = 0f, int defaultSize = 0) =>
        GetBlock(key, ArrayType.Float, defaultValue, defaultSize);

    public static Vector2[] GetVector2Array(string key, Vector2 defaultValue = default, int defaultSize = 0) =>
        GetBlock(key, ArrayType.Vector2, defaultValue, defaultSize);

    public static Vector3[] GetVector3Array(string key, Vector3 defaultValue = default, int defaultSize = 0) =>
        GetBlock(key, ArrayType.Vector3, defaultValue, defaultSize);

    public static Quaternion[] GetQuaternionArray(string key, Quaternion defaultValue = default, int defaultSize = 0) =>
        GetBlock(key, ArrayType.Quaternion, defaultValue, defaultSize);

    public static Vector4[] GetColorArray(string key, Vector4 defaultValue = default, int defaultSize = 0) =>
        GetBlock(key, ArrayType.Color, defaultValue, defaultSize);

    /// <summary>
    /// Stored with the kind Float, so GetVector2 can read it but GetVector2Array reports a wrong
    /// kind.
    /// </summary>
    public static bool SetVector2(string key, Vector2 value) => SetFloatArray(key, [value.X, value.Y]);

    public static bool SetVector3(string key, Vector3 value) => SetFloatArray(key, [value.X, value.Y, value.Z]);

    public static bool SetQuaternion(string key, Quaternion value) => SetFloatArray(key, [value.X, value.Y, value.Z, value.W]);

    public static bool SetColor(string key, Vector4 value) => SetFloatArray(key, [value.X, value.Y, value.Z, value.W]);

    public static Vector2 GetVector2(string key, Vector2 defaultValue = default) => GetParts(key, defaultValue, Vector2.Zero);

    public static Vector3 GetVector3(string key, Vector3 defaultValue = default) => GetParts(key, defaultValue, Vector3.Zero);

    public static Quaternion GetQuaternion(string key) => GetQuaternion(key, Quaternion.Identity);

    /// <summary>
    /// Falls back to the identity, since a quaternion of four zeros is no rotation.
    /// </summary>
    public static Quaternion GetQuaternion(string key, Quaternion defaultValue) => GetParts(key, defaultValue, Quaternion.Identity);

    public static Vector4 GetColor(string key, Vector4 defaultValue = default) => GetParts(key, defaultValue, Vector4.Zero);

    /// <summary>
    /// The array [1, 2] becomes 9 bytes, the kind 1 and then 01 00 00 00 02 00 00 00, which makes
    /// 12 characters of Base64.
    /// </summary>
    static bool SetBlock<T>(string key, ArrayType type, T[] array) where T : unmanaged =>
        SetString(key, Convert.ToBase64String([(byte)type, .. MemoryMarshal.AsBytes(array.AsSpan())]));

    static T[] GetBlock<T>(string key, ArrayType type, T defaultValue, int defaultSize) where T : unmanaged
    {
        // The default serves only a key that is missing.
        if (!HasKey(key)) return Filled(defaultValue, defaultSize);
        byte[] block = Decode(GetString(key));
        int size = Unsafe.SizeOf<T>();
        // Whole values must follow the kind byte: for Vector3, 25 bytes hold two and 24 are
        // refused. A lone kind byte is a valid empty array.
        if (block.Length == 0 || (block.Length - 1) % size != 0) return Corrupt<T>(key);
        if (block[0] != (byte)type)
        {
            Stage.Log.Error($"{key} is not a {type} array");
            return [];
        }

        T[] array = new T[(block.Length - 1) / size];
        block.AsSpan(1).CopyTo(MemoryMarshal.AsBytes(array.AsSpan()));
        return array;
    }

    static T GetParts<T>(string key, T defaultValue, T tooShort) where T : unmanaged
    {
        if (!HasKey(key)) return defaultValue;
        float[] parts = GetFloatArray(key);
        // A Vector3 needs 12 bytes, so two stored floats (8 bytes) give tooShort, as does the
        // empty array that GetFloatArray returns for damaged data. Floats beyond the needed ones
        // are ignored.
        return parts.Length * sizeof(float) < Unsafe.SizeOf<T>() ? tooShort : MemoryMarshal.Read<T>(MemoryMarshal.AsBytes(parts.AsSpan()));
    }

    static T[] Filled<T>(T value, int size)
    {
        T[] array = new T[size];
        Array.Fill(array, value);
        return array;
    }

    /// <summary>Empty if the text isn't Base64.</summary>
    static byte[] Decode(string text)
    {
        // Four characters of Base64 hold at most three bytes, so this room always suffices and a
        // failure can only mean invalid text.
        byte[] room = new byte[text.Length];
        return Convert.TryFromBase64String(text, room, out int length) ? room[..length] : [];
    }

    static T[] Corrupt<T>(string key)
    {
        Stage.Log.Error($"Corrupt preference file for {key}");
        return [];
    }
}
