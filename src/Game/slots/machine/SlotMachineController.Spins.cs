using Felthaven.Game.Slots.Prizes;
using static Felthaven.Core.Data.Records.BS_DATA;
using static Felthaven.Game.Slots.Machine.ReelMotion;

namespace Felthaven.Game.Slots.Machine;

/// <summary>From the press to the rest: the answer is awaited, then each spin turns the reels and shows what it has brought.</summary>
public sealed partial class SlotMachineController
{
    /// <summary>How long one looks at a result.</summary>
    const float ResultTime = 1f;

    /// <summary>Before a big win is celebrated one sees the reels.</summary>
    const float BeforeBigWin = 0.5f;

    /// <summary>Whoever presses the show away mustn't leave the machine with his last press.</summary>
    const float LastPress = 0.4f;

    State state;
    SlotResultData? currResultData;
    float stateTime;

    /// <summary>A big win is about to have the stage, or has it.</summary>
    bool awaitsShow, isShowOn;

    /// <summary>What is left of ten spins goes by quickly.</summary>
    bool isHurried;

    /// <summary>Whoever has just won much may read about the team that he can build.</summary>
    bool showCharGuideHint;

    /// <summary>A well that was filled, from 1, 0 for none: its prize may be new to the player.</summary>
    int filledWell;

    enum State
    {
        Idle,

        /// <summary>The server draws.</summary>
        Wait,
        Run,
        Result,

        /// <summary>What ten spins bring on top.</summary>
        Bonus,
    }

    protected override void OnFrame()
    {
        foreach (SlotReel reel in reels) reel.Advance(Clock.Delta);
        if (isShowOn) return;
        if (isHurried) Hurry();
        stateTime += Clock.Delta;
        if (state != State.Result) return;
        if (awaitsShow && stateTime >= BeforeBigWin) ShowBigWin();
        else if (stateTime >= ResultTime) PlayNext();
    }

    public void ClickSlotButton() => Begin(isTen: false);

    void ClickSlot10Button() => Begin(isTen: true);

    void Begin(bool isTen)
    {
        JukeBox.Instant.Play("POOL_SLOT_SPIN_CLICK", false, 0.5f);
        bool isFree = isTen && SlotUtils.IsFirstSpinsFree(Machine);
        if (!IsIdle || (!isFree && IsShort(isTen))) return;
        BS_SLOT_TABLE row = Machine.tableSlot;
        Data.ProcBeforeSlotStart(isFree ? 0 : isTen ? row.spin10_Coin_Value : row.spin_Coin_Value, isTen && !isFree ? row.spin10_Need_Gold : 0);
        Enter(State.Wait);
        (spin1.Held, spin10.Held) = (!isTen, isTen);
        // Ten spins take long. Any press hurries them, but who would look for that?
        (spin1.Usable, spin10.Usable) = (true, isTen);
        if (isTen) spin10.Show("x 10");
        else spin10.Show(Texts.Get(Say.TenSpins));
        spin1.Show(Texts.Get(isTen ? Say.Faster : Say.SpinOnce));
        spinning.On_rq_run_slotmachine(Machine.Index, isTen ? 1 : 0, 0);
    }

