namespace Felthaven.Game.Rooms.Matching;

/// <summary>What has become of a match: who has won, how it ended, and what it has brought.</summary>
sealed class ResultBoard : Component
{
    static readonly Vector2 middle = new(0f, 68f);

    readonly Speech winner = new(32f) { On = false };
    readonly PositionTween winnerDrop = new() { Enabled = false };
    readonly PositionTween winnerFloat = new() { Enabled = false, Style = TweenStyle.PingPong };
    readonly Purse purse = new() { At = new Vector2(-608f, 312f) };
    readonly Sprite coin = new("coin_large", 120, 120) { At = middle, On = false };
    readonly Sprite trophy = new("trophy_cup", 128, 144) { At = middle, On = false };
    readonly CoinRun coins = new() { At = middle };
    readonly ScoreMark ownScore = new() { At = new Vector2(-140f, 68f) };
    readonly ScoreMark otherScore = new() { At = new Vector2(140f, 68f) };
    readonly Label standing = new("", 28, Weight.Bold) { Colour = Palette.Chalk, At = new Vector2(0f, -98f) };

    /// <summary>For whoever didn't look when the match ended; between two rounds of a cup, what he has to know. There the ball's shadow would lie over it.</summary>
    readonly Label reason = new("", Letters.Name) { Name = "Reason", LineWidth = 268f, At = new Vector2(0f, -110f), With = [new Panel()] };
    readonly RewardStrip rewards = new() { At = new Vector2(-556f, -302f) };

    public ResultBoard()
    {
        winner.With = [winnerDrop, winnerFloat];
        Children = [coin, trophy, ownScore, otherScore, standing, reason, purse, coins, winner, rewards];
    }

    /// <summary>Coins are still on their way to whoever has won them.</summary>
    public bool IsPaying => coins.On;

    static Matching1v1Model Data => Matching1v1Model.Instant;

    static NetData State => NetData.Instant;

    public void Clear()
    {
        winner.On = purse.On = coin.On = trophy.On = coins.On = false;
        ShowScores(null, null);
        standing.Text = reason.Text = "";
        rewards.Clear();
    }

    /// <param name="caption">Stands over the winner.</param>
    public void Show(string caption)
    {
        ShowScores(State.HasMatchScore ? State.myMatchScore : null, State.HasMatchScore ? State.opponentMatchScore : null);
        reason.Text = State.matchInfo.endReason;
        ShowStanding(State.matchInfo.endScore);
        DropWinner(caption);
        bool nothing = RoomUtils.currentGameTable is { game_GeoMatch: true } || !Data.RewardReady;
        if (nothing) rewards.Clear();
        else rewards.Show(Data.RewardItems);
        Data.RewardReady = false;
        // A question whose answer costs nothing is none.
        if (!nothing && !ViewAdsManager.ShowsVideos) rewards.AskForMore();
    }

    /// <summary>In a series the middle counts down, and more numbers beside it would be a riddle.</summary>
    public void ShowSeries()
    {
        ShowScores(null, null);
        ShowStanding(Say.GamesWon(State.myMatchScore, State.opponentMatchScore));
    }

    /// <summary>He has read it, and waits for what comes next.</summary>
    public void ShowNotice(string notice)
    {
        HideWinner();
        ShowScores(null, null);
        reason.Text = notice;
    }

    /// <summary>Both know each other now, and read no more what was true before.</summary>
    public void ForgetLastRound()
    {
        reason.Text = "";
        rewards.Clear();
    }

    public void HideWinner() => winner.On = false;

    /// <summary>In the middle lies what they have played for.</summary>
    public void ShowPrize(bool isCup) => (coin.On, trophy.On) = (!isCup, isCup);

    /// <param name="prize">The player has it already.</param>
    public void FillPurse(long prize) => purse.Take(prize);

    /// <summary>Coins roll to the winner.</summary>
    public void Pay() => coins.Begin(purse.On ? purse.Opening - coins.At : new Vector2(Data.HasWon ? -316f : 316f, 0f));

    void ShowScores(int? own, int? other)
    {
        ownScore.Show(own);
        otherScore.Show(other);
    }

    /// <summary>Above the reason, if there is one.</summary>
    void ShowStanding(string points)
    {
        standing.Text = points;
        reason.At = new Vector2(0f, points == "" ? -110f : -138f);
    }

    void DropWinner(string words)
    {
        float x = Data.HasWon ? -316f : 316f;
        winner.Speak(words);
        winnerFloat.Enabled = false;
        TweenUtils.Set(winnerDrop, new Vector3(x, 420f, 0f), new Vector3(x, 234f, 0f), 0.5f, Curve.BounceIn);
        winnerDrop.Finished.AddOnce(Float);
    }

    void Float() => TweenUtils.Set(winnerFloat, winnerDrop.To, winnerDrop.To + new Vector3(0f, 10f, 0f), 1.2f, Curve.EaseInOut);
}
