namespace Felthaven.Game.App.Sound;

/// <summary>Sounds that are asked for before they are loaded play as soon as they are.</summary>
public sealed partial class JukeBox
{
    readonly HashSet<string> onTheWay = [];
    readonly Dictionary<string, (bool Loop, float Volume)> askedEarly = [];
    (string ID, bool Loop)? earlyMusic;
    bool listRead;

    void Remember(string ID, bool loop, float volume)
    {
        if (!listRead || onTheWay.Contains(ID)) askedEarly[ID] = (loop, volume);
        else if (!stuff.ContainsKey(ID)) Stage.Log.Warning($"There is no sound \"{ID}\".");
    }

    void ListIsRead()
    {
        listRead = true;
        // Drops sounds of other parts of the game, which aren't loaded, and logs unknown ones.
        foreach ((string id, (bool loop, float volume)) in askedEarly.Where(asked => !onTheWay.Contains(asked.Key)).ToArray())
        {
            askedEarly.Remove(id);
            Remember(id, loop, volume);
        }

        if (earlyMusic is { } music) PlayBgm(music.ID, music.Loop);
    }

    void Arrived(SoundStuff sound)
    {
        onTheWay.Remove(sound.soundId);
        if (askedEarly.Remove(sound.soundId, out (bool Loop, float Volume) asked)) Play(sound.soundId, asked.Loop, asked.Volume);
        else if (sound.soundId == Ambience && bgm != null) AttachEnviroment(bgmId);
    }
}
