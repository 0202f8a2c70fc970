using Felthaven.Game.Rooms.Matching.Steps;
using Felthaven.Game.Table.Look;

namespace Felthaven.Game.Rooms.Matching;

/// <summary>
/// Stands between a room and the match: the stage with balls, table and lamp, the way in and the way out. What happens on it is one step at a
/// time, a class in <c>steps</c> each.
/// </summary>
[Menu("GUI/UI_Lobby/ComponentMenu/Matching1v1")]
sealed partial class Matching1v1Controller : Controller
{
    /// <summary>Until the player's own ball has rolled in, and he has seen where he is.</summary>
    public const float EnterTime = 0.8f;

    /// <summary>From the prize to the table.</summary>
    public const float StartDelay = 2f;

    const float LowerRail = -222f;

    readonly MatchHeader header = new();
    readonly CupPlayers cupPlayers = new() { At = new Vector2(0f, 312f) };
    readonly MatchTable table = new();
    readonly PrizeCaption prize = new();
    readonly PlayLine line = new() { At = new Vector2(0f, 68f) };
    readonly MatchTip tip = new() { At = new Vector2(0f, -300f) };
    readonly MenuButton exit = new(Say.Leave, size: ButtonSize.Large) { Name = "Leave", Width = 160, At = new Vector2(528f, -300f) };

    MatchingStep? step;

    /// <summary>When <see cref="EnterTime"/> is over. The opponent may be there before.</summary>
    float entered;

    public Matching1v1Controller()
    {
        On = false;
        With = [new Panel()];
        Ball = new TurningBall(table) { Object = { Position = new Vector3(0f, 68f, 0f) } };
        exit.Clicked = GoBack;
        Children =
        [
            new Slab(Planes.Ground, Screen.UnitsWide, Screen.UnitsHigh) { Name = "Ground", With = [new HitArea()] },
            header, cupPlayers, table, line, Ghost, Wheel, Ball, Own, Other, Board, prize, tip, exit,
        ];
    }

    public PlayerBall Own { get; } = new(-316f);

    public PlayerBall Other { get; } = new(316f);

    public GhostBall Ghost { get; } = new() { At = new Vector2(316f, 68f) };

    public SightWheel Wheel { get; } = new() { At = new Vector2(0f, 68f) };

    public TurningBall Ball { get; }

    public ResultBoard Board { get; } = new();

    /// <summary>A match is about to begin, or the next game of a series; nobody leaves any more.</summary>
    public bool IsOnTheWay => step is { IsOnTheWay: true };

    /// <summary>The player has won a round of a cup, and the next one hasn't called him yet.</summary>
    public bool IsBetweenRounds => step is BetweenRounds;

    /// <summary>The opponent is still there, and could be played again.</summary>
    public bool OffersReplay => step is MatchResult { OffersReplay: true };

    static Matching1v1Model Data => Matching1v1Model.Instant;

    static NetData State => NetData.Instant;

    /// <summary>The player waits in the queue of the current room, or for a friend.</summary>
    public void EnterMatching1v1(long friend = 0)
    {
        Data.Friend = friend;
        State.matchInfo.ownBall = null;
        State.ForgetGroup();
        ShowView();
        Begin(new Search());
    }

    /// <summary>He has won a round, and comes by way of the title because his line was lost: nothing but the next one matters now.</summary>
    public void ReturnToCup()
    {
        RoomUtils.SetGameInfo(Data.CupToReturnTo);
        Data.CupToReturnTo = 0;
        Data.ResultDue = false;
        ShowView();
        Begin(new BetweenRounds());
        Announce(Cup.WhatNext);
    }

    /// <summary>After any kind of match. One that was called off has no result: the player still wants to play.</summary>
    [Hears(nameof(ReferenceManager.OpenMatchingResult))]
    public void ShowResult()
    {
        if (!Data.ResultDue) LookOn();
        else if (GlobalGameData.Instant.matchType == MatchType.AllIn) FinishedMatchingAllIn();
        else if (GlobalGameData.Instant.matchType == MatchType.Tournament) FinishedMatchingTournament();
        else FinishedMatching1v1();
    }

    /// <summary>Also after the last game of a series, which has made an ordinary match of it.</summary>
    public void FinishedMatching1v1() => Finish(new MatchResult());

    public void FinishedMatchingAllIn() => Finish(new BetweenGames());

    public void FinishedMatchingTournament() => Finish(Data.HasWon && !Cup.IsOver ? new BetweenRounds { HasResult = true } : new CupResult());

