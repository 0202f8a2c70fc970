/*
 * Turns the list's text into SoundStuff entries, from which JukeBox.ReadList fills its table by
 * id, a later entry replacing an earlier one with the same id. Read splits each line into tokens
 * and alternates between looking for a known key and taking the next token as its value, which Set
 * stores.
 */
namespace Felthaven.Game.App.Sound;

/// <summary>Reads "Sound/SoundListConfig.txt": one sound a line, as key=value pairs.</summary>
public static class SoundList
{
    /// <summary>Only one separator may stand between a key and its value: with blanks around "=", the value is read as empty.</summary>
    public static IEnumerable<SoundStuff> Read(string text)
    {
        foreach (string line in text.Split("\r\n"))
        {
            SoundStuff stuff = new();
            string key = "";
            foreach (string token in line.Split('\t', ' ', '='))
            {
                if (key == "")
                {
                    // Other tokens are skipped, including the empty ones between repeated blanks.
                    if (token is "id" or "type" or "group" or "name" or "bgmid") key = token;
                    continue;
                }

                Set(stuff, key, token);
                key = "";
            }

            // Drops lines without an id, such as an empty one at the end.
            if (stuff.soundId != "") yield return stuff;
        }
    }

    static void Set(SoundStuff stuff, string key, string value)
    {
        switch (key)
        {
            case "id":
                stuff.soundId = value;
                break;
            case "type":
                // An unknown type counts as music, which JukeBox doesn't load in advance.
                stuff.soundType = value switch
                {
                    "ENVIROMENT" => SoundType.SoundTypeEnviroment,
                    "EFFECT" => SoundType.SoundTypeEffect,
                    "UI" => SoundType.SoundTypeUI,
                    _ => SoundType.SoundTypeBgm,
                };
                break;
            case "group":
                // An unknown group counts as global, whose sounds ChangeScene keeps loaded.
                stuff.soundGroup = value switch
                {
                    "LOBBY" => SoundStuffGroup.StuffGroupLobby,
                    "BATTLE" => SoundStuffGroup.StuffGroupBattle,
                    _ => SoundStuffGroup.StuffGroupGlobal,
                };
                break;
            case "name":
                stuff.soundFilename = value;
                break;
            // Read passes only the five keys it knows, so this is "bgmid".
            default:
                stuff.attachBgmId = value;
                break;
        }
    }
}
