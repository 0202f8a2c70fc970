using Felthaven.Game.Table.Cue;

namespace Felthaven.Game.Hud.Menu;

/// <summary>
/// The match's menu, which slides in beside the table. It also asks before the player leaves, and says when the opponent left before the
/// first turn or the match was called off.
/// </summary>
public sealed class PauseUI : Component
{
    const int Wide = 296;
    const int High = 356;
    const float Gap = 64f;

    /// <summary>
    /// Height of the menu's middle. From there the menu leaves its own button free, and covers the button for spin completely.
    /// </summary>
    const float Above = 90f;

    readonly PositionTween tweenPos;
    readonly MenuButton movie;
    readonly MenuButton cue;
    readonly Vector3 fromPos = new(640f + Wide / 2f + 20f, Above, 0f);
    readonly Vector3 toPos = new(640f - Wide / 2f - 16f, Above, 0f);
    GenericPopup? question;
    bool startBeforeOut;

    public PauseUI()
    {
        Name = "PauseUI";
        Object.Position = fromPos;
        With = [new Panel { Depth = 200 }, tweenPos = new PositionTween
        {
            Duration = 0.24f,
            Curve = Curve.EaseOut,
            WhenFinished = OnHideFinish,
            Enabled = false,
        }];
        Children =
        [
            new Slab(Planes.Panel, Wide, High)
            {
                With = [new HitArea()],
                Children =
                [
                    movie = Key(Say.SaveThisShot, 0, OnClickMovie),
                    cue = Key(Say.ChangeCue, 1, OnClickCue),
                    Key(Say.Options, 2, OnClickOption),
                    Key(Say.LeaveTheTable, 3, OnClickQuit),
                    Key(Say.PlayOnHere, 4, OnClickClose, ButtonKind.Primary),
                ],
            },
        ];
    }

    /// <summary>Null outside a match.</summary>
    public static PauseUI? Instant { get; private set; }

    public bool IsShown { get; private set; }

    public static bool CanSaveShots => !MatchHelper.isClubRaceMatch() && !MatchHelper.isMissionStage();

    public void Show()
    {
        // After the result there is no match left to pause.
        if (IsShown || InGameResultUI.Instant is { On: true }) return;
        IsShown = true;
        On = true;
        CueMasseUI.Instant?.HideControl();
        cue.Usable = MyCuesPopupController.CanOpen;
        movie.Usable = CanSaveShots;
        Slide(fromPos, toPos);
    }

    public void Hide()
    {
        if (!IsShown) return;
        IsShown = false;
        Slide(toPos, fromPos);
    }

    public void ToggleShow()
    {
        if (IsShown) Hide();
        else Show();
    }

    /// <summary>Called at the end of the match. Also closes the question whether to leave, which no longer matters.</summary>
    public void Close()
    {
        Hide();
        if (!question.IsAlive()) return;
        question.ImmediateDestroy();
        OnQuitPopupCancel();
    }

    public void OnHideFinish() => On = IsShown;

    public void OnClickClose() => Hide();

    public void OnClickCue()
    {
        if (GlobalGameData.Instant.localGamePlay) return;
        ReferenceManager.ShowMyCueMenu();
        Hide();
    }

    public void OnClickOption()
    {
        if (GlobalGameData.Instant.localGamePlay) return;
        ReferenceManager.ShowOptionMenu();
        Hide();
    }

    /// <summary>Saves the current or the previous shot.</summary>
    public void OnClickMovie()
    {
        if (!MatchHelper.isVideoReplay()) InGameUI.Instant?.ShotRecordProc();
        Hide();
    }

    public void OnClickQuit()
    {
        Hide();
        // The question may be open already: AppForground asks it each time the player returns to a mission.
        if (question.IsAlive()) return;
        string text = MatchHelper.isClubRaceMatch() ? Say.LeaveTheClubRaceYourClub
            : MatchHelper.isMissionStage() || MatchHelper.isExerciseMatch() ? Say.LeaveThisTable
            : Cup.IsPlayed ? Say.LeaveThisMatchOfTheCup
            : Say.LeaveThisMatchItCounts;
        question = PopupManager.Instant.AddMsgBoxOkCancel(
            OnQuitPopupOk, OnQuitPopupCancel, Texts.Get(text), Texts.Get(Say.Leave), Texts.Get(Say.Stay), playEndAnimation: false);
        if (question != null) question.AcceptButton.Kind = ButtonKind.Danger;
    }

