using System.Globalization;

namespace Felthaven.Core.Data.Records;

/// <summary>Reads texts of a table that hold several values, separated by "//".</summary>
public abstract partial class BS_DATA
{
    public static string[] GetArrayString(string text) => text.Split("//");

    /// <summary>The whole numbers among the values; others are reported and left out.</summary>
    public static int[] GetArrayInt(string text)
    {
        var numbers = new List<int>();
        foreach (var value in GetArrayString(text))
        {
            if (int.TryParse(value, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number))
                numbers.Add(number);
            else
                Log.Error($"\"{value}\" in \"{text}\" is no whole number.");
        }
        return [.. numbers];
    }

    /// <summary>Red, green and blue from 0 to 1, of "255//128//0"; black when one is missing.</summary>
    public static (float Red, float Green, float Blue) GetColor(string text)
    {
        var values = GetArrayString(text);
        return values.Length < 3 ? default : (Part(values[0]), Part(values[1]), Part(values[2]));

        static float Part(string value) => float.Parse(value, CultureInfo.InvariantCulture) / 255;
    }
}
