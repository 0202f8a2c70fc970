namespace Felthaven.Game.App.Sound;

/// <summary>What is asked for while the sounds are still being read is heard as soon as it is at hand.</summary>
public sealed partial class JukeBox
{
    readonly HashSet<string> onTheWay = [];
    readonly Dictionary<string, (bool Loop, float Volume)> askedEarly = [];
    (string ID, bool Loop)? earlyMusic;
    bool listRead;

    void Remember(string ID, bool loop, float volume)
    {
        if (!listRead || onTheWay.Contains(ID)) askedEarly[ID] = (loop, volume);
    }

    void ListIsRead()
    {
        listRead = true;
        // Ids that nobody knows, or that belong to another part of the game, are never heard.
        foreach (string id in askedEarly.Keys.Except(onTheWay).ToArray()) askedEarly.Remove(id);
        if (earlyMusic is { } music) PlayBgm(music.ID, music.Loop);
    }

    void Arrived(SoundStuff sound)
    {
        onTheWay.Remove(sound.soundId);
        if (askedEarly.Remove(sound.soundId, out (bool Loop, float Volume) asked)) Play(sound.soundId, asked.Loop, asked.Volume);
        else if (sound.soundId == Ambience && bgm != null) AttachEnviroment(bgmId);
    }
}
