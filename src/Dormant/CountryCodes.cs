// Dormant until a menu names countries by their code.
using Felthaven.Core;

namespace Felthaven.Game.Dormant;

/// <summary>Countries by their code in small letters, from "Prologue/countrycode.csv": a code, a comma and the name on each line.</summary>
public sealed class CountryCodes
{
    readonly List<(string Code, string Name)> countries = [];

    public CountryCodes(TextAsset? file)
    {
        if (file == null)
        {
            Log.Error("The file was not found.");
            countries = [("kr", "South-Korea"), ("jp", "Japan"), ("tw", "Taiwan"), ("us", "United-States"), ("", "Unknown")];
            return;
        }
        foreach (var line in file.Text.Split('\r', '\n'))
        {
            var fields = line.Split(',');
            if (fields.Length > 1)
                countries.Add((fields[0].ToLowerInvariant(), fields[1]));
        }
    }

    /// <summary>Empty when no country has this code.</summary>
    public string getCountryName(string code) => countries.Find(country => country.Code == code).Name ?? "";

    public string getISOCountryCode(string name) => countries.Find(country => country.Name == name).Code ?? "";
}
