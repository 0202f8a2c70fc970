using Felthaven.Game.Table.Cue;

namespace Felthaven.Game.Missions.Stages;

/// <summary>Reports each wave's end to the server, handles its answers, and offers more tries for money.</summary>
public sealed partial class MissionStageMatch
{
    const int Begun = 1, Passed = 2, Failed = 3, Completed = 10, Lost = 20;
    const int DiamondsShort = 3, StageClosed = 106, StepUnknown = 107, StageUnknown = 108;
    const int RetryOffer = 111000;

    /// <summary>
    /// All shots since the balls were laid out. The server needs them to accept a wave as solved, so those that were lost with the
    /// connection are sent again.
    /// </summary>
    readonly List<PlayedShot> shots = [];

    /// <summary>Whether the player has solved the wave whose end is reported.</summary>
    bool isPassed;

    /// <summary>Failed tries of this wave that the server has confirmed.</summary>
    int failures;

    /// <summary>
    /// Whether the player has gone to the shop for diamonds. The table stands still until they are back, and then offers more tries again.
    /// </summary>
    bool offerWaits;

    public void Keep(PlayedShot shot) => shots.Add(shot);

    [Hears]
    void On_rs_step_mission_stage(rs_step_mission_stage message)
    {
        if (StageData == null || state == State.GameOut) return;
        networkTimer.Active(false);
        switch (message.result)
        {
            case Begun when state != State.Payment:
                if (state == State.Entry) state = State.Match;
                break;
            case Begun:
            case Passed:
                state = State.Match;
                failures = 0;
                StageData.MoveWave(message.stepid - 1);
                ShowWave();
                break;
            case Failed:
                state = State.Match;
                failures++;
                if (message.tryremains != 0) StageData.GetRemainTryCount = message.tryremains;
                TryAgain();
                if (StageData.Hint is not "" and var hint) PopupManager.Instant.AddToastMsg(null, hint, 2.5f);
                break;
            case Completed:
                StageData.MoveWave(StageData.GetWaveCount);
                End(success: true);
                break;
            case Lost:
                state = State.Question;
                OfferRetry();
                break;
        }
    }

    /// <summary>
    /// Called at the stage's start and after each lost connection. What the server has counted by then stands, and everything else is sent
    /// again.
    /// </summary>
    [Hears]
    void OnSeat(rs_enter_single_game run)
    {
        bool isHere = !beginning.IsOpen && (run.groupid, run.stageid) == (Group, StageId);
        if (isHere && (run.stepid, run.failures) == (WaveNumber, failures))
        {
            foreach (PlayedShot missed in shots.Skip(run.shots)) CueStrike.Send(missed);
        }

        if (state == State.Payment)
        {
            if (isHere && run.isLost == 0) GoOn(Begun);
            else Pay();
        }
        else if (state == State.Reply)
        {
            if (!isHere || (run.stepid == WaveNumber && run.failures == failures)) Report();
            else if (run.stepid > StageData!.GetWaveCount) GoOn(Completed);
            else if (run.stepid > WaveNumber) GoOn(Passed);
            else GoOn(run.isLost != 0 ? Lost : Failed);
        }

        void GoOn(int result) => On_rs_step_mission_stage(new() { stepid = run.stepid, result = (sbyte)result });
    }

    [Hears]
    void On_rs_error(rs_error message)
    {
        switch (message.cmd)
        {
            case StageClosed: ShowError(Say.ThisStageIsntOpen); break;
            case StepUnknown: ShowError(Say.ThisWaveCantBePlayedNow); break;
            case StageUnknown: ShowError(Say.TheStageCouldNotBeStarted); break;
            case DiamondsShort when state == State.Payment:
                state = State.Question;
                PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.YouDontHaveEnoughDiamonds));
                GoShopping();
                break;
            case not DiamondsShort when state == State.Payment:
                End(success: false);
                break;
        }
    }

    void GoShopping()
    {
        offerWaits = true;
        ReferenceManager.ShowCashShopPopup();
    }

    void OfferRetry()
    {
        offerWaits = false;
        if (TableUtil.Find<BS_SHOPTABLE>(RetryOffer) is not { } offer)
        {
            End(success: false);
            return;
        }

        PopupManager.Instant.AddMsgBoxOkCancel(
            ConfirmRetryGame, RejectRetryGame, Say.PlayOnForDiamonds(offer.shop_PaymentCost),
            Texts.Get(Say.TryAgain), Texts.Get(Say.GiveUp))
            ?.IsForClicks = true;
    }

    void ConfirmRetryGame()
    {
        state = State.Payment;
        Pay();
    }

    void Pay() => paying.On_rq_retry_mission_stage(Group, StageId, WaveNumber);

    void Report()
    {
        networkTimer.StartTimer(AnswerTime);
        reporting.On_rq_step_mission_stage(Group, StageId, WaveNumber, isPassed ? 1 : 0);
    }

    void RejectRetryGame() => End(success: false);

    /// <summary>Time without a connection doesn't count, since no answer can come then.</summary>
    void CheckNetworkTimeout(float elapsed)
    {
        if (!NetworkSession.isConnected) return;
        networkTimer.UpdateFrame(elapsed);
        if (networkTimer.isFinish) ShowError(Say.TheServerDidntAnswerYourStage);
    }

    /// <summary>Shows a problem after which the stage can only be left.</summary>
    void ShowError(string text)
    {
        networkTimer.Active(false);
        state = State.Question;
        match.EndTry();
        PopupManager.Instant.AddMsgBoxOk(Leave, Texts.Get(text), Wording.OK);
    }
}
