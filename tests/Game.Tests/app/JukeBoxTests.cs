/*
 * Checks how the juke box reads its list of sounds, fades music, and limits and mutes effects.
 * Most tests call Open, which writes the list and two WAV files and loads them; they then ask for
 * sounds, run frames to let fades and reading go on, and look at the sources that Playing finds on
 * the stage. Volumes are compared at chosen moments, so the running times in the tests belong to
 * the lengths of the fades and clips.
 */
using Felthaven.Engine.Services.Sound;

namespace Felthaven.Game.Tests.App;

public sealed class JukeBoxTests : GameTest
{
    /// <summary>
    /// Music and ambience share the long clip and effects share the short one, so tests tell them
    /// apart by length, volume or looping. LOST names a file that Open doesn't write, and sounds
    /// without a group belong to all scenes.
    /// </summary>
    const string List =
        "id=BGM_01 type=BGM name=long\r\nid=BGM_02 type=BGM name=long\r\nid=ENVIROMENT_03 type=ENVIROMENT name=long\r\n"
        + "id=HIT type=EFFECT name=short\r\nid=CHIP type=UI group=LOBBY name=short\r\nid=CUE type=EFFECT group=BATTLE name=short\r\n"
        + "id=LOST type=EFFECT name=missing\r\n";

    static JukeBox Box => JukeBox.Instant;

    /// <summary>
    /// Fields may come in any order with several blanks between them, and an unknown type reads as
    /// music. An entry without an id is dropped, and so is one with blanks around its equals sign.
    /// In the sixth case the line break is a bare \n: both lines then form one entry, where the
    /// first id and the last name win.
    /// </summary>
    [Theory]
    [InlineData("id=A type=EFFECT", "A SoundTypeEffect StuffGroupGlobal ")]
    [InlineData("name=a.wav\t\tgroup=BATTLE   id=A type=??", "A SoundTypeBgm StuffGroupBattle a.wav")]
    [InlineData("id = A", "")]
    [InlineData("id= type=UI", "")]
    [InlineData("type=UI name=a", "")]
    [InlineData("id=A name=a\nid=B name=b", "A SoundTypeBgm StuffGroupGlobal b")]
    [InlineData("id=A\r\n\r\nid=B\r\n", "A SoundTypeBgm StuffGroupGlobal ;B SoundTypeBgm StuffGroupGlobal ")]
    public void The_list_of_sounds_is_read_as_designers_write_it(string text, string read) =>
        Assert.Equal(
            read,
            string.Join(';', SoundList.Read(text).Select(s => $"{s.soundId} {s.soundType} {s.soundGroup} {s.soundFilename}")));

    [Fact]
    public void Old_music_falls_while_the_new_rises()
    {
        Open();
        Box.PlayBgm("BGM_01", true);
        Run(1);
        SoundSource old = Assert.Single(Playing());
        Assert.Equal(1f, old.Volume);
        Box.PlayBgm("BGM_01", true);
        // Asking for the track that already plays mustn't start it again.
        Assert.Same(old, Assert.Single(Playing()));

        Box.PlayBgm("BGM_02", true);
        Run(0.2);
        // The clip can't tell the new track from the old one or from its ambience, as all three
        // use the same file. The low volume early in the fade does.
        SoundSource next = Playing().Single(source => source != old && source.Clip == old.Clip && source.Volume < 0.5f);
        // The fade is linear and takes 0.8 seconds: after 0.2 the old track has lost a quarter and
        // the new one has gained a quarter. The tolerance allows for a frame more or less.
        Assert.Equal(0.75f, old.Volume, 0.03f);
        Assert.Equal(0.25f, next.Volume, 0.03f);
        Run(0.7);
        Assert.False(old.IsAlive());
        Assert.Equal(1f, next.Volume);
    }

