using Felthaven.Game.Table.Look;

namespace Felthaven.Game.Rooms.Matching;

/// <summary>After the match: who has won, what it has brought, and whether the two play again.</summary>
sealed partial class Matching1v1Controller
{
    readonly Speech winner = new(32f) { On = false };
    readonly PositionTween winnerDrop = new() { Enabled = false };
    readonly PositionTween winnerFloat = new() { Enabled = false, Style = TweenStyle.PingPong };
    readonly Purse purse = new() { At = new Vector2(-608f, 312f) };
    readonly CoinRun coins = new() { At = new Vector2(0f, 68f) };
    readonly ScoreMark ownScore = new() { At = new Vector2(-140f, 68f) };
    readonly ScoreMark otherScore = new() { At = new Vector2(140f, 68f) };
    readonly Label standing = new("", 28, Weight.Bold) { Colour = Palette.Chalk, At = new Vector2(0f, -98f) };

    /// <summary>For whoever didn't look when the match ended; between two rounds of a cup, what he has to know. There the ball's shadow would lie over it.</summary>
    readonly Label reason = new("", Letters.Name) { Name = "Reason", LineWidth = 268f, At = new Vector2(0f, -110f), With = [new Panel()] };
    readonly RewardStrip rewards = new() { At = new Vector2(-556f, -302f) };
    readonly ResultOffers offers;

    static bool HasWon => State.isMySerialID(GlobalGameData.Instant.winSerialID);

    void FinishedMatching1v1()
    {
        FinishedMatch(Matching1v1Model.MatchState.Replay);
        story = Run(Reward());
    }

    /// <summary>The series goes on: the next game begins by itself.</summary>
    void FinishedMatchingAllIn()
    {
        FinishedMatch(Matching1v1Model.MatchState.AllInMatchPoint);
        // Beside the ball that counts down, more numbers would be a riddle.
        ownScore.Show(null);
        otherScore.Show(null);
        ShowStanding(Say.GamesWon(State.myMatchScore, State.opponentMatchScore));
        MissedEnd.WaitForGame();
        story = Run(CountDown());
    }

    /// <summary>After any kind of match. One that was called off has no result: the player still wants to play.</summary>
    [Hears(nameof(ReferenceManager.OpenMatchingResult))]
    void ShowResult()
    {
        if (!Data.ResultDue) LookOn();
        else if (GlobalGameData.Instant.matchType == MatchType.AllIn) FinishedMatchingAllIn();
        else if (GlobalGameData.Instant.matchType == MatchType.Tournament) FinishedMatchingTournament();
        else FinishedMatching1v1();
    }

    /// <summary>The opponent has given up a series between two of its games, or a round of a cup before its first shot.</summary>
    [Hears]
    void OnResult(rs_pvp_result message)
    {
        bool isSeries = Data.CurrMatchState == Matching1v1Model.MatchState.AllInMatchPoint;
        if (!IsActive || !(isSeries || HasRoundAhead)) return;
        story?.Stop();
        // No table has told why; what it told last was about the match before.
        bool hasLeft = message.result == (int)InGameResultUI.ResultReason.RoomOut;
        (State.matchInfo.endReason, State.matchInfo.endScore) = (Texts.Get(hasLeft ? Say.YourOpponentLeftTheMatch : Say.TheConnectionWasLostForToo), "");
        if (IsBetweenRounds && Cup.NextOpponent is { } left) State.TakeOpponent(left);
        if (isSeries) FinishedMatching1v1();
        else FinishedMatchingTournament();
    }

    /// <summary>Between two games of a series the player's line was lost, and the opponent has given up: a box tells it, and no table waits.</summary>
    [Hears]
    void OnWonAway(rs_pvp_won_away message)
    {
        if (IsActive && Data.CurrMatchState == Matching1v1Model.MatchState.AllInMatchPoint) Close();
    }

    void FinishedMatch(Matching1v1Model.MatchState state)
    {
        ReferenceManager.HideMainLobbyMenu();
        Data.CurrMatchState = state;
        Data.ResultDue = false;
        ShowView();
        AllowExit(false);
        found = meets = entered = isCutOff = false;
        // He may have gone while the player was still at the table.
        opponentLeft = State.OpponentLeft || State.matchInfo.pvpClosed;
        table.LampDown();
        table.LampUp();
        ghost.On = wheel.On = ball.On = coin.On = false;
        tip.On = line.On = false;
        ShowOther();
        other.MoveIn();
        ownScore.Show(State.HasMatchScore ? State.myMatchScore : null);
        otherScore.Show(State.HasMatchScore ? State.opponentMatchScore : null);
        (HasWon ? other : own).LieInPocket(true);
        reason.Text = State.matchInfo.endReason;
        ShowStanding(State.matchInfo.endScore);
        bool isFinal = state == Matching1v1Model.MatchState.TournamentFinal;
        DropWinner(Texts.Get(isFinal ? Say.WinsTheCup : Say.Winner));
        JukeBox.Instant.Play((HasWon ? "WIN" : "LOSE") + (isFinal ? "TOUR" : ""), false);
        bool nothing = RoomUtils.currentGameTable is { game_GeoMatch: true } || !Data.RewardReady;
        if (nothing) rewards.Clear();
        else rewards.Show(Data.RewardItems);
        Data.RewardReady = false;
        // A question whose answer costs nothing is none.
        if (!nothing && !ViewAdsManager.ShowsVideos) rewards.AskForMore();
    }