    /// <summary>Says what is missing, and where there is more.</summary>
    static bool IsShort(bool isTen)
    {
        if (isTen ? !SlotUtils.CheckSlot10SpinCoinRemain(Machine) : !SlotUtils.CheckSlotCoinRemain(Machine))
        {
            TellCoinsShort();
            return true;
        }

        if (!isTen || SlotUtils.CheckGoldRemain(Machine)) return false;
        PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.GoldIsShortForSharing));
        return true;
    }

    static void TellCoinsShort()
    {
        if (Machine.Currency == ServerMoneyType.Diamond) PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.DiamondsAreShort));
        else ReferenceManager.ShowSlotCoinHintPopup();
    }

    /// <summary>After a refusal there is nothing to play. The house knows best what the player has.</summary>
    [Hears]
    void OnSpins(rs_run_slotmachine message)
    {
        const int CoinsShort = 3;
        if (state != State.Wait) return;
        if (message.result == CoinsShort && !IsShort(isTen: spin10.Held)) TellCoinsShort();
        PlayNext();
    }

    /// <summary>It was refused, or the line broke and the answer got lost with it. What was won is in the purse.</summary>
    void GiveUp()
    {
        if (state == State.Wait) Rest();
    }

    void PlayNext()
    {
        if (Data.spinCount == 0)
        {
            if (Data.slotBonusReward.Count > 0 && state != State.Bonus) ShowBonus();
            else Rest();
            return;
        }

        currResultData = Data.resultDataList[Data.currDataIndex++];
        Data.spinCount--;
        if (spin10.Held) spin10.Show(AmountText.Times(Data.spinCount));
        Enter(State.Run);
        JukeBox.Instant.Play("POOL_SLOT_REEL_RUN", true, 0.8f);
        for (int i = 0; i < Reels; i++) reels[i].StartReel(currResultData.SymbolOf(i), hasOmen: currResultData.table.Effect_On == i + 1);
        reels[0].Motion.StopSlot = true;
    }

    /// <summary>They stop from left to right, each after the one before.</summary>
    void ReleaseNextReel()
    {
        foreach (SlotReel reel in reels)
        {
            if (reel.Motion.Now == Phase.Result) continue;
            reel.Motion.StopSlot = true;
            return;
        }

        ProcReelAllStop();
    }

    void ProcReelAllStop()
    {
        JukeBox.Instant.Stop("POOL_SLOT_REEL_RUN");
        JukeBox.Instant.Stop("POOL_SLOT_REEL_OMEN");
        Enter(State.Result);
        foreach (SlotReel reel in reels) reel.SetFocus();
        if (currResultData!.Win_Effect == SlotWinEffect.Normal) JukeBox.Instant.Play("POOL_SLOT_REEL_WIN", false);
        awaitsShow = currResultData.IsBigWin;
        if (!awaitsShow) ShowPlainWin();
    }

    /// <summary>During ten spins the button for a single one says "Faster", and means all of them.</summary>
    void PressMeanwhile()
    {
        if (spin10.Held && Pointer.PlaceIn(spin1.Object) is { } place && spin1.Area.Contains(place)) HurryAll();
        else Hurry();
    }

    /// <summary>A press on the machine at work.</summary>
    public void Hurry()
    {
        if (state == State.Run)
        {
            foreach (SlotReel reel in reels) reel.Motion.Hurry();
        }
        else if (state == State.Result && !awaitsShow)
        {
            flying.Arrive();
            stateTime = ResultTime;
        }
    }

    /// <summary>All spins that are left, not only this one.</summary>
    public void HurryAll()
    {
        isHurried = !IsIdle;
        Hurry();
    }

    /// <summary>The smallest prize is in its well at once, others fly there from the reels.</summary>
    void ShowPlainWin()
    {
        if (currResultData!.Tree == SLOT_TREE_TYPE.BASIC) wells.AddExpRewardItem(currResultData);
        else Fly();
    }

    void Fly()
    {
        if (Machine.Prizes is not { } prizes) return;
        SlotResultData result = currResultData!;
        flying.Active(SlotUtils.GetReelTreeSpriteName(prizes, SLOT_TREE_TYPE.BASIC), new(156f, -50f), wells.Goal, () =>
        {
            wells.AddExpRewardItem(result);
            filledWell = Math.Max(1, filledWell);
        });
    }

    void ShowBigWin()
    {
        (awaitsShow, isShowOn) = (false, true);
        UIControllerManager.Find<FXSlotBigWin>()!.ProcessFXStart(currResultData!, fadesOut: Fly, finished: EndBigWin);
    }

    void EndBigWin()
    {
        (isShowOn, stateTime) = (false, 0f);
        if (currResultData!.Win_Effect == SlotWinEffect.JackpotWin) return;
        wells.AddSpecialRewardItem(currResultData);
        showCharGuideHint = true;
        filledWell = currResultData.Win_Effect switch { SlotWinEffect.UltraWin => 2, SlotWinEffect.MegaWin => 3, _ => 4 };
    }

    void ShowBonus()
    {
        Enter(State.Bonus);
        UIControllerManager.Find<FXSlotReward>()!.Show(Say.TenSpinsOneBonus, Data.slotBonusReward, Rest);
    }

    /// <summary>The player may press again, and his purse shows what there is.</summary>
    void Rest()
    {
        bool hasPlayed = !IsIdle;
        Stop();
        if (!hasPlayed) stateTime = LastPress;
        ShowPrices();
        if (hasPlayed && TutorialManager.IsTutorialMode) TutorialManager.Instant.CustomTutorialEnd();
        ShowHint();
    }

    void Stop()
    {
        flying.Arrive();
        Enter(State.Idle);
        awaitsShow = isShowOn = false;
        JukeBox.Instant.Stop("POOL_SLOT_REEL_RUN");
        JukeBox.Instant.Stop("POOL_SLOT_REEL_OMEN");
        SlotMachineModel.RestoreQueuedMoneyData();
    }

    void ShowHint()
    {
        const int Benefit = 80;
        (bool isGuideDue, int filled) = (showCharGuideHint, filledWell);
        (showCharGuideHint, filledWell) = (false, 0);
        if (isGuideDue && hint.ShowGuide(Machine))
        {
            wells.Combination.Hide();
            return;
        }

        if (filled > 0 && hint.ShowLimitHint(Machine, filled)) return;
        if (Stage.Random.Whole(0, 100) > Benefit) hint.ShowBenefit(Machine, SlotHintInfo.LaterDelay);
        else hint.ShowRandomHint(Machine);
    }

    void Enter(State next)
    {
        (state, stateTime) = (next, 0f);
        isHurried &= next != State.Idle;
        BlinkBG.On = Data.isBlockInput = next != State.Idle;
        if (next == State.Wait) hint.Hide();
    }
}
