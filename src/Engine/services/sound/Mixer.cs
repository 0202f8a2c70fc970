namespace Felthaven.Engine.Services.Sound;

/// <summary>
/// Adds up all that plays. A speaker draws the sound from it; without one, time passes all the same, so that
/// "is it still playing" has the same answer everywhere.
/// </summary>
public sealed class Mixer
{
    /// <summary>Samples a second, for each of the two channels.</summary>
    public const int Rate = 44100;

    readonly Lock turn = new();
    readonly List<Voice> voices = [];

    /// <summary>Volume of the widgets' own clicks.</summary>
    public float ClickVolume { get; set; } = 1f;

    /// <summary>Fills a piece of sound: left, right, left, right.</summary>
    public void Mix(Span<float> piece)
    {
        piece.Clear();
        lock (turn)
        {
            for (int i = 0; i < voices.Count; i++) voices[i].Mix(piece, Rate);
            voices.RemoveAll(static voice => voice.Over);
        }

        for (int i = 0; i < piece.Length; i++) piece[i] = Math.Clamp(piece[i], -1f, 1f);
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
}
