namespace Felthaven.Game.Rooms.Matching;

/// <summary>After the match: who has won, what it has brought, and whether the two play again.</summary>
sealed partial class Matching1v1Controller
{
    /// <summary>What the server says to a wish that it can't grant.</summary>
    const int CoinsShort = 2, OpponentGone = 24;

    readonly Speech winner = new(32f) { On = false };
    readonly PositionTween winnerDrop = new() { Enabled = false };
    readonly CoinRun coins = new() { At = new Vector2(0f, 68f) };
    readonly ScoreMark ownScore = new() { At = new Vector2(-140f, 68f) };
    readonly ScoreMark otherScore = new() { At = new Vector2(140f, 68f) };
    readonly RewardStrip rewards = new() { At = new Vector2(-556f, -302f) };
    readonly MenuButton replay = new("10700006", ButtonKind.Primary, ButtonSize.Large) { Name = "Again", Width = 256, At = new Vector2(304f, -300f), On = false };

    bool opponentWantsReplay;
    bool opponentLeft;

    static bool HasWon => State.isMySerialID(GlobalGameData.Instant.winSerialID);

    void FinishedMatching1v1()
    {
        ReferenceManager.HideMainLobbyMenu();
        Data.CurrMatchState = Matching1v1Model.MatchState.Replay;
        FinishedMatch();
        CountScore();
        story = Run(Reward());
    }

    /// <summary>The series goes on: the next game begins by itself.</summary>
    void FinishedMatchingAllIn()
    {
        ReferenceManager.HideMainLobbyMenu();
        Data.CurrMatchState = Matching1v1Model.MatchState.AllInMatchPoint;
        FinishedMatch();
        story = Run(CountDown());
    }

    /// <summary>After any kind of match. One that was called off has no result: the player goes back to the rooms.</summary>
    [Hears(nameof(ReferenceManager.OpenMatchingResult))]
    void ShowResult()
    {
        if (!Data.ResultDue) OpenNext();
        else if (GlobalGameData.Instant.matchType == MatchType.AllIn) FinishedMatchingAllIn();
        else if (GlobalGameData.Instant.matchType == MatchType.Tournament) FinishedMatchingTournament();
        else FinishedMatching1v1();
    }

    /// <summary>The opponent has given up a series between two of its games.</summary>
    [Hears]
    void OnResult(rs_pvp_result message)
    {
        if (!IsActive || Data.CurrMatchState != Matching1v1Model.MatchState.AllInMatchPoint) return;
        story?.Stop();
        FinishedMatching1v1();
    }

    void FinishedMatch()
    {
        Data.ResultDue = false;
        ShowView();
        AllowExit(false);
        (opponentWantsReplay, opponentLeft, found, entered) = (false, false, false, false);
        table.LampDown();
        table.LampUp();
        ghost.On = wheel.On = ball.On = false;
        tip.Text = "";
        ShowOwn();
        ShowOther();
        own.MoveIn();
        other.MoveIn();
        (HasWon ? other : own).LieInPocket(true);
        DropWinner(Texts.Get("10700009"));
        JukeBox.Instant.Play(HasWon ? "WIN" : "LOSE", false);
        rewards.Show(RoomUtils.currentGameTable is { game_GeoMatch: true } || !Data.RewardReady ? [[], [], []] : Data.RewardItems);
        Data.RewardReady = false;
    }

    void DropWinner(string words)
    {
        float x = HasWon ? -316f : 316f;
        winner.Say(words);
        TweenUtils.Set(winnerDrop, new Vector3(x, 420f, 0f), new Vector3(x, 231f, 0f), 0.5f, Curve.BounceIn);
    }

    /// <summary>Games that these two have won against each other. Nothing shows where they had never played before.</summary>
    void CountScore()
    {
        bool known = State.myMatchScore > 0 || State.opponentMatchScore > 0;
        if (known && HasWon) State.myMatchScore++;
        else if (known) State.opponentMatchScore++;
        ownScore.Show(known ? State.myMatchScore : null);
        otherScore.Show(known ? State.opponentMatchScore : null);
    }