    [Fact]
    public void Sounds_that_are_still_being_read_hold_nobody_up_and_only_the_last_music_chosen_is_heard()
    {
        // With worker threads the files are read in real time, not in frame time, so the test
        // can't know how many frames it takes and runs them until the sound comes.
        Stage.UsesWorkerThreads = true;
        Open();
        Box.PlayBgm("BGM_01", true);
        Box.PlayBgm("BGM_02", true);
        Box.StopBgm();
        Box.PlayBgm("BGM_01", true);
        Assert.True(SpinWait.SpinUntil(() => FrameWith(1), 10_000), "No music came.");
        Run(1);
        // BGM_01 brings no ambience, so a second source here would be a track from an earlier
        // request that finished reading late.
        Assert.Equal(1f, Assert.Single(Playing()).Volume);
        Assert.True(SpinWait.SpinUntil(() => FrameWith(2), 10_000), "No effect came.");

        static bool FrameWith(int sounds)
        {
            Run(0.02);
            // The effect is asked for again in each frame, since a request made before its clip is
            // ready may come to nothing.
            if (sounds > 1) Box.Play("HIT", true);
            return Playing().Count == sounds;
        }
    }

    [Fact]
    public void Sounds_requested_while_the_files_are_still_being_read_play_afterwards()
    {
        // No frame runs after loading, so none of the requests below finds its clip ready.
        Open(wait: 0);
        Box.PlayBgm("BGM_01", true);
        Box.PlayBgm("BGM_02", true);
        foreach (string id in (string[])["HIT", "CUE", "LOST", "nothing"]) Box.Play(id, true, 0.5f);
        Assert.Empty(Playing());
        Run(1);
        // Only the music, its ambience and HIT play: CUE belongs to matches, and the other two have no file.
        Assert.Equal([0.5f, 1f, 1f], Playing().Select(source => source.Volume).Order());
        Box.ChangeScene(2);
        Run(0.1);
        // The change to a match neither stops what plays nor starts CUE, which was asked for in
        // the lobby.
        Assert.Equal(3, Playing().Count);

        Box.Play("CHIP", true);
        Box.Stop("CHIP");
        Run(0.1);
        Assert.Equal(3, Playing().Count);
    }

    /// <summary>
    /// The steps count sources: BGM_02 with its ambience makes two, StopBgm leaves the looping
    /// ambience, an unknown track changes nothing, and BGM_01 ends the ambience so that only the
    /// music is left.
    /// </summary>
    [Fact]
    public void One_track_brings_its_ambience_and_another_ends_it()
    {
        Open();
        Box.PlayBgm("BGM_02", true);
        Run(1);
        Assert.Equal(2, Playing().Count);
        Box.StopBgm();
        Run(1);
        Assert.True(Assert.Single(Playing()).Loop);
        Box.PlayBgm("nothing", true);
        Run(1);
        Assert.Single(Playing());
        Box.PlayBgm("BGM_01", true);
        Run(1);
        Assert.Single(Playing());
    }

    [Fact]
    public void Tables_have_the_music_and_murmur_of_a_venue_and_the_lobby_gets_its_own_back()
    {
        Open();
        OpenPlace("home");
        GlobalGameData.Instant.matchType = MatchType.Exercise;
        foreach (KWSceneManager.SceneType scene in new[]
        {
            KWSceneManager.SceneType.LobbyScene2, KWSceneManager.SceneType.GameScene, KWSceneManager.SceneType.LobbyScene2,
        })
        {
            KWSceneManager.Instant.ChangeScene(scene);
            // Two seconds cover the change of scene and the fade after it. A source of the old
            // music that still loops would spoil the count.
            Run(2);
            // A table has two loops, its music and the murmur; the lobby has only its music.
            Assert.Equal(scene == KWSceneManager.SceneType.GameScene ? 2 : 1, Playing().Count(static source => source.Loop));
        }
    }

    [Fact]
    public void Music_started_while_sound_is_off_is_heard_once_it_is_on()
    {
        Open();
        Box.MuteVolume(true);
        Box.PlayBgm("BGM_02", true);
        Run(0.3);
        Assert.All(Playing(), source => Assert.Equal(0f, source.Volume));
        Run(1);
        Box.MuteVolume(false);
        // The fade went on while the sound was off, so both sources stand at full volume at once
        // and don't begin to rise only now.
        Assert.Equal([1f, 1f], Playing().Select(source => source.Volume));
        Box.MuteVolume(true);
        Box.PlayBgm("BGM_01", true);
        // A fade that starts while the sound is off must not lift any source above zero on its
        // way.
        Run(0.3);
        Assert.All(Playing(), source => Assert.Equal(0f, source.Volume));
    }

