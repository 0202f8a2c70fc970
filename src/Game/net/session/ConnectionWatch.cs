namespace Felthaven.Game.Net.Session;

/// <summary>
/// Says when it is time for a sign of life, and when the other end has been silent for too long. The server waits by the machine's clock,
/// however few pictures a busy machine shows; the other end's silence counts in frames, because a game that stood still has missed nothing.
/// </summary>
sealed class ConnectionWatch
{
    const float FirstSpeechEvery = 7f;

    // In a match the others wait for a lost player, so both ends look more often.
    const float SpeechInMatch = 5f, SpeechAfterMatch = 10f;
    const float SilenceInMatch = 10f, SilenceElsewhere = 20f;

    float sinceSpoken;
    float sinceHeard;
    float sinceAsked;
    bool listens;
    bool isOwed;
    float speechEvery = FirstSpeechEvery;
    float longestSilence = SilenceElsewhere;

    /// <summary>Both counts begin with the connection.</summary>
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

    /// <summary>Time for a sign of life. Answers true once; then the wait begins anew.</summary>
    public bool MustSpeak
    {
        get
        {
            if (!Connected || sinceSpoken < speechEvery) return false;
            sinceSpoken = 0f;
            return true;
        }
    }

    /// <summary>Also when the other end talks but owes the answer that the player's sign-in waits for.</summary>
    public bool IsDeaf => listens && (sinceHeard >= longestSilence || (isOwed && sinceAsked >= longestSilence));

    public void Calls() => Heard();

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
