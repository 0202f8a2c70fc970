using Felthaven.Game.Slots.Prizes;
using static Felthaven.Core.Data.Records.BS_DATA;
using static Felthaven.Game.Slots.Machine.ReelMotion;

namespace Felthaven.Game.Slots.Machine;

/// <summary>
/// What happens from a press until the machine stands still: it waits for the server's answer, then turns the reels for each spin and shows
/// its prizes.
/// </summary>
public sealed partial class SlotMachineController
{
    /// <summary>How long a result is shown before the next spin.</summary>
    const float ResultTime = 1f;

    /// <summary>How long the player sees the reels before a big win is celebrated.</summary>
    const float BeforeBigWin = 0.5f;

    /// <summary>How long the player can't leave after the last spin: a press that was meant to hurry it would close the machine.</summary>
    const float LastPress = 0.4f;

    State state;
    SlotResultData? currResultData;
    float stateTime;

    /// <summary>Whether a big win is about to be celebrated, and whether it is being celebrated.</summary>
    bool awaitsShow, isShowOn;

    /// <summary>Whether the remaining spins go by quickly.</summary>
    bool isHurried;

    /// <summary>Whether the guide about characters may open when the machine rests, since the player has had a big win.</summary>
    bool showCharGuideHint;

    /// <summary>The well, from 1, that has counted a prize which may be new to the player; 0 for none.</summary>
    int filledWell;

    enum State
    {
        Idle,

        /// <summary>The server's answer hasn't come yet.</summary>
        Wait,
        Run,
        Result,

        /// <summary>The extra prizes for ten spins are shown.</summary>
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
        Data.ProcBeforeSlotStart(
            isFree ? 0 : isTen ? row.spin10_Coin_Value : row.spin_Coin_Value, isTen && !isFree ? row.spin10_Need_Gold : 0);
        Enter(State.Wait);
        (spin1.Held, spin10.Held) = (!isTen, isTen);
        // A press anywhere stops the reels, but few players would guess that. So during ten spins the other button stays usable and says
        // "Faster".
        (spin1.Usable, spin10.Usable) = (true, isTen);
        if (isTen) (spin1.IsNext, spin10.IsNext) = (true, false);
        if (isTen) spin10.Show(AmountText.Times(10));
        else spin10.Show(Texts.Get(Say.TenSpins));
        spin1.Show(Texts.Get(isTen ? Say.Faster : Say.SpinOnce));
        spinning.On_rq_run_slotmachine(Machine.Index, isTen ? 1 : 0, 0);
    }

    /// <summary>Whether the player can't pay. If so, shows what is missing.</summary>
    static bool IsShort(bool isTen)
    {
        if (isTen ? !SlotUtils.CheckSlot10SpinCoinRemain(Machine) : !SlotUtils.CheckSlotCoinRemain(Machine))
        {
            ShowCoinsShort();
            return true;
        }

        if (!isTen || SlotUtils.CheckGoldRemain(Machine)) return false;
        PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.GoldIsShortForSharing));
        return true;
    }

    static void ShowCoinsShort()
    {
        if (Machine.Currency == ServerMoneyType.Diamond) PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.DiamondsAreShort));
        else ReferenceManager.ShowSlotCoinHintPopup();
    }

    /// <summary>
    /// Starts the spins; after a refusal there are none. The server may find too few coins even if the game has counted enough.
    /// </summary>
    [Hears]
    void OnSpins(rs_run_slotmachine message)
    {
        const int CoinsShort = 3;
        if (state != State.Wait) return;
        if (message.result == CoinsShort && !IsShort(isTen: spin10.Held)) ShowCoinsShort();
        PlayNext();
    }

    /// <summary>
    /// Stops waiting if the server has refused, or if the answer was lost with the connection. Any prizes are in the balance already.
    /// </summary>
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

    /// <summary>Lets the reels stop one after the other, from left to right.</summary>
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

    /// <summary>
    /// Called for presses while the machine is at work. During ten spins the button for a single one says "Faster", and hurries all that
    /// remain.
    /// </summary>
    void PressMeanwhile()
    {
        if (spin10.Held && Pointer.PlaceIn(spin1.Object) is { } place && spin1.Area.Contains(place)) HurryAll();
        else Hurry();
    }

    /// <summary>Stops the reels soon or, if they stand still already, skips the time to look at the result.</summary>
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

    /// <summary>Hurries all remaining spins, not only the current one.</summary>
    public void HurryAll()
    {
        isHurried = !IsIdle;
        Hurry();
    }

    /// <summary>Counts the smallest prize at once. Larger ones first fly from the reels to the place where they are counted.</summary>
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

    /// <summary>Ends the spins: the player may press again, and sees the real balance.</summary>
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