    public void OnQuitPopupOk()
    {
        MatchPlayerInfo opponent = NetData.Instant.MatchPlayer;
        if (opponent.aiPlayer)
        {
            opponent.profileURL = "";
            opponent.aiPlayer = false;
        }

        Leave(MatchHelper.isMissionStage() ? MatchType.MissionStage : MatchType.Lobby);
    }

    public void OnQuitPopupCancel() => GameManager.Instant?.SetForgroundPause(false);

    /// <summary>
    /// Called when the opponent has left before the first turn. In a cup leaving means losing, so there the call means that this player
    /// came too late. The message is shown only once, however often the call comes.
    /// </summary>
    public void GameStartBeforeOut()
    {
        if (startBeforeOut) return;
        startBeforeOut = true;
        // Leaving between two frames loses the series, so here, too, the call means that this player came too late.
        if (GlobalGameData.Instant.matchType == MatchType.AllIn && NetData.Instant is not { myMatchScore: 0, opponentMatchScore: 0 })
        {
            CallOff(MissedEnd.Take());
            return;
        }

        // A race begins without players who come too late, and only they are told.
        // While the balls still roll to their places, the opponent may have waited for this player in vain.
        bool mayBeLate = MatchHelper.isRaceMatch()
            || MatchHelper.GetMatchState() is MatchState.BallRandomRollWait or MatchState.BallRandomRoll;
        string why = Cup.IsPlayed ? Say.YouWerentThereForYourNextMatch
            : mayBeLate ? Say.YourLastMatchCouldntBegin
            : Say.YourOpponentLeftBeforeTheBreak;
        PopupManager.Instant.AddMsgBoxOk(OnOtherPlayerGameOutOk, Texts.Get(why), Texts.Get(Say.Ok), playEndAnimation: false);
    }

    /// <summary>The lobby then looks for another opponent in the same room.</summary>
    public void OnOtherPlayerGameOutOk() => Leave(GlobalGameData.Instant.matchType);

    /// <summary>Says why the match is over, then leads to the lobby, which doesn't look for another opponent.</summary>
    public void CallOff(string why)
    {
        Close();
        PopupManager.Instant.AddMsgBoxOk(static () => Leave(MatchType.Lobby), why, Texts.Get(Say.Ok), playEndAnimation: false);
    }

    /// <summary>Called when the minimised window is shown again: pauses a mission stage and asks whether to leave it.</summary>
    public void AppForground()
    {
        if (!MatchHelper.isMissionStage() || MatchHelper.isTutorialMode()) return;
        GameManager.Instant?.SetForgroundPause(true);
        OnClickQuit();
    }

    protected override void OnCreated() => Instant = this;

    protected override void OnStart() => On = IsShown;

    protected override void OnDestroyed()
    {
        if (Instant == this) Instant = null;
    }

    static void Leave(MatchType next)
    {
        if (!MatchHelper.isExerciseMatch())
        {
            NetData.Instant.matchInfo.hasLeft = true;
            NetworkSession.Instant.On_rq_pvp_leave();
        }

        GlobalGameData.Instant.matchType = next;
        KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.LobbyScene2);
    }

    static MenuButton Key(string text, int place, Action clicked, ButtonKind kind = ButtonKind.Secondary) => new("", kind)
    {
        Name = text,
        Label = { Key = text },
        Width = Wide - 48,
        At = new(0f, High / 2f - 50f - place * Gap),
        Clicked = clicked,
    };

    void Slide(Vector3 from, Vector3 to)
    {
        (tweenPos.From, tweenPos.To) = (from, to);
        tweenPos.Enabled = true;
        tweenPos.Reset();
    }
}