    /// <summary>
    /// The step before hears nothing more, and all that it still wanted to do is forgotten. A message that leads here isn't heard by the next
    /// step too: who begins to listen while one is being told hears only what follows it.
    /// </summary>
    public void Begin(MatchingStep next)
    {
        step?.Object.Destroy();
        step = next;
        next.Matching = this;
        Data.CurrMatchState = next.Phase;
        Children = [next];
        next.Begin();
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

    /// <summary>The lamp is low and the ball turns, until somebody comes.</summary>
    public void ShowSearch()
    {
        entered = Clock.Game + EnterTime;
        table.LampDown();
        prize.On = line.HasBoth = false;
        line.On = Ghost.On = Wheel.On = Ball.On = true;
        Ball.Turn(true);
        (Wheel.Light, Wheel.Radius) = (Palette.Chalk, SightWheel.WideRadius);
        JukeBox.Instant.Play(UIDefine.SFX_MatchStart, false);
    }

    /// <summary>The two see each other and what they play for, and go to the table.</summary>
    public IEnumerator<Wait> Introduce()
    {
        int call = NetworkSession.Instant.ConnectCount;
        AllowExit(false);
        if (Data.Friend != 0) tip.On = false;
        if (Clock.Game < entered) yield return Wait.Seconds(entered - Clock.Game);
        Wheel.On = false;
        Ball.Turn(false);
        ShowOther();
        if (!Other.IsIn) Other.MoveIn();
        yield return Wait.Until(() => !Other.IsRolling);
        Ghost.On = false;
        line.HasBoth = true;
        table.LampUp();
        JukeBox.Instant.Play(UIDefine.SFX_MatchFound, false);
        Tween caption = prize.Show(State.MatchPrizeText);
        yield return Wait.Until(() => !caption.Enabled);
        yield return Wait.Seconds(StartDelay);
        MatchDoor.Open(call);
    }

    /// <summary>The lamp is on again, and the loser lies in a pocket.</summary>
    /// <param name="caption">Stands over the winner.</param>
    /// <param name="isFinal">Of a cup.</param>
    public void ShowOutcome(string caption, bool isFinal = false)
    {
        AllowExit(false);
        table.LampDown();
        table.LampUp();
        Ghost.On = Wheel.On = Ball.On = tip.On = line.On = false;
        ShowOther();
        Other.MoveIn();
        (Data.HasWon ? Other : Own).LieInPocket(true);
        Board.Show(caption);
        JukeBox.Instant.Play((Data.HasWon ? "WIN" : "LOSE") + (isFinal ? "TOUR" : ""), false);
    }

    /// <summary>The middle counts down to the next game.</summary>
    public void ShowNumber(int number) => Ball.Show(TableView.Skins(pool: true)[number], table.Cloth);

    /// <summary>Shows something worth knowing below the table.</summary>
    public void ShowTip(string words) => tip.Show(words);

    /// <summary>Whoever begins at carom plays the white ball; before the first turn both are white.</summary>
    public void WearBalls()
    {
        Ball3CushionType? ball = table.HasPockets ? null : State.matchInfo.ownBall;
        Own.Wear(ball == Ball3CushionType.BallYellow);
        Other.Wear(ball == Ball3CushionType.BallWhite);
    }

    /// <summary>On the lower rail: the upper one belongs to what the two say.</summary>
    public static void Announce(string words) => PopupManager.Instant.AddToastMsg(null, words)?.Row = LowerRail;

    protected override void InitData()
    {
        BS_GAMETABLE? room = RoomUtils.currentGameTable;
        ShowBracket();
        table.Cloth = RoomLooks.ClothOf(room);
        table.HasPockets = Discipline.Current.IsPool;
        Ball.Show(RoomLooks.SkinOf(room), table.Cloth);
        WearBalls();
        ProfileAccount account = State.AccountProfile.account;
        Own.Show(account.nickName, account.lv, account.grade, account.profileURL, DrawnFaces.Of(account.serialID));
        Own.MoveIn();
        Other.Hide();
        prize.On = false;
        Board.Clear();
        tip.Show(Texts.Get(Data.Friend != 0 ? Say.WaitingForYourOpponent : $"{Stage.Random.Whole(PAM.Instant.TipLocalize_Start, PAM.Instant.TipLocalize_End + 1)}"));
    }

    [Hears]
    void OnBracket(rs_tournament_match_info message)
    {
        if (IsActive && Cup.IsPlayed) ShowBracket();
    }

    void ShowBracket()
    {
        header.Show(RoomUtils.currentGameTable, Cup.IsPlayed ? Cup.RoundName : "");
        cupPlayers.Show(Cup.IsPlayed && Cup.IsIn ? State.GroupPlayerInfo : []);
    }

    void ShowOther()
    {
        MatchPlayerInfo player = State.MatchPlayer;
        // Of several racers one stands for all.
        string name = GlobalGameData.Instant.matchType == MatchType.Race && State.GroupMatchUserCount > 2 ? $"{player.nickName} +{State.GroupMatchUserCount - 2}" : player.nickName;
        Other.Show(name, player.lv, player.grade, player.profileURL, DrawnFaces.Of(player.serialID));
    }

    void Finish(MatchingStep next)
    {
        ReferenceManager.HideMainLobbyMenu();
        Data.ResultDue = false;
        ShowView();
        Begin(next);
    }

    /// <summary>Nothing that was on its way happens any more.</summary>
    void Forget()
    {
        step?.Object.Destroy();
        step = null;
        CancelCall(FinishLeaving);
        AllowExit(false);
        if (BackButtonManager.Verify) BackButtonManager.Instant.ActiveMatchingMenus.Remove(this);
    }
}
