namespace Felthaven.Game.Rooms.Matching.Steps;

/// <summary>
/// One step on the way from a room to the match and back, such as the search for an opponent. It listens to the server only while it lasts,
/// and all that it shows or waits for ends with it. Each step decides what happens when the opponent leaves, when the connection was lost,
/// and when a match begins.
/// </summary>
abstract partial class MatchingStep : Component
{
    const float ReadyDelay = 0.1f;

    /// <summary>Longer for players near each other, so that they have time to look up from their screens.</summary>
    const float NearbyReadyDelay = 5f;

    /// <summary>The screen on which the step takes place.</summary>
    public Matching1v1Controller Matching { protected get; set; } = null!;

    /// <summary>The state that <see cref="Matching1v1Model"/> has during this step.</summary>
    public abstract Matching1v1Model.MatchState Phase { get; }

    /// <summary>Whether a match is about to begin, so that the player can't leave any more.</summary>
    public abstract bool IsOnTheWay { get; }

    protected static Matching1v1Model Data => Matching1v1Model.Instant;

    public abstract void Begin();

    /// <summary>Called for the back key and for the button to leave.</summary>
    public abstract void GoBack();

    /// <summary>Reports to the server that the player leaves.</summary>
    public virtual void SayGoodbye()
    {
        NetData.Instant.matchInfo.hasLeft = true;
        NetworkSession.Instant.On_rq_pvp_leave();
    }

    protected abstract void LoseOpponent();

    /// <summary>Called when the server has called the match off, mostly because a player has left.</summary>
    protected virtual void LoseMatch() => LoseOpponent();

    /// <summary>
    /// Called when the player has signed in again after a lost connection. The server has dropped every match that hadn't begun.
    /// </summary>
    protected abstract void ComeBack();

    /// <summary>Called when the server has sent the opponent's data, and waits for all players at the table.</summary>
    protected abstract void BeginMatch();

    /// <summary>Called when the server has found an opponent: all players have to report that they are ready.</summary>
    protected virtual void AnswerCall() => CallLater(GetReady, GlobalGameData.Instant.isGeoMatch ? NearbyReadyDelay : ReadyDelay);

    protected static void GetReady() => NetworkSession.Instant.On_rq_pvp_ready();

    /// <summary>
    /// Shows the result after the opponent has given up before the table opened. The old reason belongs to the match before, so it is
    /// replaced.
    /// </summary>
    protected void WinWithoutTable(rs_pvp_result message)
    {
        bool hasLeft = message.result == (int)InGameResultUI.ResultReason.RoomOut;
        MatchInfo match = NetData.Instant.matchInfo;
        (match.endReason, match.endScore) = (Texts.Get(hasLeft ? Say.YourOpponentLeftTheMatch : Say.TheConnectionWasLostForToo), "");
        Matching.ShowResult();
    }

    /// <summary>
    /// Leaves, and returns true, if a box is open that only lets the player quit the game: no match that costs money may begin behind it.
    /// </summary>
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

    /// <summary>A race goes on: before its start a made-up player takes the place of a racer who leaves.</summary>
    [Hears]
    void OnLeave(rs_pvp_leave message)
    {
        if (!NetData.Instant.isMySerialID(message.userSerial) && GlobalGameData.Instant.matchType != MatchType.Race) LoseOpponent();
    }

    [Hears]
    void OnSignedIn(rs_login message)
    {
        if (message.result == 1) ComeBack();
    }
}
