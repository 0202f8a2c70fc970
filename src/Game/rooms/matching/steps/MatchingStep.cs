namespace Felthaven.Game.Rooms.Matching.Steps;

/// <summary>
/// What goes on between a room and the match, one step at a time. It hears the server only while it lasts, and what it remembers, shows or
/// waits for ends with it. Each says for itself what it means that somebody goes, that a line was lost, and that a match begins.
/// </summary>
abstract partial class MatchingStep : Component
{
    const float ReadyDelay = 0.1f;

    /// <summary>Players who are near each other get time to look up.</summary>
    const float NearbyReadyDelay = 5f;

    /// <summary>The stage that it happens on.</summary>
    public Matching1v1Controller Matching { protected get; set; } = null!;

    /// <summary>What the lobby knows of it.</summary>
    public abstract Matching1v1Model.MatchState Phase { get; }

    /// <summary>A table is near, and nobody leaves any more.</summary>
    public abstract bool IsOnTheWay { get; }

    protected static Matching1v1Model Data => Matching1v1Model.Instant;

    public abstract void Begin();

    /// <summary>The back key, or the button that says so.</summary>
    public abstract void GoBack();

    /// <summary>The player goes: the server has to know.</summary>
    public virtual void SayGoodbye() => NetworkSession.Instant.On_rq_pvp_leave();

    protected abstract void LoseOpponent();

    /// <summary>The server has called the match off, mostly because somebody has gone.</summary>
    protected virtual void LoseMatch() => LoseOpponent();

    /// <summary>The player's own line was lost, and he has signed in again. The server has forgotten whatever hadn't begun.</summary>
    protected abstract void ComeBack();

    /// <summary>The server tells who the opponent is, and waits for both at the table.</summary>
    protected abstract void BeginMatch();

    /// <summary>The server knows two who want to play; both say that they are there.</summary>
    protected virtual void AnswerCall() => CallLater(GetReady, GlobalGameData.Instant.isGeoMatch ? NearbyReadyDelay : ReadyDelay);

    protected static void GetReady() => NetworkSession.Instant.On_rq_pvp_ready();

    /// <summary>The opponent has given up, and no table has told why; what it told last was about the match before.</summary>
    protected void WinWithoutTable(rs_pvp_result message)
    {
        bool hasLeft = message.result == (int)InGameResultUI.ResultReason.RoomOut;
        MatchInfo match = NetData.Instant.matchInfo;
        (match.endReason, match.endScore) = (Texts.Get(hasLeft ? Say.YourOpponentLeftTheMatch : Say.TheConnectionWasLostForToo), "");
        Matching.ShowResult();
    }

    /// <summary>The box that stands there only lets the player close the game. No match that costs money may begin behind it.</summary>
    protected bool GiveWayToEnd()
    {
        if (!PopupManager.Instant.BlockCreatePopup) return false;
        Matching.HideView();
        return true;
    }

    protected override void OnEnabled() => Listen();

    protected override void OnDestroyed() => StopListening();

    [Hears] void OnMatched(rs_pvp_matched message) => AnswerCall();

    [Hears] void OnMatchInfo(rs_pvp_match_info_b message) => BeginMatch();

    [Hears] void OnClosed(rs_pvp_closed message) => LoseMatch();

    [Hears]
    void OnLeave(rs_pvp_leave message)
    {
        if (!NetData.Instant.isMySerialID(message.userSerial)) LoseOpponent();
    }

    [Hears]
    void OnSignedIn(rs_login message)
    {
        if (message.result == 1) ComeBack();
    }
}
