namespace Felthaven.Engine.Frame;

/// <summary>The moment that a picture shows.</summary>
/// <param name="Ahead">Seconds since the last frame.</param>
/// <param name="Share">Where moving things are shown: 0 is their place before that frame, 1 the place after it.</param>
readonly record struct PictureTime(float Ahead, float Share)
{
    /// <summary>For a loop in which each frame has a picture of its own.</summary>
    public static PictureTime AtFrame => new(0f, 1f);
}

/// <summary>
/// Shows the stage at the pace of a display, whatever the pace of its frames. Moving things are shown one frame late, between two places
/// that are known by then, so that they advance evenly from each picture to the next.
/// </summary>
public sealed class Display(double rate = 60)
{
    /// <summary>
    /// The display refreshes evenly, but the loop notices it a little late or early. Each picture corrects only a part of that error: the
    /// error divided by this.
    /// </summary>
    const int Calm = 32;

    bool begun;
    TimeSpan picture;
    TimeSpan frame;
    TimeSpan frameLength;

    /// <summary>Pictures a second.</summary>
    public double Rate { get; set; } = rate;

    /// <summary>From one picture to the next.</summary>
    public TimeSpan Period => TimeSpan.FromSeconds(1 / Rate);

    /// <summary>Shows the picture that is due now, by the machine's clock.</summary>
    public void ShowNext(TimeSpan now)
    {
        if (!begun) picture = now - Period;
        TimeSpan late = now - picture - Period;
        if (late > Period / 2)
        {
            // The machine was busy, and the last picture stayed for several refreshes: the pictures missed meanwhile are left out.
            TimeSpan missed = Period * Math.Round(late / Period);
            picture += missed;
            late -= missed;
        }

        picture += late / Calm;
        ShowNext();
    }

    /// <summary>Shows the next picture as if exactly one period had passed since the last.</summary>
    public void ShowNext()
    {
        picture += Period;
        // Frames are counted from midway between two pictures. On a display as fast as the frames, small errors then never give a picture
        // two frames, or none.
        if (!begun) frame = picture - Period / 2;
        begun = true;

        TimeSpan interval = TimeSpan.FromSeconds(1.0 / Math.Max(1, Stage.TargetFrameRate));
        long due = (picture - frame).Ticks / interval.Ticks;
        if (due > 0)
        {
            frameLength = interval * due;
            frame += frameLength;
        }

        TimeSpan ahead = picture - frame;
        PictureTime time = new((float)ahead.TotalSeconds, 1f - (float)Math.Clamp((interval - ahead) / frameLength, 0, 1));
        if (due > 0) Stage.RunMeasuredFrame(frameLength, time);
        else Stage.RunBetweenFrames(time);
    }
}
