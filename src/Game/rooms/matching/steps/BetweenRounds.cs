namespace Felthaven.Game.Rooms.Matching.Steps;

/// <summary>The player has won a round of a cup, and waits for the next one.</summary>
sealed partial class BetweenRounds : RoundAhead
{
    /// <summary>Seconds for which the result stays before the wait for the next round begins.</summary>
    const float ReadingTime = 4f;

    string round = Cup.RoundName;
    GenericPopup? question;
    Routine? waiting;

    /// <summary>Whether the screen already shows the next opponent, or the draw.</summary>
    bool looksAhead;

    /// <summary>Whether the player has just won, and sees the result first.</summary>
    public bool HasResult { get; init; }

    public override bool IsOnTheWay => false;

    public override void Begin()
    {
        MissedEnd.WaitForRound();
        if (HasResult) Matching.ShowOutcome(Cup.WhatNext);
        waiting = Run(HasResult ? ShowResult() : Await());
    }

    public override void GoBack()
    {
        if (question.IsAlive()) return;
        question = PopupManager.Instant.AddMsgBoxOkCancel(
            LeaveCup, null, Texts.Get(Say.LeaveTheCup), Texts.Get(Say.Leave), Texts.Get(Say.Stay), playEndAnimation: false);
        if (question != null) question.AcceptButton.Kind = ButtonKind.Danger;
    }

    protected override void ComeBack()
    {
        waiting?.Stop();
        waiting = Run(Await());
    }

    protected override void OnFrame() => GiveWayToEnd();

    /// <summary>Closes the question whether to leave the cup, since this step is over.</summary>
    protected override void OnDestroyed()
    {
        if (question.IsAlive()) question.ImmediateDestroy();
        base.OnDestroyed();
    }

    IEnumerator<Wait> ShowResult()
    {
        Matching.Ball.On = true;
        yield return Wait.Seconds(Matching1v1Controller.EnterTime);
        Matching.Own.ShowPrize(null, Data.Experience);
        if (NetData.Instant.matchInfo.forfeitPrize != null) Matching1v1Controller.Announce(Texts.Get(Say.YourOpponentGaveUpNoRewards));
        Matching.AllowExit(true);
        yield return Wait.Seconds(ReadingTime);
        waiting = Run(Await());
    }

    /// <summary>
    /// Reports to the server that the player is ready for the next round. Shows the next opponent, or the draw if there is none yet.
    /// </summary>
    IEnumerator<Wait> Await()
    {
        Matching.Board.ShowNotice(Texts.Get(Say.KeepThisWindowOpen));
        Matching.Other.MoveOut();
        Matching.ShowSearch();
        Matching.AllowExit(true);
        GetReady();
        if (Cup.NextOpponent != null) yield return Wait.Seconds(Matching1v1Controller.EnterTime);
        looksAhead = true;
        ShowNextOpponent();
    }

    void ShowNextOpponent()
    {
        GroupPlayerInfo? next = Cup.NextOpponent;
        Matching.ShowDraw(next == null);
        if (next == null)
        {
            Matching.Other.MoveOut();
            return;
        }

        Matching.Ghost.On = false;
        Matching.Other.Show(next.nickname, next.lvl, next.grade, next.profile, DrawnFaces.Of(next.userSerial));
        if (!Matching.Other.IsIn) Matching.Other.MoveIn();
    }

    /// <summary>Leaves the cup. Players who do that themselves need no message about it later.</summary>
    void LeaveCup()
    {
        MissedEnd.Forget();
        Matching.HideView();
    }

    /// <summary>A player who moves up a round while waiting is told that the opponent has left the cup.</summary>
    [Hears]
    void OnBracket(rs_tournament_match_info message)
    {
        if (Cup.RoundName != round) Matching1v1Controller.Announce(Texts.Get(Say.YourOpponentHasLeftTheCup));
        round = Cup.RoundName;
        if (looksAhead) ShowNextOpponent();
    }

    [Hears]
    void OnResult(rs_pvp_result message)
    {
        if (Cup.NextOpponent is { } left) NetData.Instant.TakeOpponent(left);
        WinWithoutTable(message);
    }

    /// <summary>Called when the cup has ended because the server had failed. <see cref="MissedEnd"/> shows a message about that.</summary>
    [Hears] void OnCalledOff(rs_pvp_called_off message) => Matching.Close();
}
