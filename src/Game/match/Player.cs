namespace Felthaven.Game.Match;

/// <summary>A player in a match: who it is, which balls to pot, the score and the turn's clock.</summary>
public sealed partial class Player
{
    public long serialID { get; set; }
    public string? nickName { get; set; }
    public int grade { get; set; }
    public int lv { get; set; }

    /// <summary>Web address of the player's picture.</summary>
    public string? userProfile { get; set; }

    /// <summary>Coins brought to this match.</summary>
    public long havingCoin { get; set; }

    /// <summary>Coins won so far in this match, below 0 for a loss; only where players bet.</summary>
    public long takeMoney { get; set; }

    public Ball3CushionType cushionBall { get; set; }
    public int luckyGauge { get; set; }

    /// <summary>Number of the player's panel, and in a race of their mark on the track.</summary>
    public int arrayIndex { get; set; }

    /// <summary>Only for stored shots; <see cref="NetStatus"/> knows about the current match.</summary>
    public bool netDisconnect { get; set; }

    /// <summary>Whether this client plays in the player's place.</summary>
    public bool aiPlayer { get; set; }

    /// <summary>Number of the portrait on the player's panel.</summary>
    public int tableCharPortrait { get; set; }

    public PlayBallType CurrPlayBallType { get; set; }
    public List<int> HaveBalls { get; } = [];

    /// <summary>Balls that this player has potted, where both play the same balls.</summary>
    public List<int> HaveHoleinBalls { get; } = [];
    public bool Have8Ball { get; private set; } = true;

    /// <summary>The player's points, at pool too.</summary>
    public int CushionScore { get; private set; }
    public int CushionCombo { get; private set; } = 1;

    public PlayTurn CurrPlayTurn { get; private set; }
    public float SumPlayTime { get; private set; }
    public float PlayTurnTime { get; private set; } = 30;
    public float CurrPlayTurnTime { get; private set; }

    public PlayerCharStat CharStat { get; } = new();

    /// <summary>Null without a character that forgives fouls.</summary>
    public FoulGuard? FoulGuardInfo { get; private set; }
    public PlayerNetStatus NetStatus { get; } = new();

    // 8-ball by cards: the cards still held, and those already played.
    public List<Ball8CardUnit> CloseCardUnits { get; } = [];
    public List<Ball8CardUnit> DropCardUnits { get; } = [];

    /// <summary>The balls of the cards that the player still holds.</summary>
    public BallSet Cards
    {
        get
        {
            BallSet cards = default;
            foreach (Ball8CardUnit card in CloseCardUnits) cards |= BallSet.One(card.ballNum);
            return cards;
        }
    }

    int extraAimCount;
    int raceRank = -1;

    public void OnEnter() => SumPlayTime = CurrPlayTurnTime = 0;

    public void UpdateFrame(float elapsed)
    {
        // The server stops the clock while a player is away.
        if (CurrPlayTurn == PlayTurn.TurnOn && !NetStatus.netDisconnect)
            CurrPlayTurnTime = Math.Min(CurrPlayTurnTime + elapsed, PlayTurnTime);
        NetStatus.UpdateFrame(elapsed);
        TakeLuckyGauge();
    }

    /// <summary>Gives the player a group, and adds its balls that are still on the table to <see cref="HaveBalls"/>.</summary>
    public void SetPlayBallType(PlayBallType type, IReadOnlyList<int> tableBalls)
    {
        // With cards nobody has a group: the cards say which balls to pot.
        if (MatchHelper.is8BallCardRule()) return;
        CurrPlayBallType = type;
        TakeBalls(tableBalls);
        HaveHoleinBalls.Clear();
    }

    /// <summary>Corrects the player's lists of balls: only these balls are on the table.</summary>
    public void KeepBalls(IReadOnlyList<int> tableBalls)
    {
        HaveBalls.Clear();
        TakeBalls(tableBalls);
        Have8Ball = tableBalls.Contains(PoolBalls.Black);
        HaveHoleinBalls.RemoveAll(tableBalls.Contains);
    }

    public void SetPlayTurn(PlayTurn turn)
    {
        CurrPlayTurn = turn;
        if (turn == PlayTurn.TurnOn) CurrPlayTurnTime = 0;
    }

    public void SetPlayTurnTime(float seconds) => PlayTurnTime = seconds;

    /// <summary>Corrects the turn's clock to this many seconds left.</summary>
    public void SetPlayRemainTime(float seconds) => CurrPlayTurnTime = Math.Max(0, PlayTurnTime - seconds);

    public bool isTimeOut() => CurrPlayTurn == PlayTurn.TurnOn && PlayTurnTime <= CurrPlayTurnTime;

    /// <summary>The used part of the turn, from 0 to 1.</summary>
    public float GetTurnTimeAmount() => PlayTurnTime > 0 ? CurrPlayTurnTime / PlayTurnTime : 0;

    public void AddHoleinBall(int ball) => HaveHoleinBalls.Add(ball);
    public void RemoveBall(int ball) => HaveBalls.Remove(ball);
    public void Remove8Ball() => Have8Ball = false;

    public void SetCushionScore(int score) => CushionScore = Math.Max(0, score);
    public void AddCushionScore(int score) => SetCushionScore(CushionScore + score);
    public void SetCushionCombo(int combo) => CushionCombo = Math.Max(1, combo);
    public void ResetCushionCombo() => CushionCombo = 1;

    /// <summary>By how many marks a character lengthens the player's aim trail at carom.</summary>
    public int GetExtraAimCount() => extraAimCount;
    public void SetExtraAimCount(int count) => extraAimCount = count;
    public void DecExtraAimCount() => extraAimCount = Math.Max(0, extraAimCount - 1);

    /// <summary>0 for the winner of a finished race, 1 for the second; -1 for all others, and until the end.</summary>
    public int GetRaceRank() => raceRank;
    public void SetRaceRank(int rank) => raceRank = rank;

    public void SetFoulGuard(string charName, string portrait, int rate)
    {
        FoulGuardInfo ??= new FoulGuard();
        FoulGuardInfo.charName = charName;
        FoulGuardInfo.portrait = portrait;
        FoulGuardInfo.rate = rate;
        FoulGuardInfo.currTurnguard = false;
    }

    public void ActiveFoulGuard(bool active)
    {
        if (FoulGuardInfo != null) FoulGuardInfo.currTurnguard = active;
    }

    /// <summary>Adds the balls of the player's group that lie on the table and belong to the current game.</summary>
    void TakeBalls(IReadOnlyList<int> tableBalls) =>
        HaveBalls.AddRange(tableBalls.Where((PoolBalls.Of(CurrPlayBallType) & Discipline.Current.Rack).Contains).Order());

    // The list has a value for each player. One that equals the player's gauge stays in it until the server sends another.
    void TakeLuckyGauge()
    {
        List<LuckyGauge> waiting = NetData.Instant.LuckyGaugeLists;
        for (int i = waiting.Count - 1; i >= 0; i--)
        {
            if (waiting[i].userSerialID != serialID || waiting[i].gaugeValue == luckyGauge) continue;
            luckyGauge = waiting[i].gaugeValue;
            waiting.RemoveAt(i);
        }
    }
}
