using Felthaven.Game.Table.Cue;

namespace Felthaven.Game.Hud.Menu;

/// <summary>
/// The menu of the match slides in beside the table. It also asks whether the player really wants to leave, and tells that
/// the opponent never came.
/// </summary>
public sealed class PauseUI : Component
{
    const int Wide = 296;
    const int High = 356;
    const float Gap = 64f;

    /// <summary>It begins below its button and covers the ball for spin, all of it.</summary>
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

    /// <summary>None outside a match.</summary>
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

    /// <summary>The match is over: nothing is left to ask about it.</summary>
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

    /// <summary>Keeps the last shot.</summary>
    public void OnClickMovie()
    {
        if (!MatchHelper.isVideoReplay()) InGameUI.Instant?.ShotRecordProc();
        Hide();
    }

    public void OnClickQuit()
    {
        Hide();
        // The question may still stand there: AppForground asks it each time that the player comes back to a mission.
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
    /// The opponent has gone before the first turn; whoever does that in a cup has lost, so there it was the player himself whose table came too
    /// late. He reads it once, however often the server tells.
    /// </summary>
    public void GameStartBeforeOut()
    {
        if (startBeforeOut) return;
        startBeforeOut = true;
        // Who goes between two games has lost the series, and there too the player himself was late.
        if (GlobalGameData.Instant.matchType == MatchType.AllIn && NetData.Instant is not { myMatchScore: 0, opponentMatchScore: 0 })
        {
            CallOff(MissedEnd.Take());
            return;
        }

        PopupManager.Instant.AddMsgBoxOk(OnOtherPlayerGameOutOk, Texts.Get(Cup.IsPlayed ? Say.YouWerentThereForYourNextMatch : Say.YourOpponentLeftBeforeTheBreak), Texts.Get(Say.Ok), playEndAnimation: false);
    }

    /// <summary>The lobby then looks for another opponent in the same room.</summary>
    public void OnOtherPlayerGameOutOk() => Leave(GlobalGameData.Instant.matchType);

    /// <summary>Nobody has won. He may want to play somewhere else now.</summary>
    public void CallOff(string why)
    {
        Close();
        PopupManager.Instant.AddMsgBoxOk(static () => Leave(MatchType.Lobby), why, Texts.Get(Say.Ok), playEndAnimation: false);
    }

    /// <summary>Back from another program, the player finds his stage waiting.</summary>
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
        if (!MatchHelper.isExerciseMatch()) NetworkSession.Instant.On_rq_pvp_leave();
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
