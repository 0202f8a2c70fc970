namespace Felthaven.Game.Table.Cue;

/// <summary>In a race, a shot that scored nothing can be played again for diamonds, a few times in a match.</summary>
public sealed class RaceShotBack : Component
{
    /// <summary>
    /// Seconds to wait for the server's answer. After so much silence the game connects anew. If the player could shoot sooner, a late
    /// answer would take the balls out of that shot.
    /// </summary>
    const float LongestWait = 10f;

    readonly ElapsedTimer sendShotBackTimer = new();
    readonly Badge uses = new() { Name = "Uses", Face = Palette.Ink4, At = new Vector2(24f, 22f) };
    bool shotScoreSucccess;
    bool isTakenBack;
    int currUseShotBack;
    GenericPopup? question;

    public RaceShotBack()
    {
        Name = "Shot back";
        sendShotBackTimer.Active(false);
        Children =
        [
            new IconButton("icon_refresh") { Name = "Shot back button", Clicked = OnShotBackClick },
            uses,
        ];
    }

    /// <summary>Null outside a match.</summary>
    public static RaceShotBack? Instant { get; private set; }

    /// <summary>
    /// Whether the player is waiting for the server's answer. Meanwhile they can't shoot, since the answer decides where the balls lie.
    /// </summary>
    public bool IsAsking => sendShotBackTimer.isActive;

    static int Most => PAM.Instant.RaceShotBackCount;

    static int Price => PAM.Instant.RaceShotBackDiaCount;

    /// <summary>Called after each shot of the player, with whether it scored.</summary>
    public void ShotScoreSuccess(bool success) => (shotScoreSucccess, isTakenBack) = (success, false);

    /// <summary>Closes the question whether to take the shot back, because the race is over.</summary>
    public void Close() => question.OrNull()?.ImmediateDestroy();

    /// <summary>Called with the server's answer; result 0 means that the shot is taken back.</summary>
    public void Game_rs_pvp_second_chance(rs_pvp_second_chance answer)
    {
        sendShotBackTimer.Active(false);
        if (answer.result != 0)
        {
            Speak(Texts.Get(Say.TheShotCouldNotBeTaken));
            return;
        }

        MatchHelper.BackPreviousBalls();
        CueController.Instant?.TurnOn();
        CueController.Instant?.SetRecommendedCueAngle(MatchHelper.GetBestCueAngle());
        isTakenBack = true;
        Remember(currUseShotBack + 1);
    }

    /// <summary>Sets how many shots have been taken back. After a lost connection the server sends the number.</summary>
    public void Remember(int uses)
    {
        currUseShotBack = uses;
        ShowUses();
    }

    /// <summary>If the player has too few diamonds, offers the shop and stops waiting, so that they can shoot.</summary>
    public void On_rs_error(rs_error error)
    {
        if (error.cmd != (int)ERROR_CMD.ERROR_CASH_NOT_ENOUGH) return;
        sendShotBackTimer.Active(false);
        PopupManager.Instant.AddToastMsg(ReferenceManager.ShowCashShopPopup, Texts.Get(Say.YouDontHaveEnoughDiamondsClick));
    }

    protected override void OnCreated() => Instant = this;

    protected override void OnDestroyed() => Instant = null;

    protected override void OnStart()
    {
        On = MatchHelper.isRaceMatch() && !MatchHelper.isVideoReplay();
        ShowUses();
    }

    protected override void OnFixedStep()
    {
        sendShotBackTimer.UpdateFrame(Clock.FixedStep);
        if (sendShotBackTimer.isFinish) sendShotBackTimer.Active(false);
    }

    void OnShotBackClick()
    {
        if (MatchHelper.isTutorialMode()) return;
        if (sendShotBackTimer.isActive) Speak(Texts.Get(Say.OneMomentPlease));
        else if (currUseShotBack >= Most) Speak(Say.YouCanTakeBackShots(Most));
        // The last shot is taken back already: the player would pay again for nothing.
        else if (isTakenBack) Speak(Texts.Get(Say.YouCantDoThisRightNow));
        else if (!MatchHelper.isUseItemPossible()) Speak(Texts.Get(Say.TheFirstShotCantBeTaken));
        else if (shotScoreSucccess) Speak(Texts.Get(Say.YourLastShotScoredThere));
        else
            question = PopupManager.Instant.AddMsgBoxOkCancel(
                OnPopupShotBackOk, null, Say.TakeBackYourLastShot(Price), Texts.Get(Say.TakeBack), Texts.Get(Say.LeaveIt));
    }

    void OnPopupShotBackOk()
    {
        if (CueController.Instant == null) return;
        NetworkSession.Instant.On_rq_pvp_second_chance();
        sendShotBackTimer.StartTimer(LongestWait);
    }

    void ShowUses() => uses.Text = Say.UsesOfMost(currUseShotBack, Most);

    static void Speak(string text) => PopupManager.Instant.AddToastMsg(null, text);
}
