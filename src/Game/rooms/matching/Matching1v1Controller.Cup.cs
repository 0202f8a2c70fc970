namespace Felthaven.Game.Rooms.Matching;

/// <summary>Rounds of a cup: who has won one sees what it has brought and waits for the next; who has lost reads how far he came.</summary>
sealed partial class Matching1v1Controller
{
    /// <summary>So many seconds the result belongs to the player.</summary>
    const float ReadingTime = 4f;

    readonly CupPlayers cupPlayers = new() { At = new Vector2(0f, 312f) };
    readonly Sprite trophy = new("trophy_cup", 128, 144) { At = new Vector2(0f, 68f), On = false };

    /// <summary>In the place of somebody whom nobody knows yet: who plays for it.</summary>
    readonly Label stillPlaying = new("", Letters.Label with { LineHeight = 1.5f }) { Name = "Still playing", At = new Vector2(316f, 68f), LineWidth = 226f };

    GenericPopup? question;

    /// <summary>The player has won a round, and the next one hasn't called him yet.</summary>
    public bool IsBetweenRounds { get; private set; }

    /// <summary>He waits for a round of a cup, or is on the way to its table.</summary>
    bool HasRoundAhead => Data.CurrMatchState == Matching1v1Model.MatchState.Tournament && (IsBetweenRounds || meets);

    void FinishedMatchingTournament()
    {
        bool isOver = Cup.IsOver;
        FinishedMatch(isOver ? Matching1v1Model.MatchState.TournamentFinal : Matching1v1Model.MatchState.Tournament);
        if (HasWon && !isOver)
        {
            BeginToWait();
            DropWinner(Cup.WhatNext);
            story = Run(ShowRound());
            return;
        }

        if (!HasWon) own.Speak(Cup.HowFar);
        story = Run(isOver ? Reward() : ShowDefeat());
    }

    IEnumerator<Wait> ShowRound()
    {
        ball.On = true;
        yield return Wait.Seconds(EnterTime);
        own.ShowPrize(null, Experience);
        if (State.matchInfo.forfeitPrize != null) Announce(Texts.Get(Say.YourOpponentGaveUpNoRewards));
        AllowExit(true);
        yield return Wait.Seconds(ReadingTime);
        AwaitRound();
    }

    IEnumerator<Wait> ShowDefeat()
    {
        ball.On = true;
        yield return Wait.Seconds(EnterTime);
        ShowPrizes();
        AllowActions();
    }

    /// <summary>Back at this screen, he says that he is there.</summary>
    void AwaitRound()
    {
        story?.Stop();
        BeginToWait();
        winner.On = false;
        ownScore.Show(null);
        otherScore.Show(null);
        reason.Text = Texts.Get(Say.KeepThisWindowOpen);
        other.MoveOut();
        Queue();
        waiting = false;
        AllowExit(true);
        GetReady();
    }

    /// <summary>He has won a round, and comes by way of the title because his line was lost: nothing but the next one matters now.</summary>
    public void ReturnToCup()
    {
        RoomUtils.SetGameInfo(Data.CupToReturnTo);
        Data.CupToReturnTo = 0;
        Data.CurrMatchState = Matching1v1Model.MatchState.Tournament;
        Data.ResultDue = false;
        ShowView();
        AwaitRound();
        Announce(Cup.WhatNext);
    }

    void BeginToWait()
    {
        IsBetweenRounds = true;
        MissedEnd.WaitForRound();
    }

    [Hears]
    void OnBracket(rs_tournament_match_info message)
    {
        if (IsActive && Cup.IsPlayed) ShowBracket();
    }

    void ShowBracket()
    {
        string round = Cup.IsPlayed ? Cup.RoundName : "";
        bool isThrough = IsBetweenRounds && header.Round != round;
        header.Show(RoomUtils.currentGameTable, round);
        cupPlayers.Show(Cup.IsPlayed && Cup.IsIn ? State.GroupPlayerInfo : []);
        if (isThrough) Announce(Texts.Get(Say.YourOpponentHasLeftTheCup));
        ShowNextOpponent();
    }

    void ShowNextOpponent()
    {
        bool looks = IsBetweenRounds && entered;
        GroupPlayerInfo? next = looks ? Cup.NextOpponent : null;
        string[] pairs = looks && next == null ? [.. Cup.MatchesBefore.Select(static match => $"{match.Player1!.nickname} – {match.Player2!.nickname}")] : [];
        stillPlaying.Text = pairs.Length == 0 ? "" : $"{Texts.Get(Say.StillPlaying)}\n{string.Join('\n', pairs)}";
        if (!looks) return;
        ghost.On = next == null;
        if (next == null)
        {
            other.MoveOut();
            return;
        }

        other.Show(next.nickname, next.lvl, next.grade, next.profile, DrawnFaces.Of(next.userSerial));
        if (!other.IsIn) other.MoveIn();
    }

    /// <summary>Both know each other now: nobody leaves any more, or reads what was true before.</summary>
    void BeginRound()
    {
        Data.CurrMatchState = Matching1v1Model.MatchState.Tournament;
        IsBetweenRounds = false;
        stillPlaying.Text = reason.Text = "";
        own.HidePrize();
        rewards.Clear();
        CloseQuestion();
    }

    void AskToLeaveCup()
    {
        if (question.IsAlive()) return;
        question = PopupManager.Instant.AddMsgBoxOkCancel(LeaveCup, null, Texts.Get(Say.LeaveTheCup), Texts.Get(Say.Leave), Texts.Get(Say.Stay), playEndAnimation: false);
        if (question != null) question.AcceptButton.Kind = ButtonKind.Danger;
    }

    /// <summary>Of his own accord, so that nobody has to tell him later.</summary>
    void LeaveCup()
    {
        MissedEnd.Forget();
        HideView();
    }

    void CloseQuestion()
    {
        if (question.IsAlive()) question.ImmediateDestroy();
    }

    /// <summary>His line was lost on the way to the table, and the match has begun without him.</summary>
    [Hears]
    void OnRejoin(rs_pvp_rejoin_match message)
    {
        if (!IsActive || !Cup.IsPlayed || State.matchRejoin == null) return;
        BeginRound();
        meets = true;
        MatchDoor.Open();
    }

    /// <summary>The server had failed between two rounds, or two games of a series; a box tells it.</summary>
    [Hears]
    void OnCalledOff(rs_pvp_called_off message)
    {
        if (IsActive && (IsBetweenRounds || Data.CurrMatchState == Matching1v1Model.MatchState.AllInMatchPoint)) Close();
    }

    /// <summary>He was called, and didn't come.</summary>
    void LoseCup()
    {
        MissedEnd.Forget();
        PopupManager.Instant.AddMsgBoxOk(null, Texts.Get(Say.YouWerentThereForYourNextMatch), Wording.OK);
        Close();
    }
}
