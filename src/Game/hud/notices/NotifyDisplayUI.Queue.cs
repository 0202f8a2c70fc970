using System.Globalization;
using Felthaven.Game.Hud.Look;

namespace Felthaven.Game.Hud.Notices;

/// <summary>Shows one notice at a time. The others wait, at most one of each kind.</summary>
public sealed partial class NotifyDisplayUI
{
    public enum PlayNotifyType
    {
        None = 0,
        CueBreakBall = 1,
        OtherPlayerWait = 2,
        OtherPlayerDisconnect = 3,
        Turn = 4,
        FreeBall = 5,
        CueBallNotHit = 6,
        ShotOtherBall = 7,
        CueBallPocket = 8,
        CallPocket = 9,
        TimeUp = 10,
        NoCushion = 11,
        WeakBreak = 12,

        /// <summary>A foul: a certain ball had to be hit first.</summary>
        ShotBeforeTarget = 13,

        /// <summary>What a shot has scored, at carom and where players bet.</summary>
        ShotResult = 14,

        /// <summary>A foul at 8-ball by cards: the player has no card for the ball.</summary>
        NoCard = 15,

        /// <summary>A ball has dropped into another pocket than the one called.</summary>
        WrongPocket = 16,
    }

    readonly List<PlayNotifyType> playTextList = [];
    readonly NoticeBanner playNotify;
    int disconnectRemainTime;

    /// <summary>Whether the opponent's connection is lost. Stays true while another notice is shown.</summary>
    bool isOpponentAway;

    public PlayNotifyType currNotifyType { get; private set; }

    static Player? Opponent => MatchHelper.GetPlayer(1);

    public void PlayNotifyText(PlayNotifyType type)
    {
        if (playNotify.On && currNotifyType == PlayNotifyType.OtherPlayerDisconnect) return;
        if (playNotify.On && type == PlayNotifyType.OtherPlayerWait && currNotifyType == PlayNotifyType.OtherPlayerWait) return;
        if (type == PlayNotifyType.OtherPlayerDisconnect)
        {
            // Until the opponent is back, no other notice matters.
            playTextList.Clear();
            playTextList.Add(type);
            ShowPlayText();
            return;
        }

        if (playTextList.Contains(type)) return;
        playTextList.Add(type);
        // A notice about a new turn replaces that of the turn before at once, for example after a shot was taken back.
        bool isOvertaken = IsAboutTurn(type) && IsAboutTurn(currNotifyType) && playTextList.Count == 1;
        if ((!playNotify.On || isOvertaken) && !ballGroup.On) ShowPlayText();
    }

    /// <param name="waitingTime">Seconds that the match waits for the opponent.</param>
    public void PlayNotifyTextDisconnect(int waitingTime)
    {
        isOpponentAway = true;
        PlayNotifyText(PlayNotifyType.OtherPlayerDisconnect);
        Opponent?.NetStatus.Disconnect(waitingTime);
    }

    /// <summary>Shows what a shot has scored. Points are also heard, louder with each scoring shot in a row up to the third.</summary>
    public void PlayShotResult(int points)
    {
        PlayNotifyText(PlayNotifyType.ShotResult);
        if (points <= 0) return;
        float volume = MatchHelper.GetCurrTurnPlayer()?.CushionCombo switch { 2 => 0.8f, > 2 => 1f, _ => 0.6f };
        JukeBox.Instant.Play("INGAME_SHOT_NICE", false, volume);
    }

    public void RemovePlayNextText(PlayNotifyType type) => playTextList.RemoveAll(waiting => waiting == type);

    public void PlayNextText()
    {
        currNotifyType = PlayNotifyType.None;
        playNotify.On = false;
        ShowPlayText();
    }

    /// <summary>Called when the opponent is back or does anything: removes the notices about waiting.</summary>
    public void RemovePlayOtherPlayerWaitText()
    {
        if (!MatchHelper.isRaceMatch() && !MatchHelper.isClubRaceMatch()) Opponent?.NetStatus.Reconnect();
        isOpponentAway = false;
        playTextList.RemoveAll(IsWaiting);
        // Even a notice that is hidden now has to go: it would appear again after the player's shot.
        if (IsWaiting(currNotifyType)) PlayNextText();
    }

    /// <summary>Called when the banner has left the screen.</summary>
    public void PlayNotifyFinish()
    {
        if (playNotify.On || !IsWaiting(currNotifyType)) ShowPlayText();
    }

