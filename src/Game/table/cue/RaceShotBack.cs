namespace Felthaven.Game.Table.Cue;

/// <summary>In a race, a shot that scored nothing can be played again for diamonds, a few times in a match.</summary>
public sealed class RaceShotBack : Component
{
    /// <summary>An answer that takes longer won't come.</summary>
    const float LongestWait = 5f;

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

    /// <summary>The server's answer decides from which layout the next shot starts, so none can be made before.</summary>
    public bool IsAsking => sendShotBackTimer.isActive;

    static int Most => PAM.Instant.RaceShotBackCount;

    static int Price => PAM.Instant.RaceShotBackDiaCount;

    /// <summary>Whether the player's last shot scored.</summary>
    public void ShotScoreSuccess(bool success) => (shotScoreSucccess, isTakenBack) = (success, false);

    /// <summary>The race is over: too late to answer.</summary>
    public void Close() => question.OrNull()?.ImmediateDestroy();

    /// <summary>The server's answer; 0 grants it.</summary>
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

    /// <summary>Whoever comes back to a race has a new table.</summary>
    /// <param name="uses">How many shots he has taken back by now.</param>
    public void Remember(int uses)
    {
        currUseShotBack = uses;
        ShowUses();
    }

    /// <summary>Without enough diamonds the way leads to the shop, and the player may strike at once.</summary>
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
        // Nobody pays again for a table that would stay as it is.
        else if (isTakenBack) Speak(Texts.Get(Say.YouCantDoThisRightNow));
        else if (!MatchHelper.isUseItemPossible()) Speak(Texts.Get(Say.TheFirstShotCantBeTaken));
        else if (shotScoreSucccess) Speak(Texts.Get(Say.YourLastShotScoredThere));
        else question = PopupManager.Instant.AddMsgBoxOkCancel(OnPopupShotBackOk, null, Say.TakeBackYourLastShot(Price), Texts.Get(Say.TakeBack), Texts.Get(Say.LeaveIt));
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
