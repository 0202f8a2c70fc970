namespace Felthaven.Game.Net.Session;

/// <summary>
/// Decides when to send a sign of life, and when the server has been silent for too long. Signs of life are timed by the machine's clock,
/// because the server waits for them by its own. The server's silence is timed by frames: after a freeze, the server mustn't be taken for
/// dead.
/// </summary>
sealed class ConnectionWatch
{
    const float FirstSpeechEvery = 7f;

    // In a match the opponent waits for a lost player, so signs of life are sent more often, and a silent server is noticed sooner.
    const float SpeechInMatch = 5f, SpeechAfterMatch = 10f;
    const float SilenceInMatch = 10f, SilenceElsewhere = 20f;

    float sinceSpoken;
    float sinceHeard;
    float sinceAsked;
    bool listens;
    bool isOwed;
    float speechEvery = FirstSpeechEvery;
    float longestSilence = SilenceElsewhere;

    /// <summary>Setting this to true restarts the wait for the next sign of life and the count of the server's silence.</summary>
    public bool Connected
    {
        get;
        set
        {
            field = value;
            sinceSpoken = 0f;
            isOwed = false;
            if (value) Heard();
            else ListenForever();
        }
    }

    /// <summary>Whether a sign of life is due. Reading true restarts the wait for the next one.</summary>
    public bool MustSpeak
    {
        get
        {
            if (!Connected || sinceSpoken < speechEvery) return false;
            sinceSpoken = 0f;
            return true;
        }
    }

    /// <summary>Whether the server has been silent for too long, or sends messages but not the answer that the sign-in waits for.</summary>
    public bool IsDeaf => listens && (sinceHeard >= longestSilence || (isOwed && sinceAsked >= longestSilence));

    public void BeginConnecting() => Heard();

    public void AsksToSignIn()
    {
        isOwed = true;
        sinceAsked = 0f;
    }

    public void IsAnswered() => isOwed = false;

    public void Heard()
    {
        sinceHeard = 0f;
        listens = true;
    }

    public void ListenForever() => listens = false;

    public void EnterMatch() => (speechEvery, longestSilence) = (SpeechInMatch, SilenceInMatch);

    public void LeaveMatch() => (speechEvery, longestSilence) = (SpeechAfterMatch, SilenceElsewhere);

    public void Advance(float seconds, float byTheMachine)
    {
        sinceSpoken += byTheMachine;
        sinceHeard += seconds;
        sinceAsked += seconds;
    }
}