    /// <summary>Above the reason, if there is one.</summary>
    void ShowStanding(string points)
    {
        standing.Text = points;
        reason.At = new Vector2(0f, points == "" ? -110f : -138f);
    }

    void DropWinner(string words)
    {
        float x = HasWon ? -316f : 316f;
        winner.Speak(words);
        winnerFloat.Enabled = false;
        TweenUtils.Set(winnerDrop, new Vector3(x, 420f, 0f), new Vector3(x, 234f, 0f), 0.5f, Curve.BounceIn);
        winnerDrop.Finished.AddOnce(Float);
    }

    void Float() => TweenUtils.Set(winnerFloat, winnerDrop.To, winnerDrop.To + new Vector3(0f, 10f, 0f), 1.2f, Curve.EaseInOut);

    IEnumerator<Wait> Reward()
    {
        yield return Wait.Seconds(EnterTime);
        trophy.On = Data.CurrMatchState == Matching1v1Model.MatchState.TournamentFinal;
        coin.On = !trophy.On;
        wheel.On = true;
        (wheel.Light, wheel.Radius) = (Palette.One, trophy.On ? SightWheel.WideRadius : SightWheel.NarrowRadius);
        JukeBox.Instant.Play(UIDefine.SFX_EarnCoin, false);
        if (!GlobalGameData.Instant.isGeoMatch) ShowPrizes();
        coins.Begin(purse.On ? purse.Opening - coins.At : new Vector2(HasWon ? -316f : 316f, 0f), AllowActions);
    }

    void ShowPrizes()
    {
        MatchInfo match = State.matchInfo;
        // The opponent has given up so soon, or so many have today, that the match brings less, and nothing but Gold.
        long? forfeit = match.forfeitPrize;
        // Who goes out of a cup has lost what he paid for all of it; its prize belongs to the winner of the final.
        bool isRound = Data.CurrMatchState == Matching1v1Model.MatchState.Tournament;
        long won = (forfeit ?? State.MatchPrize) + match.cushion3TableMoney, lost = -(Cup.IsPlayed ? RoomUtils.currentGameTable?.game_RoomEntranceMoney ?? 0 : State.MatchEntryFee);
        own.ShowPrize((HasWon ? won : lost) + match.cushion3TakeMoney, Experience);
        if (HasWon && won > 0) purse.Take(won);
        if (!isRound) other.ShowPrize((HasWon ? lost : won) + match.cushion3TakenMoney, null);
        if (HasWon && forfeit != null) PopupManager.Instant.AddToastMsg(null, Texts.Get(forfeit > -lost ? Say.YourOpponentGaveUpYou : Say.YourOpponentGaveUpToo));
    }

    /// <summary>None for whoever has learned nothing, because somebody gave up.</summary>
    int? Experience => HasWon
        ? State.matchInfo.forfeitPrize == null ? RoomUtils.currentGameTable?.game_RoomWinEXP ?? 0 : null
        : State.matchInfo.isPlayedOut ? RoomUtils.currentGameTable?.game_RoomLoseEXP ?? 0 : null;

    void AllowActions()
    {
        entered = true;
        AllowExit(true);
        offers.Show();
        if (ReferenceManager.IsHeard(ReferenceManager.ShowMyEquipmentMenu)) own.LevelClicked = () => LeaveFor(ReferenceManager.ShowMyEquipmentMenu);
        replay.On = Data.CurrMatchState == Matching1v1Model.MatchState.Replay;
        if (replay.On && State.MatchPlayer.WantsRematch) Speak(other, Texts.Get(Say.OneMoreGame));
        if (replay.On && opponentLeft) SayOpponentLeft();
        MeetOpponent();
    }

    /// <summary>Whoever has lost at carom and goes. Over the result it would lie on the way out, and who plays on needs no comfort.</summary>
    bool NeedsComfort => entered && onward == null && !HasWon && Data.CurrMatchState == Matching1v1Model.MatchState.Replay
        && GlobalGameData.Instant is { isGeoMatch: false, gameMode: GameMode.Mode3Cushion or GameMode.Mode4Ball }
        && BackButtonManager.Instant is { EnterFriendMatch1v1: false, EnterFriendMatch: false } && SendToSingleMissionPopupController.SendToSingleMissionPopupQueued;

    /// <summary>What the match has brought is doubled.</summary>
    [Hears]
    void OnReward(rs_reward_item_list message)
    {
        if (!IsActive || !Data.RewardReady || !rewards.IsAsked) return;
        Data.RewardReady = false;
        rewards.Show(Data.RewardItems, times: 2);
    }

    [Hears]
    void OnFriend(rs_invite_friend_serial message)
    {
        if (message.userSerial == State.MatchPlayer.serialID) offers.ShowFriendship();
    }

    IEnumerator<Wait> CountDown()
    {
        winner.Speak(Texts.Get(Say.NextGame));
        ball.On = true;
        for (int left = 5; left >= 0; left--)
        {
            ball.Show(TableView.Skins(pool: true)[left], table.Cloth);
            yield return Wait.Seconds(1f);
        }

        MatchDoor.Open();
    }
}
