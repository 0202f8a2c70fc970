using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Felthaven.Engine.Frame;
using SDL;
using static SDL.SDL3;

namespace Felthaven.Engine.Services.Sound;

/// <summary>The machine's sound output. It draws from the stage's mixer on a thread of its own.</summary>
public sealed unsafe class Speaker : IDisposable
{
    readonly SDL_AudioStream* stream;

    Speaker(SDL_AudioStream* stream)
    {
        this.stream = stream;
        Listening = true;
        SDL_ResumeAudioStreamDevice(stream);
    }

    /// <summary>Whether a speaker is open. Sounds then move on as it plays them, not with the frames.</summary>
    public static bool Listening { get; private set; }

    /// <summary>Null on a machine without one; the game is silent then.</summary>
    public static Speaker? Open()
    {
        QuietAlsa.Hush();
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) return null;
        SDL_AudioSpec form = new() { format = SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };
        SDL_AudioStream* stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &form, &Fill, 0);
        return stream != null ? new Speaker(stream) : null;
    }

    public void Dispose()
    {
        Listening = false;
        SDL_DestroyAudioStream(stream);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(nint none, SDL_AudioStream* stream, int missing, int asked)
    {
        Span<float> piece = stackalloc float[1024];
        for (; missing > 0; missing -= piece.Length * sizeof(float))
        {
            // Minimised: the game stands still, and so does its music.
            if (Stage.Paused) piece.Clear();
            else Stage.Sound.Mix(piece);
            fixed (float* first = piece) SDL_PutAudioStreamData(stream, (nint)first, piece.Length * sizeof(float));
        }
    }
}
