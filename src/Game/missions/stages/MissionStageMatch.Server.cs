namespace Felthaven.Game.Missions.Stages;

/// <summary>What the server says to each wave, and the tries that can be bought.</summary>
public sealed partial class MissionStageMatch
{
    const int Begun = 1, Passed = 2, Failed = 3, Completed = 10, Lost = 20;
    const int DiamondsShort = 3, StageClosed = 106, StepUnknown = 107, StageUnknown = 108;
    const int RetryOffer = 111000;

    bool retrySent;

    /// <summary>The player is in the shop for diamonds. The table stands still meanwhile: its next step is when he comes back.</summary>
    bool offerWaits;

    [Hears]
    void On_rs_step_mission_stage(rs_step_mission_stage message)
    {
        if (StageData == null || state == State.GameOut) return;
        networkTimer.Active(false);
        PopupManager.Instant.HideLoadingScreen();
        bool isRetry = retrySent;
        retrySent = false;
        switch (message.result)
        {
            case Begun when isRetry:
            case Passed:
                state = State.Match;
                StageData.MoveWave(message.stepid - 1);
                ShowWave();
                break;
            case Failed:
                state = State.Match;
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

    [Hears]
    void On_rs_error(rs_error message)
    {
        switch (message.cmd)
        {
            case StageClosed: TellTrouble("22020118"); break;
            case StepUnknown: TellTrouble("22020119"); break;
            case StageUnknown: TellTrouble("22020120"); break;
            case DiamondsShort when retrySent:
                retrySent = false;
                PopupManager.Instant.HideLoadingScreen();
                PopupManager.Instant.AddToastMsg(GoShopping, Texts.Get("22000151"));
                break;
            case not DiamondsShort when retrySent:
                retrySent = false;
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
            ConfirmRetryGame, RejectRetryGame, Texts.Format("22000319", offer.shop_PaymentCost), Texts.Get("22000317"), Texts.Get("22000318"));
    }

    void ConfirmRetryGame()
    {
        retrySent = true;
        PopupManager.Instant.AddLoadingScreen(blockInput: true);
        NetworkSession.Instant.On_rq_retry_mission_stage(Group, StageId, WaveNumber);
    }

    void RejectRetryGame() => End(success: false);

    void CheckNetworkTimeout(float elapsed)
    {
        networkTimer.UpdateFrame(elapsed);
        if (networkTimer.isFinish) TellTrouble("22020121");
    }

    /// <summary>There is no way on but the one home.</summary>
    void TellTrouble(string text)
    {
        networkTimer.Active(false);
        state = State.Question;
        match.EndTry();
        PopupManager.Instant.AddMsgBoxOk(Leave, Texts.Get(text), Wording.OK);
    }
}
