using Felthaven.Engine.Services.Sound;

namespace Felthaven.Game.App.Sound;

/// <summary>Plays every sound of the game by its id.</summary>
public sealed partial class JukeBox : MonoSingleton<JukeBox>
{
    const string ResourcePath = "Sound/";
    public const string ListPath = "Sound/SoundListConfig.txt";

    readonly Dictionary<string, SoundStuff> stuff = [];
    readonly Dictionary<string, SoundSource> effInstance = [];
    readonly List<SoundSource> dynamicInstance = [];
    readonly Stack<SoundSource> idleSources = [];
    readonly List<SoundStuff> scheduleLoad = [];
    SoundStuffGroup currGroupID = SoundStuffGroup.StuffGroupLobby;
    float effVolume = 1f;
    bool effMute;
    bool loadAsked;

    /// <summary>Reads the sound list, once.</summary>
    public void Load()
    {
        if (loadAsked) return;
        loadAsked = true;
        Run(ReadList());
    }

    /// <summary>
    /// Starts a sound from its beginning, higher or lower and further left or right if wanted. Sounds that belong to another part of the
    /// game are ignored.
    /// </summary>
    public void Play(string ID, bool loop, float volume = 1f, float pitch = 1f, float pan = 0f)
    {
        if (!effInstance.TryGetValue(ID, out SoundSource? source))
        {
            Remember(ID, loop, volume);
            return;
        }

        StopFading(source);
        source.Volume = effVolume * volume;
        source.Loop = loop;
        source.Mute = effMute;
        (source.Pitch, source.Pan) = (pitch, pan);
        source.Play();
    }

    public void Stop(string ID)
    {
        askedEarly.Remove(ID);
        if (effInstance.TryGetValue(ID, out SoundSource? source)) source.Stop();
    }

    /// <summary>
    /// Plays a sound that may overlap with itself or others, such as that of colliding balls. Null if more than
    /// <paramref name="maxChannel"/> such sounds are playing already, or if this one doesn't exist. The source plays other sounds once this
    /// one has ended.
    /// </summary>
    public SoundSource? PlayAudioSource(string ID, bool loop, float volume, int maxChannel, float pitch = 1f, float pan = 0f)
    {
        if (dynamicInstance.Count > maxChannel || ClipOf(ID) is not { } clip) return null;
        SoundSource source = idleSources.Count > 0 ? idleSources.Pop() : Object.Add(new SoundSource());
        (source.Clip, source.Loop, source.Volume, source.Mute) = (clip, loop, effVolume * volume, effMute);
        (source.Pitch, source.Pan) = (pitch, pan);
        source.Play();
        dynamicInstance.Add(source);
        return source;
    }

    /// <summary>Adds a sound to another object without starting it. Null if there is no such file.</summary>
    public SoundSource? CreateAudioSource(SceneObject target, bool isBGM, string path)
    {
        SoundClip? clip = AssetFiles.Instant.LoadAsset<SoundClip>(path);
        if (clip == null) LogFile.Write("failload");
        return CreateAudioSource2(target, isBGM, clip);
    }

    public SoundSource? CreateAudioSource2(SceneObject target, bool isBGM, SoundClip? clip)
    {
        if (clip == null) return null;
        return target.Add(new SoundSource
        {
            Clip = clip,
            Loop = isBGM,
            Mute = isBGM ? bgmMute : effMute,
            Volume = isBGM ? bgmVolume : effVolume,
        });
    }

    /// <summary>Applies to effects that start from now on.</summary>
    public void SetEffectVolume(float volume) => effVolume = Math.Clamp(volume, 0f, 1f);

    public void SetEffectMute(bool mute)
    {
        effMute = mute;
        foreach ((string id, SoundSource source) in effInstance)
        {
            if (id != Ambience) source.Mute = mute;
        }
    }

    /// <summary>Sets music and effects to silent or to full volume: music at once, each effect when it next starts.</summary>
    public void MuteVolume(bool mute)
    {
        effVolume = mute ? 0f : 1f;
        SetBgmVolume(effVolume);
        if (effInstance.TryGetValue(Ambience, out SoundSource? ambience)) ambience.Volume = bgmVolume;
    }

    /// <summary>Loads the sounds of another part of the game and removes those of the last one.</summary>
    public void ChangeScene(int changeGroupID)
    {
        SoundStuffGroup group = (SoundStuffGroup)changeGroupID;
        foreach ((string id, SoundSource source) in effInstance.ToArray())
        {
            if (stuff[id].soundGroup == SoundStuffGroup.StuffGroupGlobal || stuff[id].soundGroup == group) continue;
            source.Remove();
            effInstance.Remove(id);
        }

        AddScheduleSoundLoad(group);
        currGroupID = group;
    }

    /// <summary>Loads the sounds of a match, whichever scene it is.</summary>
    public void ChangeScene(KWSceneManager.SceneType scene)
    {
        SoundStuffGroup group = GetSceneToGroupID(scene);
        if (group != currGroupID) ChangeScene((int)group);
    }

    public static SoundStuffGroup GetSceneToGroupID(KWSceneManager.SceneType scene) => SoundStuffGroup.StuffGroupBattle;

    protected override void OnFrame()
    {
        foreach (SoundStuff waiting in scheduleLoad) Run(Preload(waiting));
        scheduleLoad.Clear();
        for (int i = dynamicInstance.Count - 1; i >= 0; i--)
        {
            if (dynamicInstance[i].IsPlaying) continue;
            idleSources.Push(dynamicInstance[i]);
            dynamicInstance.RemoveAt(i);
        }

        Fade();
    }

    protected override void OnDestroyed() => Destroy();

    IEnumerator<Wait> ReadList()
    {
        yield return Wait.Frame;
        string list = AssetFiles.Instant.LoadAsset<TextAsset>(ListPath)?.Text ?? "";
        foreach (SoundStuff entry in SoundList.Read(list)) stuff[entry.soundId] = entry;
        Ready();
        AddScheduleSoundLoad(SoundStuffGroup.StuffGroupGlobal);
        AddScheduleSoundLoad(currGroupID);
        ListIsRead();
    }

    void AddScheduleSoundLoad(SoundStuffGroup group)
    {
        foreach (SoundStuff one in stuff.Values)
        {
            if (one.soundGroup != group || one.soundType == SoundType.SoundTypeBgm) continue;
            scheduleLoad.Add(one);
            onTheWay.Add(one.soundId);
        }
    }

    IEnumerator<Wait> Preload(SoundStuff waiting)
    {
        Task<SoundClip?> loading = AssetFiles.LoadAssetAsync<SoundClip>(PathOf(waiting));
        if (!loading.IsCompleted) yield return Wait.For(loading);
        // While the sound was loading, the game may have changed to another group of sounds.
        bool wanted = waiting.soundGroup == SoundStuffGroup.StuffGroupGlobal || waiting.soundGroup == currGroupID;
        if (wanted && !effInstance.ContainsKey(waiting.soundId) && loading.Result is { } clip)
        {
            effInstance[waiting.soundId] = Object.Add(new SoundSource { Clip = clip, Volume = effVolume });
        }

        Arrived(waiting);
    }

    SoundClip? ClipOf(string ID)
    {
        if (effInstance.TryGetValue(ID, out SoundSource? loaded)) return loaded.Clip;
        return stuff.TryGetValue(ID, out SoundStuff? wanted) ? AssetFiles.Instant.LoadAsset<SoundClip>(PathOf(wanted)) : null;
    }

    static string PathOf(SoundStuff wanted) => ResourcePath + wanted.soundFilename;
}
