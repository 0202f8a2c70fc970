namespace Felthaven.Game.Net.Session;

/// <summary>
/// Decides when to send a keep-alive, and when the server has been silent for too long. Keep-alives are timed by the machine's clock,
/// because the server waits for them by its own. The server's silence is timed by frames: after a freeze, the server mustn't be taken for
/// dead.
/// </summary>
sealed class ConnectionWatch
{
    const float FirstInterval = 7f;

    // In a match the opponent waits for a lost player, so keep-alives are sent more often, and a silent server is noticed sooner.
    const float IntervalInMatch = 5f, IntervalAfterMatch = 10f;
    const float TimeoutInMatch = 10f, TimeoutElsewhere = 20f;

    float sinceKeepAlive;
    float sinceMessage;
    float sinceSignIn;
    bool isTimed;
    bool isSigningIn;
    float interval = FirstInterval;
    float timeout = TimeoutElsewhere;

    /// <summary>Setting this to true restarts the wait for the next keep-alive and the count of the server's silence.</summary>
    public bool Connected
    {
        get;
        set
        {
            field = value;
            sinceKeepAlive = 0f;
            isSigningIn = false;
            if (value) RestartTimeout();
            else StopTimeout();
        }
    }

    /// <summary>Whether a keep-alive is due. Reading true restarts the wait for the next one.</summary>
    public bool IsKeepAliveDue
    {
        get
        {
            if (!Connected || sinceKeepAlive < interval) return false;
            sinceKeepAlive = 0f;
            return true;
        }
    }

    /// <summary>Whether the server has been silent for too long, or sends messages but not the answer that the sign-in waits for.</summary>
    public bool IsTimedOut => isTimed && (sinceMessage >= timeout || (isSigningIn && sinceSignIn >= timeout));

    public void BeginConnecting() => RestartTimeout();

    public void BeginSignIn()
    {
        isSigningIn = true;
        sinceSignIn = 0f;
    }

    public void EndSignIn() => isSigningIn = false;

    public void RestartTimeout()
    {
        sinceMessage = 0f;
        isTimed = true;
    }

    public void StopTimeout() => isTimed = false;

    public void EnterMatch() => (interval, timeout) = (IntervalInMatch, TimeoutInMatch);

    public void LeaveMatch() => (interval, timeout) = (IntervalAfterMatch, TimeoutElsewhere);

    public void Advance(float seconds, float machineSeconds)
    {
        sinceKeepAlive += machineSeconds;
        sinceMessage += seconds;
        sinceSignIn += seconds;
    }
}