    [Fact]
    public void The_options_switch_music_and_effects_off_and_on_again()
    {
        Open();
        Box.PlayBgm("BGM_01", true);
        Run(1);
        // The change of track is still under way when the options switch, so the outgoing track,
        // the new one and its ambience must all obey.
        Box.PlayBgm("BGM_02", true);
        Box.Play("HIT", true);
        foreach (bool[] isOn in (bool[][])[[false, true], [true, false], [true, true]])
        {
            for (int option = 0; option < isOn.Length; option++)
            {
                NetData.Instant.optionStates[option] = isOn[option];
                NetData.Instant.SetOptionState(option);
            }

            // Balls that collide have sources of their own.
            Box.PlayAudioSource("HIT", false, 1f, 1);
            // Option 0 governs effects and option 1 music. The clip's length tells which: the long
            // one lasts 30 seconds, the short one 0.1.
            Assert.All(Playing(), source => Assert.Equal(!isOn[source.Clip!.Seconds > 1 ? 1 : 0], source.Mute));
            Run(0.2);
        }
    }

    [Fact]
    public void Effects_play_in_the_scenes_of_their_group_and_only_a_few_extra_copies_play_at_once()
    {
        Open();
        Box.Play("HIT", false, 0.5f);
        Box.Play("CUE", false);
        Box.Play("LOST", false);
        Box.Stop("nothing");
        // Only HIT is heard: CUE belongs to matches and LOST has no file. Stopping an unknown
        // sound does no harm.
        Assert.Equal(0.5f, Assert.Single(Playing()).Volume);
        Box.ChangeScene(2);
        Run(0.02);
        Box.Play("CUE", false);
        Box.Play("CHIP", false);
        // HIT, begun in the lobby, still has most of its 0.1 seconds left and plays beside CUE.
        // CHIP belongs to the lobby and stays silent here.
        Assert.Equal(2, Playing().Count);
        Run(0.2);

        for (int i = 0; i < 3; i++) Assert.NotNull(Box.PlayAudioSource("CHIP", false, 1f, 2));
        // With 2 as the limit three copies start and the fourth is refused with null. After 0.2
        // seconds the short copies have ended and there is room again.
        Assert.Null(Box.PlayAudioSource("CHIP", false, 1f, 2));
        Run(0.2);
        Assert.NotNull(Box.PlayAudioSource("CHIP", false, 1f, 2));
        Assert.Null(Box.PlayAudioSource("nothing", false, 1f, 2));
    }

    [Fact]
    public void An_effect_started_anew_is_not_carried_off_by_its_own_fade_out()
    {
        Open();
        Box.Play("ENVIROMENT_03", true);
        Box.StopFadeOutEnd("ENVIROMENT_03", 0.4f);
        Run(0.2);
        Assert.Equal(0.5f, Assert.Single(Playing()).Volume, 0.06f);
        // Playing it again ends the fade. The frames that follow run past the moment when the old
        // fade would have stopped the sound.
        Box.Play("ENVIROMENT_03", true);
        Run(0.4);
        Assert.Equal(1f, Assert.Single(Playing()).Volume);
        Box.StopFadeOutEnd("ENVIROMENT_03", 0.4f);
        Run(0.5);
        Assert.Empty(Playing());
    }

    /// <summary>
    /// Writes the files before loading, then runs a few frames so that the clips are ready. A wait
    /// of 0 leaves them unread, for tests of early requests.
    /// </summary>
    void Open(double wait = 0.1)
    {
        AddResource("Sound/SoundListConfig.txt", List);
        AddResource("Sound/long.wav", TestSound.Tone(30));
        AddResource("Sound/short.wav", TestSound.Tone(0.1));
        Box.Load();
        if (wait > 0) Run(wait);
    }

    static List<SoundSource> Playing() => [.. Stage.FindAll<SoundSource>().Where(source => source.IsPlaying)];
}
