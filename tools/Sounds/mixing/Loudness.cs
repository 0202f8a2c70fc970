/*
 * Measures tracks by the energy a listener would notice. AddUp filters each channel and adds its
 * squares to a shared array, in which Measure seeks the window with the most energy.
 */
namespace Felthaven.Sounds.Mixing;

/// <summary>How loud a sound seems to a person, in decibels: the ear hears high tones better and sums up a fifth of a second.</summary>
public static class Loudness
{
    public static double Loudest(Track track) => Measure(track, Track.Samples(200));

    public static double Average(Track track) => Measure(track, track.Length);

    public static float Peak(Track track)
    {
        float peak = 0;
        foreach (float sample in track.Left) peak = Math.Max(peak, Math.Abs(sample));
        foreach (float sample in track.Right) peak = Math.Max(peak, Math.Abs(sample));
        return peak;
    }

    static double Measure(Track track, int window)
    {
        double[] energy = new double[track.Length + 1];
        AddUp(track.Left, energy);
        AddUp(track.Right, energy);
        double sum = 0, most = 0;
        for (int i = 0; i < track.Length; i++)
        {
            // A running sum: each step adds the newest sample and drops the one that leaves the
            // window.
            sum += energy[i] - (i >= window ? energy[i - window] : 0);
            most = Math.Max(most, sum);
        }

        // Halved for the two channels. The tiny addend keeps silence at -120 dB instead of minus
        // infinity. A sound shorter than the window is still divided by all of it: half as long
        // means 3 dB less.
        return 10 * Math.Log10(most / window / 2 + 1e-12);
    }

    static void AddUp(ReadOnlySpan<float> sound, double[] energy)
    {
        // Weakens what lies below 60 Hz. High tones count 1 + 0.58 times, about 4 dB more.
        Filter rumble = new(60, 0.5), treble = new(1700);
        for (int i = 0; i < sound.Length; i++)
        {
            rumble.Step(sound[i]);
            treble.Step(rumble.High);
            double heard = rumble.High + 0.58 * treble.High;
            energy[i] += heard * heard;
        }
    }
}
