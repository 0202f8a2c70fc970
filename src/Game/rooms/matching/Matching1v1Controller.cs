using Felthaven.Game.Rooms.Matching.Steps;
using Felthaven.Game.Table.Look;

namespace Felthaven.Game.Rooms.Matching;

/// <summary>
/// Shows the two players as balls on a table, before a match and after it. Each thing that happens here, such as the search for an
/// opponent, is a step with a class of its own in <c>steps</c>.
/// </summary>
[Menu("GUI/UI_Lobby/ComponentMenu/Matching1v1")]
sealed partial class Matching1v1Controller : Controller
{
    /// <summary>Seconds in which the player's ball rolls in and the player can take in the screen, before more happens there.</summary>
    public const float EnterTime = 0.8f;

    /// <summary>Seconds until the table opens, once the prize has been shown or a rematch is certain.</summary>
    public const float StartDelay = 2f;

    const float LowerRail = -222f;

    readonly MatchHeader header = new();
    readonly CupPlayers cupPlayers = new() { At = new Vector2(0f, 312f) };
    readonly MatchTable table = new();
    readonly CupTree tree = new() { At = new Vector2(0f, 3f) };
    readonly PrizeCaption prize = new();
    readonly PlayLine line = new() { At = new Vector2(0f, 68f) };
    readonly MatchTip tip = new() { At = new Vector2(0f, -300f) };
    readonly MenuButton exit = new(Say.Leave, size: ButtonSize.Large) { Name = "Leave", Width = 160, At = new Vector2(528f, -300f) };

    MatchingStep? step;

    /// <summary>The game time at which <see cref="EnterTime"/> is over. An opponent who is found sooner is only shown then.</summary>
    float entered;

    public Matching1v1Controller()
    {
        On = false;
        With = [new Panel()];
        Ball = new TurningBall(table) { Object = { Position = new Vector3(0f, 68f, 0f) } };
        Board = new ResultBoard(table);
        exit.Clicked = GoBack;
        Children =
        [
            new Slab(Planes.Ground, Screen.UnitsWide, Screen.UnitsHigh) { Name = "Ground", With = [new HitArea()] },
            header, cupPlayers, table, tree, line, Ghost, Wheel, Ball, Own, Other, Board, prize, tip, exit,
        ];
    }

    public PlayerBall Own { get; } = new(-316f);

    public PlayerBall Other { get; } = new(316f);

    public GhostBall Ghost { get; } = new() { At = new Vector2(316f, 68f) };

    public SightWheel Wheel { get; } = new() { At = new Vector2(0f, 68f) };

    public TurningBall Ball { get; }

    public ResultBoard Board { get; }

    /// <summary>Whether a match, or the next frame of a series, is about to begin, so that the player can't leave any more.</summary>
    public bool IsOnTheWay => step is { IsOnTheWay: true };

    /// <summary>Whether the player is in a cup, and waits for the next round to be called.</summary>
    public bool IsBetweenRounds => step is BetweenRounds;

    /// <summary>Whether the player can ask for a rematch now.</summary>
    public bool OffersReplay => step is MatchResult { OffersReplay: true };

    static Matching1v1Model Data => Matching1v1Model.Instant;

    static NetData State => NetData.Instant;

    /// <summary>Opens the screen, and waits there for an opponent from the current room's queue, or for this friend.</summary>
    public void EnterMatching1v1(long friend = 0)
    {
        Data.Friend = friend;
        State.matchInfo.ownBall = null;
        State.ForgetGroup();
        ShowView();
        Begin(new Search());
    }

    /// <summary>
    /// Called when a player who is through to a cup's next round has signed in again: waits for that round, without showing the last
    /// result.
    /// </summary>
    public void ReturnToCup()
    {
        RoomUtils.SetGameInfo(Data.CupToReturnTo);
        Data.CupToReturnTo = 0;
        Data.ResultDue = false;
        ShowView();
        Begin(new BetweenRounds());
        Announce(Cup.WhatNext);
    }

    /// <summary>
    /// Shows the result of the last match, of whatever kind. A match that was called off has none: then <see cref="LookOn"/> decides what
    /// follows.
    /// </summary>
    [Hears(nameof(ReferenceManager.OpenMatchingResult))]
    public void ShowResult()
    {
        if (!Data.ResultDue) LookOn();
        else if (GlobalGameData.Instant.matchType == MatchType.AllIn) FinishedMatchingAllIn();
        else if (GlobalGameData.Instant.matchType == MatchType.Tournament) FinishedMatchingTournament();
        else FinishedMatching1v1();
    }

