namespace Felthaven.Engine.Services.Sound;

/// <summary>
/// Adds up all that plays. A speaker draws the sound from it; without one, time passes all the same, so that
/// "is it still playing" has the same answer everywhere.
/// </summary>
public sealed class Mixer
{
    /// <summary>Samples a second, for each of the two channels.</summary>
    public const int Rate = 44100;

    /// <summary>
    /// How many times louder sounds play than their files are. Files have no room for louder hits, but most hits are played far softer.
    /// </summary>
    const float Gain = 3f;

    readonly Lock turn = new();
    readonly List<Voice> voices = [];

    /// <summary>Fills a piece of sound: left, right, left, right.</summary>
    public void Mix(Span<float> piece)
    {
        piece.Clear();
        lock (turn)
        {
            for (int i = 0; i < voices.Count; i++) voices[i].Mix(piece, Rate);
            voices.RemoveAll(static voice => voice.Over);
        }

        for (int i = 0; i < piece.Length; i++) piece[i] = Limit(piece[i] * Gain);
    }

    /// <summary>Moves all sounds on by so many seconds. Called when no speaker plays them.</summary>
    public void Pass(double seconds)
    {
        lock (turn)
        {
            for (int i = 0; i < voices.Count; i++) voices[i].Pass(seconds);
            voices.RemoveAll(static voice => voice.Over);
        }
    }

    internal void Begin(Voice voice, SoundClip clip, SoundSource source)
    {
        lock (turn)
        {
            voice.Begin(clip, source);
            voices.Add(voice);
        }
    }

    /// <summary>
    /// Compresses what exceeds two thirds of the range: the peaks of hits, which are too short for the loss to be heard. If the volume went
    /// down for a moment instead, all hard hits would be equally loud.
    /// </summary>
    static float Limit(float sample)
    {
        const float Knee = 2f / 3f, Rest = 1f - Knee;
        float over = Math.Abs(sample) - Knee;
        return over <= 0f ? sample : MathF.CopySign(Knee + Rest * MathF.Tanh(over / Rest), sample);
    }
}
