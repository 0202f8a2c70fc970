namespace Felthaven.Game.Rooms.Matching;

/// <summary>The result of a match: who has won, how it ended, and what it has brought.</summary>
sealed class ResultBoard : Component
{
    /// <summary>Size and place of a cup's trophy in the result.</summary>
    public const float CupScale = 1.9f;
    public static readonly Vector2 CupPlace = new(0f, 62f);

    /// <summary>Width that the names of the two players leave free between them.</summary>
    public const int Room = 268;

    static readonly Vector2 middle = new(0f, 68f);

    readonly Speech winner = new(32f) { On = false };
    readonly PositionTween winnerDrop = new() { Enabled = false };
    readonly PositionTween winnerFloat = new() { Enabled = false, Style = TweenStyle.PingPong };
    readonly Purse purse = new() { At = new Vector2(-608f, 312f) };
    readonly Sprite coin = new("coin_large", 120, 120) { At = middle, On = false };
    readonly GoldCup trophy;
    readonly CoinRun coins = new() { At = middle };
    readonly ScoreMark ownScore = new() { At = new Vector2(-140f, 68f) };
    readonly ScoreMark otherScore = new() { At = new Vector2(140f, 68f) };
    readonly Label standing = new("", 28, Weight.Bold) { Colour = Palette.Chalk, At = new Vector2(0f, -98f) };

    /// <summary>
    /// Why the match has ended, or a notice between two rounds of a cup. Without its own panel, it would lie under the ball's shadow.
    /// </summary>
    readonly Label reason = new("", TextStyles.Name)
    {
        Name = "Reason",
        LineWidth = Room,
        At = new Vector2(0f, -110f),
        With = [new Panel()],
    };
    readonly RewardStrip rewards = new() { At = new Vector2(-556f, -302f) };

    /// <param name="table">The widget right above which the trophy is drawn.</param>
    public ResultBoard(Widget table)
    {
        trophy = new GoldCup(table) { At = CupPlace, Object = { Scale = new Vector3(CupScale) }, On = false };
        winner.With = [winnerDrop, winnerFloat];
        Children = [coin, trophy, ownScore, otherScore, standing, reason, purse, coins, winner, rewards];
    }

    /// <summary>Whether coins are still rolling to the winner.</summary>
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
        // Without videos, doubling the rewards costs the player nothing, so it needs no button.
        if (!nothing && !ViewAdsManager.ShowsVideos) rewards.AskForMore();
    }

    /// <summary>Shows the frames won in a series as a sentence: numbers beside the countdown in the middle would confuse.</summary>
    public void ShowSeries()
    {
        ShowScores(null, null);
        ShowStanding(Say.GamesWon(State.myMatchScore, State.opponentMatchScore));
    }

    /// <summary>Shows a notice in place of winner and score, while the player waits for a cup's next round.</summary>
    public void ShowNotice(string notice)
    {
        HideWinner();
        ShowScores(null, null);
        reason.Text = notice;
    }

    /// <summary>Clears the notice and the rewards, once a cup's next round begins.</summary>
    public void ForgetLastRound()
    {
        reason.Text = "";
        rewards.Clear();
    }

    public void HideWinner() => winner.On = false;

    /// <summary>Shows in the middle what was played for: a trophy for a cup, otherwise a coin.</summary>
    public void ShowPrize(bool isCup) => (coin.On, trophy.On) = (!isCup, isCup);

    /// <param name="prize">Is already part of the player's gold.</param>
    public void FillPurse(long prize) => purse.Take(prize);

    /// <summary>Lets coins roll to the winner.</summary>
    public void Pay() => coins.Begin(purse.On ? purse.Opening - coins.At : new Vector2(Data.HasWon ? -316f : 316f, 0f));

    void ShowScores(int? own, int? other)
    {
        ownScore.Show(own);
        otherScore.Show(other);
    }

    /// <summary>Shows the score. The reason for the end moves down to make space for it.</summary>
    void ShowStanding(string points)
    {
        standing.Write(points, Room, height: 36);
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
