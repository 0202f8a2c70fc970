/*
 * Builds a board of buttons from the game's sound list, with bars below that show what plays.
 * Music and other sounds are told apart by their type, because music goes through PlayBgm and the
 * rest through Play. Key turns a running number into a place in the grid.
 */
namespace Felthaven.Game.Places;

/// <summary>A button for each sound, and a bar for each that plays: music that fades can be seen as well as heard.</summary>
static class SoundsPlace
{
    const int Columns = 7;
    const int Wide = 172;
    const int High = 40;

    [Place("sounds", "every sound of the game, and how music fades into other music")]
    public static SceneObject Build()
    {
        // If the asset is missing, empty text is read instead, so the place still opens.
        SoundStuff[] sounds = [.. SoundList.Read(AssetFiles.Instant.LoadAsset<TextAsset>(JukeBox.ListPath)?.Text ?? "")];
        SoundStuff[] music = [.. sounds.Where(sound => sound.soundType == SoundType.SoundTypeBgm)];
        InterfaceRoot root = InterfaceRoot.WithCamera("Sounds");
        root.Children =
        [
            new Panel
            {
                // The first row holds the music, the button that stops it and, in its last two
                // columns, the sound switches. That leaves room for four pieces of music. Other
                // sounds start at number 7, the second row.
                Children =
                [
                    .. music.Select((sound, i) => Key(sound.soundId, i, () => JukeBox.Instant.PlayBgm(sound.soundId, true))),
                    Key("No music", music.Length, () => JukeBox.Instant.StopBgm()),
                    Key("Sound off", Columns - 2, () => JukeBox.Instant.MuteVolume(true)),
                    Key("Sound on", Columns - 1, () => JukeBox.Instant.MuteVolume(false)),
                    .. sounds.Except(music)
                        .Select((sound, i) => Key(sound.soundId, i + Columns, () => JukeBox.Instant.Play(sound.soundId, false))),
                    new SoundBars { At = new(0, -300) },
                ],
            },
        ];
        return new SceneObject { Children = [root] };
    }

    /// <summary>
    /// Numbers run from left to right, then down. Number 9 is column 2 of row 1, so x is (2 - 3) *
    /// 180 = -180 and y is 320 - 52 = 268.
    /// </summary>
    static MenuButton Key(string text, int place, Action clicked) => new(text, size: ButtonSize.Small)
    {
        Name = text,
        Width = Wide,
        At = new((place % Columns - Columns / 2) * (Wide + 8), 320 - place / Columns * (High + 12)),
        Clicked = clicked,
    };
}
