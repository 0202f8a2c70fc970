using System.Globalization;
using Felthaven.Game.Hud.Look;

namespace Felthaven.Game.Hud;

/// <summary>
/// The display between the two players: prize or pot, the time left, scoring shots in a row, and how often each player has won.
/// </summary>
public sealed partial class InGameWinPrize : Component
{
    /// <summary>Where players bet, prize and stake are shown in turn, each for this many seconds.</summary>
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

    /// <summary>Null outside a match.</summary>
    public static InGameWinPrize? Instant { get; private set; }

    static MatchType Type => GlobalGameData.Instant.matchType;

    public void ShowMatchTime(bool show) => board.MatchTime.On = show;

    public void ShowWinPrize(bool show) => board.Prize.On = show;

    /// <summary>Reminds the player a few times that only cushion-first shots score in this room.</summary>
    public void ShowBankShotNotify()
    {
        if (!MatchHelper.is3CushionOutsideRailScore() || bankShotNotifyCount >= MostBankShotNotices) return;
        bankShotNotifyCount++;
        board.Rule.On = false;
        board.RuleNotice.On = true;
        board.RuleNotice.Object.RestartTweens();
    }

    /// <summary>Sets the line below the clock of a carom match: what makes a point, or how the last shot was judged.</summary>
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

    /// <summary>Decides about the rule's line here, so that all lines stand in their places before the first frame is drawn.</summary>
    protected override void OnCreated()
    {
        Instant = this;
        // Not everybody knows what makes a point at carom. In practice the TurnBoard says so.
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

        board.NamesAll = MatchHelper.IsBetting();
        if (Type is MatchType.Exercise or MatchType.MissionStage || MatchHelper.isVideoReplay()) return;
        board.Prize.On = true;
        ShowPrize();
        if (Type != MatchType.Race) prizeTimer.StartTimer(PrizeTime);
        SetPlayerScore();
    }

    protected override void OnFrame()
    {
        UpdateMatchTime();
        // A notice covers everything here but the rule's line, whose ends would stick out if the text is long.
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

    /// <summary>In a cup the round is named as well, since only the winner of the final gets the prize.</summary>
    void ShowPrize() =>
        board.ShowPrize(
            Cup.IsPlayed && Cup.RoundName != "" ? $"{Texts.Get(Say.Prize)} · {Cup.RoundName}" : Texts.Get(Say.PrizeAtTable),
            NetData.Instant.MatchPrizeText);

    void UpdateWinPrize()
    {
        prizeTimer.UpdateFrame(Clock.Delta);
        if (!prizeTimer.isFinish) return;
        if (stakeIsNext)
            board.ShowPrize(
                Texts.Get(Discipline.Current.IsPool ? Say.EachBall : Say.PerPoint),
                AmountText.ConvertNumberText(RoomUtils.RoomScoreGold(), isConvert: false));
        else ShowPrize();
        stakeIsNext = !stakeIsNext;
        prizeTimer.Reset();
    }

    void UpdateMatchTime()
    {
        if (!board.MatchTime.On) return;
        board.IsTimeAlone = Type != MatchType.Exercise && !board.Prize.On && !board.TableMoney.On
            && !board.Combo.On && board.Stage.Text == "" && InGameSingleMissionUI.Instant is not { CountsTries: true };
        int left = (int)MatchHelper.RemainMatchTime();
        (int, int) time = (left / 60, left % 60);
        if (time == shownTime) return;
        shownTime = time;
        board.Time.Text = string.Create(CultureInfo.InvariantCulture, $"{left / 60}:{left % 60:D2}");
    }
}
