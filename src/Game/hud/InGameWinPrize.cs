using System.Globalization;
using Felthaven.Game.Hud.Look;

namespace Felthaven.Game.Hud;

/// <summary>
/// What is at stake, between the two players: the prize, or the pot where they bet, the time that is left, points in a row,
/// and how often each has won.
/// </summary>
public sealed partial class InGameWinPrize : Component
{
    /// <summary>Where players bet, prize and stake take turns.</summary>
    const float PrizeTime = 2f;
    const int MostBankShotNotices = 4;

    readonly PrizeBoard board = new();
    readonly ElapsedTimer prizeTimer = new();
    bool stakeIsNext = true;
    int bankShotNotifyCount;
    (int Minutes, int Seconds) shownTime = (-1, -1);

    public InGameWinPrize()
    {
        Name = "InGameWinPrize";
        Children = [board];
        board.BankShotNoticeEnds = OnBankShotNotifyFinish;
    }

    /// <summary>None outside a match.</summary>
    public static InGameWinPrize? Instant { get; private set; }

    static MatchType Type => GlobalGameData.Instant.matchType;

    public void ShowMatchTime(bool show) => board.MatchTime.On = show;

    public void ShowWinPrize(bool show) => board.Prize.On = show;

    /// <summary>The room scores only shots that meet a rail first; players hear it a few times.</summary>
    public void ShowBankShotNotify()
    {
        if (!MatchHelper.is3CushionOutsideRailScore() || bankShotNotifyCount >= MostBankShotNotices) return;
        bankShotNotifyCount++;
        board.Rule.On = false;
        board.RuleNotice.On = true;
        board.RuleNotice.Object.RestartTweens();
    }

    /// <summary>Beside the clock of a carom match: what makes a point, later what the last shot lacked.</summary>
    public void ShowRule(string text) => board.Rule.Text = text;

    public void OnBankShotNotifyFinish()
    {
        board.Rule.On = true;
        board.RuleNotice.On = false;
    }

    public void SetPlayerScore()
    {
        NetData state = NetData.Instant;
        bool show = !MatchHelper.isMissionStage() && state.HasMatchScore;
        board.Player1Score.On = board.Player2Score.On = show;
        board.Player1Score.Text = state.myMatchScore.ToString(CultureInfo.InvariantCulture);
        board.Player2Score.Text = state.opponentMatchScore.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>The lines stand in their places before the first picture.</summary>
    protected override void OnCreated()
    {
        Instant = this;
        // Not everybody knows carom. In practice it stands above.
        board.HasRule = !Discipline.Current.IsPool && Type is not (MatchType.Exercise or MatchType.MissionStage or MatchType.ClubRace);
    }

    protected override void OnDestroyed()
    {
        if (Instant == this) Instant = null;
    }

    protected override void OnStart()
    {
        if (Discipline.Current.Score == ScoreKind.None)
        {
            On = false;
            return;
        }

        board.Prize.On = false;
        board.Player1Score.On = board.Player2Score.On = false;
        board.MatchTime.On = Type == MatchType.Race || (!Discipline.Current.IsPool && Type != MatchType.MissionStage);
        if (board.HasRule) ShowRule(MatchHelper.GetTurnTask());
        if (Type == MatchType.ClubRace)
        {
            board.Stage.Text = StageOf(ClubBattleMenuModel.Instant.LeagueState);
            return;
        }

        if (Type is MatchType.Exercise or MatchType.MissionStage || MatchHelper.isVideoReplay()) return;
        board.Prize.On = true;
        board.NamesAll = MatchHelper.IsBetting();
        ShowPrize();
        if (Type != MatchType.Race) prizeTimer.StartTimer(PrizeTime);
        SetPlayerScore();
    }

    protected override void OnFrame()
    {
        UpdateMatchTime();
        // The last line would look out below it.
        board.Rule.Alpha = NotifyDisplayUI.Instant is { ShowsNotice: true } ? 0f : 1f;
        if (MatchHelper.IsBetting())
        {
            UpdateCushionCombo();
            UpdateCushionTableMoney();
            UpdateWinPrize();
        }
    }

    static string StageOf(int leagueState) => leagueState switch
    {
        2 => Texts.Get(Say.Final),
        4 => Texts.Get(Say.SemiFinal),
        8 => Texts.Get(Say.QuarterFinal),
        16 => Texts.Get(Say.Last16),
        32 => Texts.Get(Say.Last32),
        _ => "",
    };

    /// <summary>That of a cup is for the winner of its final.</summary>
    void ShowPrize() =>
        board.ShowPrize(Cup.IsPlayed && Cup.RoundName != "" ? $"{Texts.Get(Say.Prize)} · {Cup.RoundName}" : Texts.Get(Say.PrizeAtTable), NetData.Instant.MatchPrizeText);

    void UpdateWinPrize()
    {
        prizeTimer.UpdateFrame(Clock.Delta);
        if (!prizeTimer.isFinish) return;
        if (stakeIsNext) board.ShowPrize(Texts.Get(Discipline.Current.IsPool ? Say.EachBall : Say.PerPoint), AmountText.ConvertNumberText(RoomUtils.RoomScoreGold(), isConvert: false));
        else ShowPrize();
        stakeIsNext = !stakeIsNext;
        prizeTimer.Reset();
    }

    void UpdateMatchTime()
    {
        if (!board.MatchTime.On) return;
        board.IsTimeAlone = Type != MatchType.Exercise && !board.Prize.On && !board.TableMoney.On && !board.Combo.On && board.Stage.Text == "" && InGameSingleMissionUI.Instant is not { CountsTries: true };
        int left = (int)MatchHelper.RemainMatchTime();
        (int, int) time = (left / 60, left % 60);
        if (time == shownTime) return;
        shownTime = time;
        board.Time.Text = string.Create(CultureInfo.InvariantCulture, $"{left / 60}:{left % 60:D2}");
    }
}
