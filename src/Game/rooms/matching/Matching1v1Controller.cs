namespace Felthaven.Game.Rooms.Matching;

/// <summary>Stands between a room and the match: looks for an opponent, shows him, and afterwards tells what the match has brought.</summary>
[Menu("GUI/UI_Lobby/ComponentMenu/Matching1v1")]
sealed partial class Matching1v1Controller : Controller
{
    const float EnterTime = 0.8f;

    /// <summary>From the prize to the table.</summary>
    const float StartDelay = 2f;
    const float WaitToastTime = 10f;

    readonly MatchHeader header = new();
    readonly MatchTable table = new();
    readonly PlayerBall own = new(-316f);
    readonly PlayerBall other = new(316f);
    readonly GhostBall ghost = new() { At = new Vector2(316f, 68f) };
    readonly SightWheel wheel = new() { At = new Vector2(0f, 68f) };
    readonly TurningBall ball;
    readonly Sprite coin = new("coin_large", 120, 120) { At = new Vector2(0f, 68f) };
    readonly PrizeCaption prize = new();
    readonly PlayLine line = new() { At = new Vector2(0f, 68f) };
    readonly MatchTip tip = new() { At = new Vector2(0f, -300f) };
    readonly MenuButton exit = new(Say.Leave, size: ButtonSize.Large) { Name = "Leave", Width = 160, At = new Vector2(528f, -300f) };

    Routine? story;
    GenericToast? stillLooking;
    float waited;
    bool waiting;
    bool exitDisabled;

    public Matching1v1Controller()
    {
        On = false;
        With = [new Panel()];
        ball = new TurningBall(table) { Object = { Position = new Vector3(0f, 68f, 0f) } };
        offers = new ResultOffers(LeaveFor);
        exit.Clicked = GoBack;
        replay.Clicked = AskForReplay;
        winner.With = [winnerDrop, winnerFloat];
        Children =
        [
            new Slab(Planes.Ground, Screen.UnitsWide, Screen.UnitsHigh) { Name = "Ground", With = [new HitArea()] },
            header, cupPlayers, table, line, ghost, stillPlaying, wheel, ball, coin, trophy, ownScore, otherScore, standing, reason, own, other, purse, coins, winner, prize, tip, rewards, offers, replay, exit,
        ];
    }

    static Matching1v1Model Data => Matching1v1Model.Instant;

    static NetData State => NetData.Instant;

    /// <summary>A match is about to begin, or the next game of a series; nobody leaves any more.</summary>
    public bool IsOnTheWay => IsActive && (meets || (exitDisabled && Data.CurrMatchState == Matching1v1Model.MatchState.AllInMatchPoint));

    /// <summary>The player waits in the queue of the current room, or for a friend.</summary>
    public void EnterMatching1v1(long friend = 0)
    {
        Data.CurrMatchState = Matching1v1Model.MatchState.Start;
        Data.Friend = friend;
        State.matchInfo.ownBall = null;
        State.ForgetGroup();
        ShowView();
        Queue();
    }

    public override void Subscribe()
    {
        base.Subscribe();
        Object.Place = 0;
    }

    public override void Unsubscribe()
    {
        Forget();
        base.Unsubscribe();
    }

    public override void ShowView()
    {
        Forget();
        // The back key leaves the queue.
        BackButtonManager.Instant.ActiveMatchingMenus.Add(this);
        AllowExit(true);
        base.ShowView();
    }

    protected override void InitData()
    {
        BS_GAMETABLE? room = RoomUtils.currentGameTable;
        ShowBracket();
        table.Cloth = RoomLooks.ClothOf(room);
        table.HasPockets = Discipline.Current.IsPool;
        ball.Show(RoomLooks.SkinOf(room), table.Cloth);
        WearBalls();
        ShowOwn();
        own.MoveIn();
        other.Hide();
        prize.On = winner.On = replay.On = purse.On = trophy.On = false;
        ownScore.Show(null);
        otherScore.Show(null);
        standing.Text = reason.Text = "";
        rewards.Clear();
        tip.Show(Texts.Get(Data.Friend != 0 ? Say.WaitingForYourOpponent : $"{Stage.Random.Whole(PAM.Instant.TipLocalize_Start, PAM.Instant.TipLocalize_End + 1)}"));
    }

    protected override void OnFrame()
    {
        if (!waiting && !IsBetweenRounds) return;
        if (PopupManager.Instant.BlockCreatePopup)
        {
            // The box that stands there only lets the player close the game. No match that costs money may begin behind it.
            HideView();
            return;
        }

        if (Data.Friend != 0 || !waiting) return;
        waited += Clock.Delta;
        bool forStakes = RoomUtils.IsCurrentMatchComboModeExtra(GlobalGameData.Instant.CurrentRoomIndex);
        if (waited < (forStakes ? PAM.Instant.ComboMatchingWaitTime : WaitToastTime)) return;
        waited = 0f;
        if (forStakes) TakeSmallerStake();
        else stillLooking = PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.StillLookingForAnOpponent));
    }

    /// <summary>Nothing that was on its way happens any more.</summary>
    void Forget()
    {
        StopLooking();
        story?.Stop();
        coins.Stop();
        CancelCall(GetReady);
        CancelCall(FinishLeaving);
        waiting = IsBetweenRounds = false;
        CloseQuestion();
        AllowExit(false);
        if (BackButtonManager.Verify) BackButtonManager.Instant.ActiveMatchingMenus.Remove(this);
    }

    /// <summary>What the player was told of it isn't true any more.</summary>
    void StopLooking() => stillLooking.OrNull()?.Object.Destroy();

    void AllowExit(bool allowed)
    {
        exitDisabled = !allowed;
        exit.On = allowed;
        if (allowed) return;
        offers.Hide();
        own.LevelClicked = null;
    }

    /// <summary>Whoever begins at carom plays the white ball; before the first turn both are white.</summary>
    void WearBalls()
    {
        Ball3CushionType? ball = table.HasPockets ? null : State.matchInfo.ownBall;
        own.Wear(ball == Ball3CushionType.BallYellow);
        other.Wear(ball == Ball3CushionType.BallWhite);
    }

    void ShowOwn()
    {
        ProfileAccount account = State.AccountProfile.account;
        own.Show(account.nickName, account.lv, account.grade, account.profileURL, DrawnFaces.Of(account.serialID));
    }

    void ShowOther()
    {
        MatchPlayerInfo player = State.MatchPlayer;
        // Of several racers one stands for all.
        string name = GlobalGameData.Instant.matchType == MatchType.Race && State.GroupMatchUserCount > 2 ? $"{player.nickName} +{State.GroupMatchUserCount - 2}" : player.nickName;
        other.Show(name, player.lv, player.grade, player.profileURL, DrawnFaces.Of(player.serialID));
    }
}
