// Dormant until something other than a menu needs the back key; menus use the BackButtonManager.
namespace Felthaven.Game.Dormant;

/// <summary>Gets presses of the back key, before all receivers that registered earlier.</summary>
public interface AndroidKeyReceiver
{
    /// <summary>Returns true to keep the press from the remaining receivers.</summary>
    bool PushedAndroidBackButton();
}

/// <summary>
/// Passes presses of a phone's back key to the registered receivers. Menus don't register: <see cref="BackButtonManager"/> closes them. The
/// key does nothing until code first uses the instance, which creates it.
/// </summary>
public sealed class AndroidKey : MonoSingleton<AndroidKey>
{
    /// <summary>A second press within this time is ignored: a trembling thumb may press twice.</summary>
    const int Milliseconds = 500;

    readonly List<AndroidKeyReceiver> receivers = [];
    long? lastProcessed;
    bool isRunning;

    public void Register(AndroidKeyReceiver receiver)
    {
        if (!receivers.Contains(receiver)) receivers.Add(receiver);
    }

    public void Unregister(AndroidKeyReceiver receiver) => receivers.Remove(receiver);

    /// <summary>
    /// Handles a press of the back key, real or simulated. Receivers may register others meanwhile; if they call this again, nothing
    /// happens.
    /// </summary>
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
