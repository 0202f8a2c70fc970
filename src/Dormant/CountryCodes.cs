// Dormant until a menu names countries by their code, or places by their telephone prefix.
using System.Globalization;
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

    /// <summary>Name of a place by its telephone prefix; a place without a name is its number.</summary>
    public static string ProcessLocation(int location) => location switch
    {
        0 or 2 => Texts.Get(Say.Seoul),
        31 => Texts.Get(Say.Gyeonggi),
        32 => Texts.Get(Say.Incheon),
        33 => Texts.Get(Say.Gangwon),
        41 => Texts.Get(Say.Chungnam),
        42 => Texts.Get(Say.Daejeon),
        43 => Texts.Get(Say.Chungbuk),
        51 => Texts.Get(Say.Busan),
        52 => Texts.Get(Say.Ulsan),
        53 => Texts.Get(Say.Daegu),
        54 => Texts.Get(Say.Gyeongbuk),
        55 => Texts.Get(Say.Gyeongnam),
        61 => Texts.Get(Say.Jeonnam),
        62 => Texts.Get(Say.Gwangju),
        63 => Texts.Get(Say.Jeonbuk),
        64 => Texts.Get(Say.Jeju),
        99 => Texts.Get(Say.Elsewhere),
        _ => location.ToString(CultureInfo.InvariantCulture),
    };
}
