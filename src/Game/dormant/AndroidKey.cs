// Dormant until something beside menus wants the back key; those ask the BackButtonManager.
namespace Felthaven.Game.Dormant;

/// <summary>Hears of the back key, the newest first.</summary>
public interface AndroidKeyReceiver
{
    /// <summary>True keeps it from all others.</summary>
    bool PushedAndroidBackButton();
}

/// <summary>
/// Brings a phone's back key to whoever has asked for it. Menus don't: <see cref="BackButtonManager"/> knows what is open. This is for things that
/// are none, and nothing happens before somebody makes it.
/// </summary>
public sealed class AndroidKey : MonoSingleton<AndroidKey>
{
    /// <summary>A thumb that trembles presses twice.</summary>
    const int Milliseconds = 500;

    readonly List<AndroidKeyReceiver> receivers = [];
    long? lastProcessed;
    bool isRunning;

    public void Register(AndroidKeyReceiver receiver)
    {
        if (!receivers.Contains(receiver)) receivers.Add(receiver);
    }

    public void Unregister(AndroidKeyReceiver receiver) => receivers.Remove(receiver);

    /// <summary>Also as if the key had been pressed. Whoever hears it may register others, or call this again, which does nothing.</summary>
    public void ProcessBackKey()
    {
        if (isRunning || Clock.Real - lastProcessed <= Milliseconds) return;
        lastProcessed = Clock.Real;
        isRunning = true;
        try
        {
            foreach (AndroidKeyReceiver receiver in receivers.AsEnumerable().Reverse().ToArray())
            {
                if (receivers.Contains(receiver) && receiver.PushedAndroidBackButton()) return;
            }
        }
        catch (Exception problem)
        {
            string kind = problem is ObjectDisposedException ? nameof(ObjectDisposedException) : nameof(Exception);
            LogFile.Write(this, $"{kind} occurred while processing back key {problem.Message}");
        }
        finally
        {
            isRunning = false;
        }
    }

    protected override void OnCreated()
    {
        LogFile.Register(this);
        Ready();
    }

    protected override void OnDestroyed() => LogFile.Unregister(this);

    protected override void OnFrame()
    {
        if (Keys.WentUp(Key.Escape)) ProcessBackKey();
    }
}
