/*
 * Keeps the current track in bgm while the tracks it replaced fade out in a list. PlayBgm creates
 * a silent source, Raise loads its clip and starts the rise, and Fade, run from OnFrame, moves
 * each entry of fading along and drops it when done. Effects ended by StopFadeOutEnd share that
 * list. Each track gets a source of its own that is removed after its fade-out, whereas effect
 * sources stay in effInstance and are only stopped.
 */
using Felthaven.Engine.Services.Sound;

namespace Felthaven.Game.App.Sound;

/// <summary>Plays the music, one track at a time, and the background noise that goes with two of the tracks.</summary>
public sealed partial class JukeBox
{
    const string Ambience = "ENVIROMENT_03";
    const float CrossFade = 0.8f;

    readonly List<FadingSound> fading = [];
    FadingSound? bgm;
    string bgmId = "";
    float bgmVolume = 1f;
    bool bgmMute;

    /// <summary>Fades from the current track to this one. A track that plays already just goes on.</summary>
    public void PlayBgm(string ID, bool loop)
    {
        if (bgm != null && bgmId == ID) return;
        StopBgm();
        // Must follow StopBgm, which clears earlyMusic. ListIsRead then calls PlayBgm again, now
        // with the list filled.
        if (!listRead) earlyMusic = (ID, loop);
        if (stuff.GetValueOrDefault(ID) is not { soundType: SoundType.SoundTypeBgm } track) return;
        bgm = new FadingSound(Object.Add(new SoundSource { Loop = loop, Volume = 0f, Mute = bgmMute }), bgmVolume, 0f);
        bgmId = ID;
        Run(Raise(bgm, track));
        AttachEnviroment(ID);
    }

    /// <summary>Fades the music out. Its background noise goes on.</summary>
    public void StopBgm()
    {
        earlyMusic = null;
        if (bgm == null) return;
        bgm.FadeTo(0f, CrossFade);
        // A track still rising is in the list already; a second entry would advance it twice a
        // frame.
        if (!fading.Contains(bgm)) fading.Add(bgm);
        bgm = null;
    }

    public void StopFadeOutEnd(string ID, float fadeOutTime)
    {
        if (!effInstance.TryGetValue(ID, out SoundSource? source)) return;
        StopFading(source);
        // The current volume counts as level 1, so a source at 0.5 falls from 0.5, without a jump.
        FadingSound ending = new(source, source.Volume, 1f);
        ending.FadeTo(0f, fadeOutTime);
        fading.Add(ending);
    }

    public void SetBgmVolume(float volume)
    {
        bgmVolume = Math.Clamp(volume, 0f, 1f);
        bgm?.Volume = bgmVolume;
        foreach (FadingSound sound in fading)
        {
            if (IsMusic(sound)) sound.Volume = bgmVolume;
        }
    }

    public void SetBgmMute(bool mute)
    {
        bgmMute = mute;
        bgm?.Source.Mute = mute;
        foreach (FadingSound sound in fading)
        {
            if (IsMusic(sound)) sound.Source.Mute = mute;
        }

        if (effInstance.TryGetValue(Ambience, out SoundSource? ambience)) ambience.Mute = mute;
    }

    IEnumerator<Wait> Raise(FadingSound music, SoundStuff track)
    {
        Task<SoundClip?> loading = AssetFiles.LoadAssetAsync<SoundClip>(PathOf(track));
        if (!loading.IsCompleted) yield return Wait.For(loading);
        // The music may have been changed or stopped during loading. StopBgm has then handed this
        // source to Fade, which removes it.
        if (music != bgm) yield break;
        music.Source.Clip = loading.Result;
        music.Source.Play();
        music.FadeTo(1f, CrossFade);
        fading.Add(music);
    }

    bool IsMusic(FadingSound sound) => !effInstance.ContainsValue(sound.Source);

    void StopFading(SoundSource source)
    {
        // A lambda would leave garbage at each hit of a ball.
        for (int i = fading.Count - 1; i >= 0; i--)
        {
            if (fading[i].Source == source) fading.RemoveAt(i);
        }
    }

    void AttachEnviroment(string musicId)
    {
        // If the noise is still loading, Arrived calls this again afterwards, provided there is a
        // current track.
        if (!effInstance.TryGetValue(Ambience, out SoundSource? ambience)) return;
        if (musicId is not ("BGM_02" or "BGM_WR01_01_A"))
        {
            ambience.Stop();
            return;
        }

        // Between the two tracks the noise goes on without a restart.
        if (ambience.IsPlaying) return;
        ambience.Volume = bgmVolume;
        ambience.Mute = bgmMute;
        ambience.Loop = true;
        ambience.Play();
    }

    void Fade()
    {
        for (int i = fading.Count - 1; i >= 0; i--)
        {
            FadingSound sound = fading[i];
            if (!sound.Advance(Clock.Delta)) continue;
            fading.RemoveAt(i);
            // A track that has finished rising only leaves the list and plays on.
            if (sound == bgm) continue;
            sound.Source.Stop();
            if (IsMusic(sound)) sound.Source.Remove();
        }
    }
}
