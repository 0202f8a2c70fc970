namespace Felthaven.Engine.Frame;

/// <summary>Where a picture stands in time.</summary>
/// <param name="Ahead">Seconds since the last frame.</param>
/// <param name="Share">How much of their way through that frame moving things have gone: 1 is where it has left them.</param>
readonly record struct PictureTime(float Ahead, float Share)
{
    /// <summary>For whoever gives each frame a picture of its own.</summary>
    public static PictureTime AtFrame => new(0f, 1f);
}

/// <summary>
/// Shows the stage at the pace of a display, whatever the pace of its frames. Whatever moves is seen one frame late: where
/// it was at that moment is known, so it advances evenly from each picture to the next.
/// </summary>
public sealed class Display(double rate = 60)
{
    /// <summary>
    /// The display's turns come evenly, but the loop notices them a little late or early. Each picture makes up for one part of so
    /// many of the difference.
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

    /// <summary>The next picture, of which the machine's clock says that its turn is now.</summary>
    public void ShowNext(TimeSpan now)
    {
        if (!begun) picture = now - Period;
        TimeSpan late = now - picture - Period;
        if (late > Period / 2)
        {
            // The last picture stayed for several turns, because the machine was busy: the game goes on with the present turn.
            TimeSpan missed = Period * Math.Round(late / Period);
            picture += missed;
            late -= missed;
        }

        picture += late / Calm;
        ShowNext();
    }

    /// <summary>The next picture, exactly one period after the last, however long that took.</summary>
    public void ShowNext()
    {
        picture += Period;
        // From the middle between two pictures: a display as fast as the frames then never wavers between one frame and none.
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