    IEnumerator<Wait> Reward()
    {
        yield return Wait.Seconds(EnterTime);
        ball.Picture = "coin_large";
        ball.Size = (120, 120);
        ball.On = wheel.On = true;
        (wheel.Light, wheel.Radius) = (Palette.One, SightWheel.NarrowRadius);
        JukeBox.Instant.Play(UIDefine.SFX_EarnCoin, false);
        if (!GlobalGameData.Instant.isGeoMatch) ShowPrizes();
        coins.Begin(new Vector2(HasWon ? -316f : 316f, 0f), AllowActions);
    }

    void ShowPrizes()
    {
        MatchInfo match = State.matchInfo;
        _ = long.TryParse(CoinText.ReverseMoneyLimitParse(State.MatchPrizeMoney), out long prize);
        long won = prize + match.cushion3TableMoney, lost = -State.MatchEntryFee;
        BS_GAMETABLE? room = RoomUtils.currentGameTable;
        own.ShowPrize((HasWon ? won : lost) + match.cushion3TakeMoney, HasWon ? room?.game_RoomWinEXP ?? 0 : room?.game_RoomLoseEXP ?? 0);
        other.ShowPrize((HasWon ? lost : won) + match.cushion3TakenMoney, null);
    }

    void AllowActions()
    {
        entered = true;
        replay.On = Data.CurrMatchState == Matching1v1Model.MatchState.Replay;
        AllowExit(true);
        if (opponentWantsReplay) other.Say(Texts.Get("10700006"));
        if (opponentLeft) SayOpponentLeft();
        MeetOpponent();
    }

    void AskForReplay()
    {
        replay.On = false;
        NetworkSession.Instant.On_rq_pvp_reentry();
    }

    [Hears]
    void OnReentry(rs_pvp_reentry message)
    {
        if (!IsActive || Data.CurrMatchState != Matching1v1Model.MatchState.Replay) return;
        if (State.isMySerialID(message.userSerial))
        {
            own.Say(Texts.Get("10700006"));
            return;
        }

        opponentWantsReplay = true;
        if (!exitDisabled) other.Say(Texts.Get("10700006"));
    }

    [Hears]
    void OnClosed(rs_pvp_closed message)
    {
        if (IsActive) OpponentGoes();
    }

    [Hears]
    void OnLeave(rs_pvp_leave message)
    {
        if (IsActive && !State.isMySerialID(message.userSerial)) OpponentGoes();
    }

    void OpponentGoes()
    {
        if (Data.CurrMatchState == Matching1v1Model.MatchState.Start)
        {
            if (!waiting) LookAgain();
            return;
        }

        opponentLeft = true;
        if (exitDisabled && !entered) return;
        // A rematch that was agreed on doesn't begin any more.
        story?.Stop();
        AllowExit(true);
        SayOpponentLeft();
    }

    void SayOpponentLeft()
    {
        replay.On = false;
        other.Say(Texts.Get("10700007"));
        PopupManager.Instant.AddToastMsg(null, Texts.Get("10700008"));
    }

    [Hears]
    void OnError(rs_error message)
    {
        if (!IsActive || message.cmd is not (CoinsShort or OpponentGone)) return;
        if (Data.CurrMatchState == Matching1v1Model.MatchState.Start)
        {
            if (message.cmd == CoinsShort) Refuse("10400001");
            return;
        }

        string reason = message.cmd == CoinsShort ? "22000322" : "22000309";
        own.Say(Texts.Get(message.cmd == CoinsShort ? "22000322" : "22000308"));
        PopupManager.Instant.AddToastMsg(null, Texts.Get(reason));
        if (message.cmd == CoinsShort) NetworkSession.Instant.On_rq_pvp_unregister();
    }

    IEnumerator<Wait> CountDown()
    {
        winner.Say(Texts.Get("22000220"));
        ball.On = true;
        for (int left = 5; left >= 0; left--)
        {
            ball.Picture = $"UI_BALL_{left:00}";
            yield return Wait.Seconds(1f);
        }

        MatchDoor.Open();
    }
}