    public void ShowPlayText()
    {
        // Other notices may replace the one about the missing opponent. After them it is shown again.
        if (playTextList.Count == 0 && isOpponentAway) playTextList.Add(PlayNotifyType.OtherPlayerDisconnect);
        if (playTextList.Count == 0)
        {
            currNotifyType = PlayNotifyType.None;
            playNotify.On = false;
            return;
        }

        PlayNotifyType type = playTextList[0];
        playTextList.RemoveAt(0);
        currNotifyType = type;
        string why = type switch
        {
            PlayNotifyType.Turn or PlayNotifyType.FreeBall => MatchHelper.GetTurnReason(),
            PlayNotifyType.ShotResult => MatchHelper.GetShotStory(),
            _ => "",
        };
        playNotify.Show(TextOf(type), why, IconOf(type), endless: IsWaiting(type), counts: type == PlayNotifyType.OtherPlayerDisconnect);
        disconnectRemainTime = -1;
        RefreshDisconnectTime();
    }

    public void RefreshDisconnectTime()
    {
        if (!playNotify.Countdown.On || Opponent is not { NetStatus.netDisconnect: true } opponent) return;
        int remain = (int)opponent.NetStatus.RemainWaitingTime();
        if (remain == disconnectRemainTime) return;
        disconnectRemainTime = remain;
        playNotify.Countdown.Text = remain.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Hides the notice about the missing opponent while the player can shoot.</summary>
    void UpdateWaitingNotice()
    {
        if (!IsWaiting(currNotifyType)) return;
        if (currNotifyType == PlayNotifyType.OtherPlayerDisconnect && Opponent is not { NetStatus.netDisconnect: true }) return;
        bool canShoot = MatchHelper.isMyTurn() && MatchHelper.GetPlayer(0) is not { CurrPlayTurn: PlayTurn.TurnOff };
        playNotify.On = !canShoot
            || MatchHelper.GetMatchState() is <= MatchState.StartWait or MatchState.TurnWait or MatchState.ShotResultWait;
        RefreshDisconnectTime();
    }

    static bool IsAboutTurn(PlayNotifyType type) => type is PlayNotifyType.Turn or PlayNotifyType.FreeBall;

    static bool IsWaiting(PlayNotifyType type) => type is PlayNotifyType.OtherPlayerWait or PlayNotifyType.OtherPlayerDisconnect;

    public static string TextOf(PlayNotifyType type) => type switch
    {
        PlayNotifyType.CueBreakBall => Say.Breaks(ShooterName()),
        PlayNotifyType.OtherPlayerWait => Texts.Get(Say.WaitingForYourOpponent),
        PlayNotifyType.OtherPlayerDisconnect => Texts.Get(Say.YourOpponentLostTheConnectionGive),
        PlayNotifyType.Turn => Say.ToShoot(ShooterName()),
        PlayNotifyType.FreeBall => Say.BallInHandOf(ShooterName()),
        PlayNotifyType.CueBallNotHit => Texts.Get(Say.FoulNoBallWasHit),
        PlayNotifyType.ShotOtherBall => Texts.Get(
            MatchHelper.GetPrevTurnPlayer() is { CurrPlayBallType: PlayBallType.SolidBall } ? Say.FoulASolidHad : Say.FoulAStripeHad),
        PlayNotifyType.CueBallPocket => Say.PocketedTheCueBall(MatchHelper.NameOf(MatchHelper.GetPrevTurnPlayer())),
        PlayNotifyType.CallPocket => Texts.Get(Say.ChooseAPocket),
        PlayNotifyType.TimeUp => Texts.Get(Say.TimeIsUp),
        PlayNotifyType.NoCushion => Texts.Get(Say.FoulNoBallReachedACushion),
        PlayNotifyType.WeakBreak => Texts.Get(Say.FoulTheBreakMustSendFour),
        PlayNotifyType.ShotResult => MatchHelper.GetShotResult(),
        PlayNotifyType.ShotBeforeTarget => Say.FoulTheHadToBeHit(MatchHelper.GetMissedBall()),
        PlayNotifyType.NoCard => Texts.Get(Say.FoulNoCardForTheBall),
        PlayNotifyType.WrongPocket => Say.TheDroppedIntoTheWrongPocket(MatchHelper.GetStrayBall()),
        _ => "",
    };

    /// <summary>Shows a numbered ball only if the notice is about that ball: players would take any other for their next target.</summary>
    static string IconOf(PlayNotifyType type) => type == PlayNotifyType.ShotBeforeTarget ? $"UI_BALL_{MatchHelper.GetMissedBall():D2}"
        : type == PlayNotifyType.WrongPocket ? $"UI_BALL_{MatchHelper.GetStrayBall():D2}"
        : MatchHelper.GetCurrTurnPlayer() is { cushionBall: Ball3CushionType.BallYellow } ? "ball_yellow" : "UI_BALL_00";

    static string ShooterName() => MatchHelper.NameOf(MatchHelper.GetCurrTurnPlayer());
}
