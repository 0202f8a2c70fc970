/*
 * Takes a finished match from its outcome to the moment when the scene may close. ShowNormalResult
 * or ShowRaceResult stores the outcome, and Begin starts two timers at once: a short one before
 * the card appears and a longer one for the whole stay. OnFrame advances both, opens the card
 * through ShowResultNotify and finally sets the state to Finish, which isGameOutReady reports.
 * After a win, callbacks from the card keep its star effects going.
 */
using Felthaven.Game.Table.Cue;
using Felthaven.Game.Hud.Look;

namespace Felthaven.Game.Hud;

/// <summary>Shows how the match has ended, and after a while lets the scene close.</summary>
public sealed class InGameResultUI : Component
{
    public enum ResultState
    {
        Play = 0,
        SecondWait = 1,
        FinishWait = 2,
        Finish = 3,
    }

    /// <summary>Why the match has ended, as the server numbers the reasons.</summary>
    public enum ResultReason
    {
        Normal = 1,
        DisconnectPenalty = 2,
        TimeOut = 3,
        RoomOut = 4,

        /// <summary>Others have waited long enough for this round of their cup.</summary>
        TookTooLong = 5,

        /// <summary>Others in the cup waited too long, and the loser's window was minimised.</summary>
        WasAway = 6,
    }

    /// <summary>
    /// The stay is counted from the same moment as the notice, so a normal card is up for 3.5 of
    /// the 4 seconds and a race card for 7 of 8.
    /// </summary>
    const float NoticeTime = 0.5f;
    const float RaceNoticeTime = 1f;
    const float StayTime = 4f;

    /// <summary>Longer than after a match: up to four racers have points and prizes, which no later screen shows.</summary>
    const float RaceStayTime = 8f;

    readonly ElapsedTimer timer = new();
    readonly ElapsedTimer stateTimer = new();
    readonly ResultCard card = new();
    readonly RaceResultCard raceCard = new();
    /// <summary>
    /// Stays null in a normal match; ShowResultNotify chooses between the two cards by it.
    /// </summary>
    IReadOnlyList<Player>? racers;
    Player? winner;
    bool isWinner;

    public InGameResultUI()
    {
        Name = "InGameResultUI";
        Children = [card, raceCard];
        card.WinMessageEnds = WinNotifyFinish;
        card.StarEndsFirst = StarEffect1Finish;
        card.StarEndsSecond = StarEffect2Finish;
    }

    /// <summary>Null outside a match.</summary>
    public static InGameResultUI? Instant { get; private set; }

    public ResultState resultState { get; private set; }

    public ResultReason resultReason { get; private set; } = ResultReason.Normal;

    public bool isGameOutReady() => resultState == ResultState.Finish;

    /// <inheritdoc cref="InGameUI.ShowGameNormalResult"/>
    public void ShowNormalResult(bool win, ResultReason reason, Player? winner = null)
    {
        resultReason = reason;
        resultState = ResultState.FinishWait;
        isWinner = win;
        this.winner = winner;
        card.Prepare(SpriteNames.MyGradeSprite, Wording.MyLeagueName);
        Begin(NoticeTime, StayTime);
    }

    /// <param name="racers">From the first place to the last.</param>
    public void ShowRaceResult(IReadOnlyList<Player> racers)
    {
        resultState = ResultState.FinishWait;
        // Index 0 is this client's player. The list must hold at least one racer, or this access
        // throws.
        isWinner = racers[0].arrayIndex == 0;
        this.racers = racers;
        Begin(RaceNoticeTime, RaceStayTime);
    }

    /// <summary>
    /// Callers set isWinner first, because the sound is chosen by it here.
    /// </summary>
    void Begin(float noticeTime, float stayTime)
    {
        timer.StartTimer(noticeTime);
        stateTimer.StartTimer(stayTime);
        PauseUI.Instant?.Close();
        RaceShotBack.Instant?.Close();
        JukeBox.Instant.Play(isWinner ? "INGAME_WIN" : "INGAME_LOSE", false);
    }

    public void WinNotifyFinish()
    {
        // The stars start only for a winner; after a defeat the chain of callbacks never begins.
        if (isWinner) card.PlayStar(0);
    }

    public void StarEffect1Finish() => card.PlayStar(1);

    /// <summary>
    /// Goes back to the first star, so the two take turns for as long as the card raises both
    /// callbacks.
    /// </summary>
    public void StarEffect2Finish() => card.PlayStar(0);

    protected override void OnCreated() => Instant = this;

    protected override void OnDestroyed()
    {
        if (Instant == this) Instant = null;
    }

    protected override void OnFrame()
    {
        timer.UpdateFrame(Clock.Delta);
        if (timer.isFinish)
        {
            // Stopped before the card opens, so that the following frames don't open it again.
            timer.Active(false);
            ShowResultNotify();
        }

        if (resultState != ResultState.FinishWait) return;
        stateTimer.UpdateFrame(Clock.Delta);
        if (stateTimer.isFinish) resultState = ResultState.Finish;
    }

    void ShowResultNotify()
    {
        if (racers != null)
        {
            // FindIndex counts from 0: a player at index 2 of four racers reads 3/4. If he were
            // missing from the list, -1 would become place 0.
            int place = racers.ToList().FindIndex(static racer => racer.arrayIndex == 0) + 1;
            raceCard.Show(isWinner ? Texts.Get(Say.YouWin) : $"{Texts.Get(Say.RankInRace)} {place}/{racers.Count}", racers);
            return;
        }

        // The reason is cast from a plain number in InGameUI, so Normal and any number without a
        // name both take the last arm.
        string why = resultReason switch
        {
            ResultReason.DisconnectPenalty => Texts.Get(Say.TheConnectionWasLostForToo),
            ResultReason.TimeOut => $"{Texts.Get(Say.TimeIsUp)} {Texts.Get(Say.ThreeTurnsWithoutAShotLose)}",
            ResultReason.RoomOut => Texts.Get(Say.YourOpponentLeftTheMatch),
            ResultReason.TookTooLong => Texts.Get(Say.OthersWaitForThisRound),
            ResultReason.WasAway => Texts.Get(Say.YouWereAwayAndOthersWait),
            _ => MatchHelper.GetEndReason(),
        };
        // Reason and score are stored separately in matchInfo before the lines below join names
        // and the series' score to the text for the card.
        string score = MatchHelper.GetEndScore();
        (NetData.Instant.matchInfo.endReason, NetData.Instant.matchInfo.endScore) = (why, score);
        if (score != "")
            why = $"{why} {MatchHelper.NameOf(MatchHelper.GetPlayer(0))} {score} {MatchHelper.NameOf(MatchHelper.GetPlayer(1))}".Trim();
        // A winner is passed for a practice, where both players sit at this client and "you" would
        // be unclear.
        string who = winner != null ? Say.Wins(MatchHelper.NameOf(winner)) : Texts.Get(isWinner ? Say.YouWin : Say.YouLose);
        // After a frame of a series players want to know the series' score.
        if (RoomUtils.currentGameTable is { } room && RoomUtils.IsAllIn(room) && !MatchHelper.isExerciseMatch())
            why = $"{why}\n{Say.GamesWon(NetData.Instant.myMatchScore, NetData.Instant.opponentMatchScore)}".Trim();
        card.Show(isWinner, who, why);
    }
}