    /// <summary>Also called after the last frame of a series, whose result is shown like that of a single match.</summary>
    public void FinishedMatching1v1() => Finish(new MatchResult());

    public void FinishedMatchingAllIn() => Finish(new BetweenGames());

    public void FinishedMatchingTournament() =>
        Finish(Data.HasWon && !Cup.IsOver ? new BetweenRounds { HasResult = true } : new CupResult());

    /// <summary>
    /// Replaces the current step, which stops listening and drops all that it had planned. If a message from the server leads to the next
    /// step, that step only receives the messages after it.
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
        // Lets the back key leave this screen.
        BackButtonManager.Instant.ActiveMatchingMenus.Add(this);
        AllowExit(true);
        base.ShowView();
    }

    /// <summary>Shows that the player waits for an opponent: the lamp is low, and the ball in the middle turns.</summary>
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

    /// <summary>Shows the draw of the cup in place of the two players, or the players again.</summary>
    public void ShowDraw(bool on)
    {
        if (on) tree.Show();
        else if (!tree.On) return;
        cupPlayers.On = line.On = Wheel.On = Ball.On = !on;
        tree.On = on;
        Ghost.On = false;
        if (on) Own.MoveOut();
        else Own.MoveIn();
    }

    /// <summary>Shows the opponent and then the prize, and opens the table.</summary>
    public IEnumerator<Wait> Introduce()
    {
        int call = NetworkSession.Instant.ConnectCount;
        AllowExit(false);
        ShowDraw(false);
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
        MatchEntry.Open(call);
    }

    /// <summary>Shows who has won: the loser's ball lies in a pocket.</summary>
    /// <param name="caption">The words above the winner's ball.</param>
    /// <param name="isFinal">Whether this was a cup's final.</param>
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
        // The celebration of a won cup has music of its own, and may have to wait.
        if (!isFinal || !Data.HasWon) JukeBox.Instant.Play((Data.HasWon ? "WIN" : "LOSE") + (isFinal ? "TOUR" : ""), false);
    }

    /// <summary>Shows the ball with this number in the middle, for the countdown to the next frame of a series.</summary>
    public void ShowNumber(int number) => Ball.Show(TableView.Skins(pool: true)[number], table.Cloth);

    /// <summary>Shows a tip below the table.</summary>
    public void ShowTip(string words) => tip.Show(words);

    /// <summary>
    /// At carom, gives the players' balls the colours of their cue balls. Before their first match these aren't known, and both are white.
    /// </summary>
    public void WearBalls()
    {
        Ball3CushionType? ball = table.HasPockets ? null : State.matchInfo.ownBall;
        Own.Wear(ball == Ball3CushionType.BallYellow);
        Other.Wear(ball == Ball3CushionType.BallWhite);
    }

    /// <summary>Shows a message on the table's lower rail, since the players' words appear on the upper one.</summary>
    public static void Announce(string words) => PopupManager.Instant.AddToastMsg(null, words)?.Row = LowerRail;

    protected override void InitData()
    {
        BS_GAMETABLE? room = RoomUtils.currentGameTable;
        ShowBracket();
        ShowDraw(false);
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
        tip.Show(Texts.Get(Data.Friend != 0
            ? Say.WaitingForYourOpponent
            : $"{Stage.Random.Whole(PAM.Instant.TipLocalize_Start, PAM.Instant.TipLocalize_End + 1)}"));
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
        // In a race with several opponents, only one is shown, with the number of the others.
        string name = GlobalGameData.Instant.matchType == MatchType.Race && State.GroupMatchUserCount > 2
            ? $"{player.nickName} +{State.GroupMatchUserCount - 2}"
            : player.nickName;
        Other.Show(name, player.lv, player.grade, player.profileURL, DrawnFaces.Of(player.serialID));
    }

    void Finish(MatchingStep next)
    {
        ReferenceManager.HideMainLobbyMenu();
        Data.ResultDue = false;
        ShowView();
        Begin(next);
    }

    /// <summary>Ends the current step, and cancels the call that switches the screen off after it has moved out.</summary>
    void Forget()
    {
        step?.Object.Destroy();
        step = null;
        CancelCall(FinishLeaving);
        AllowExit(false);
        if (BackButtonManager.Verify) BackButtonManager.Instant.ActiveMatchingMenus.Remove(this);
    }
}
