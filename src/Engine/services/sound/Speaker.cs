using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Felthaven.Engine.Frame;
using Raylib_cs;

namespace Felthaven.Engine.Services.Sound;

/// <summary>The machine's sound output. It draws from the stage's mixer on a thread of its own.</summary>
public sealed class Speaker : IDisposable
{
    readonly AudioStream stream;

    unsafe Speaker()
    {
        stream = Raylib.LoadAudioStream(Mixer.Rate, 32, 2);
        Raylib.SetAudioStreamCallback(stream, &Fill);
        Raylib.PlayAudioStream(stream);
        Listening = true;
    }

    /// <summary>Whether a speaker is open. Sounds then move on as it plays them, not with the frames.</summary>
    public static bool Listening { get; private set; }

    /// <summary>Null on a machine without one; the game is silent then.</summary>
    public static Speaker? Open()
    {
        QuietAlsa.Hush();
        Raylib.InitAudioDevice();
        return Raylib.IsAudioDeviceReady() ? new Speaker() : null;
    }

    public void Dispose()
    {
        Listening = false;
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static unsafe void Fill(void* buffer, uint pairs)
    {
        Span<float> piece = new(buffer, (int)pairs * 2);
        // Minimised: the game stands still, and so does its music.
        if (Stage.Paused) piece.Clear();
        else Stage.Sound.Mix(piece);
    }
}
