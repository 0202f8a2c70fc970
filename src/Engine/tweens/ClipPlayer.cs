using Felthaven.Engine.Frame;
using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Tweens;

/// <summary>Plays the clips of an object by their names, one at a time. Switched off, it stands still.</summary>
public sealed class ClipPlayer : Component
{
    Clip? playing;
    float time;
    float called;
    long startFrame;
    bool paused;

    public Clip[] Clips { get; set; } = [];

    /// <summary>Name of the clip that plays by itself when the object is first active; empty for none.</summary>
    public string PlaysAtStart { get; set; } = "";

    public float Speed { get; set; } = 1f;

    public bool RealTime { get; set; }

    public bool IsPlaying => playing != null && !paused;

    /// <summary>Name of the clip that plays or is paused; empty for none.</summary>
    public string Current => playing?.Name ?? "";

    /// <summary>Called with each text of a clip. Set when the object is built, and kept by copies.</summary>
    public Action<string>? WhenTold { get; set; }

    /// <summary>From its start, also when it is playing already. An unknown name is reported and plays nothing.</summary>
    public void Play(string name)
    {
        if (Find(name) is not { } clip)
        {
            ErrorLog.Report($"{this} has no clip \"{name}\".");
            return;
        }

        playing = clip;
        paused = false;
        Rewind();
    }

    /// <summary>Everything stays as it stands; the rest of the clip's calls don't come.</summary>
    public void Stop() => playing = null;

    public void Pause() => paused = true;

    public void Resume() => paused = false;

    /// <summary>Back to the first picture; plays on if it was playing.</summary>
    public void Rewind()
    {
        time = 0f;
        called = -1f;
        startFrame = Clock.FrameNumber;
        playing?.ShowStart();
    }

    protected internal override void OnCreated()
    {
        playing = null;
        paused = false;
        if (PlaysAtStart.Length > 0) Play(PlaysAtStart);
    }

    protected internal override void OnMotion()
    {
        // Time counts from the frame after the start, as for every tween.
        if (playing is not { } clip || paused || startFrame == Clock.FrameNumber) return;
        time += (RealTime ? Clock.RealDelta : Clock.Delta) * Speed;
        bool over = time >= clip.Length;
        clip.Show(MathF.Min(time, clip.Length));
        // Off before the last calls, so that one of them may play the next clip.
        if (over && !clip.Loops) playing = null;
        CallUntil(clip, time, toTheEnd: over);
        if (!over || playing != clip || startFrame == Clock.FrameNumber) return;
        time = clip.Length > 0f ? time % clip.Length : 0f;
        called = -1f;
        clip.Show(time);
        CallUntil(clip, time, toTheEnd: false);
    }

    Clip? Find(string name) => Array.Find(Clips, clip => clip.Name == name);

    void CallUntil(Clip clip, float now, bool toTheEnd)
    {
        float before = called;
        called = now;
        foreach (ClipCall call in clip.Calls)
        {
            if (call.At <= before || call.At > now && !toTheEnd) continue;
            // A call may stop the clip or play another one, which drops the calls that are left; at the end of the clip they all come.
            if (!toTheEnd && (playing != clip || startFrame == Clock.FrameNumber)) return;
            Call(call);
        }
    }

    void Call(ClipCall call)
    {
        try
        {
            call.Operation?.Invoke();
            if (call.Text.Length > 0) WhenTold?.Invoke(call.Text);
        }
        catch (Exception problem)
        {
            ErrorLog.Report(problem, this);
        }
    }
}
