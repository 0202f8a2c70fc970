using Felthaven.Engine.Services.Resources;
using Felthaven.Engine.Services.Storage;
using Felthaven.Game.Table.Cue;
using Felthaven.Game.Tutorial;

namespace Felthaven.Game.Tests.Tutorial;

/// <summary>The tutorial as it ships, from the lobby to the first match.</summary>
public sealed class FirstStepsTests : GameTest
{
    const string Yes = "79000102", Next = "79000104";

    readonly Hand hand = new() { FramesInPicture = 10 };

    public FirstStepsTests()
    {
        Stage.Resources = new ResourceFolder(UserFolders.Shipped, Stage.Log);
        OpenPlace("home");
        hand.Run(2);
    }

    bool Sees(string key) => hand.Sees(Texts.Get(key));

    static bool IsAtTable => GameScene.Instant != null;

    static bool IsHome => UIControllerManager.Find<MainLobbyController>() is { IsActive: true };

    /// <summary>The first shot may be far too weak. Then the balls lie as before, and the cue points at the yellow ball.</summary>
    [Theory]
    [InlineData(100)]
    [InlineData(-170, 0.2f, -0.9f)]
    [InlineData(-170, -0.9f, 0.3f)]
    [InlineData(0, 0f, 0.9f)]
    public void The_tutorial_leads_to_a_potted_ball_and_into_a_match(float pull, float spinX = 0f, float spinY = 0f)
    {
        Begin();
        hand.Press(Texts.Get(Yes));
        hand.Until("the table is ready", () => IsAtTable && Sees(Say.AimAtTheYellow));
        hand.PressAt(BPUIHelper.BallToScreenPosition(FirstTable.Ball));
        hand.Until("the spin is next", () => Sees(Say.ClickTheBall));
        hand.Press("BallSpinButton");
        hand.Until("the ball is large", () => Sees(Say.MoveTheMark));
        hand.PressAt(Hand.OnScreen(Stage.Find("Spin ball")!, new Vector2(spinX, spinY) * 90f));
        hand.Until("the pull is next", () => Sees(Say.PullThenLetGo));
        Pull(pull);
        for (int tries = 0; tries < 3 && !Potted(); tries++) Pull(-170f);
        hand.Press(Texts.Get(Next));
        hand.Until("the rules are held up", () => !Sees("79000103") && hand.Find(Texts.Get(Next)) != null, 2);
        hand.Press(Texts.Get(Next));
        FollowArrow("Play");
        FollowArrow("Room 1102");
        hand.Until("it is over", static () => TutorialManager.IsTutorialClear && !TutorialManager.IsTutorialMode, 2);
        Assert.Single(BackButtonManager.Instant.ActiveMatchingMenus);
    }

    [Fact]
    public void Enter_presses_the_button_of_what_Cuby_says()
    {
        Begin();
        hand.Run(0.6);
        hand.Hit(Key.Enter);
        hand.Until("the table is ready", () => IsAtTable && Sees(Say.AimAtTheYellow));
    }

    /// <summary>The player has agreed to play on another server, perhaps with a new account.</summary>
    [Fact]
    public void If_the_game_begins_anew_in_the_middle_of_the_lesson_so_does_the_lesson()
    {
        Begin();
        hand.Press(Texts.Get(Yes));
        hand.Until("the table is ready", () => IsAtTable && Sees(Say.AimAtTheYellow));
        KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.SplashScene);
        hand.Run(1);
        Assert.Equal((1, false), (TutorialManager.CurrentChapter, TutorialManager.IsTutorialMode));
    }

    /// <summary>A player who presses at random always gets to a lobby that responds.</summary>
    [Fact]
    public void Random_presses_never_leave_a_player_stuck_in_the_tutorial()
    {
        const int Runs = 200, Presses = 25;
        HashSet<(int Chapter, int Step)> seen = [];
        for (int run = 0; run < Runs; run++)
        {
            Begin();
            Random random = new(run);
            for (int i = 0; i < Presses; i++)
            {
                PressSomething(random);
                if (TutorialManager.IsTutorialMode) seen.Add((TutorialManager.CurrentChapter, TutorialManager.Instant.CurrentStep));
            }

            GoHome(run);
        }

        Assert.Superset(new HashSet<(int, int)> { (1, 0), (1, 2), (1, 3), (1, 4), (2, 1), (2, 2) }, seen);
    }

    void Begin()
    {
        TutorialManager.IsTutorialClear = false;
        QueueManager.AfterLogin();
        hand.Until("Cuby asks", () => Sees("79000101"), 3);
    }

    void Pull(float to)
    {
        SceneObject bar = CuePowerUI.Instant!.Object.Find("PowerCueInput")!;
        hand.Drag(Hand.OnScreen(bar, new Vector2(0f, 150f)), Hand.OnScreen(bar, new Vector2(0f, to)));
    }

    bool Potted()
    {
        hand.Until("the ball is down, or there is another try", () => Sees("79000103") || Sees(Say.AlmostPullFurtherThenLetGo), 20);
        return Sees("79000103");
    }

    void FollowArrow(string target)
    {
        hand.Until(
            $"an arrow points at {target}", () => Stage.Find("Arrow") != null && hand.Find(target) is { Object.LayerName: "Tutorial" }, 5);
        hand.Press(target);
    }

    void PressSomething(Random random)
    {
        switch (random.Next(10))
        {
            case 0:
                hand.Hit(Key.Escape);
                break;
            case 1:
                hand.Drag(Somewhere(random), Somewhere(random));
                break;
            case 2:
                hand.PressAt(Somewhere(random));
                break;
            case < 7 when TutorialManager.IsTutorialMode:
                DoAsAsked(random);
                break;
            default:
                HitArea[] buttons =
                    [.. Stage.FindAll<HitArea>().Where(static area => area.ActiveAndEnabled && area.Object.Get<UIButtonX>() != null)];
                if (buttons.Length > 0 && buttons[random.Next(buttons.Length)] is { } button)
                    hand.PressAt(Hand.OnScreen(button.Object, button.Centre));
                break;
        }

        hand.Run(random.Next(5) * 0.2);
    }

    void DoAsAsked(Random random)
    {
        if (Shining() is { } wanted) hand.PressAt(Hand.OnScreen(wanted.Object, wanted.Centre));
        else if (!IsAtTable) hand.Run(0.3);
        else if (MatchHelper.GetTutorialStep() == MatchTutorialStep.CueRotate)
            hand.PressAt(BPUIHelper.BallToScreenPosition(FirstTable.Ball));
        else if (Stage.Find("Spin ball") is { } ball) hand.PressAt(Hand.OnScreen(ball));
        else Pull(random.Next(-170, 150));
    }

    static Vector2 Somewhere(Random random) => new(random.Next(Screen.Width), random.Next(Screen.Height));

    /// <summary>Returns to the lobby as any player would: with the table's menu, the highlighted buttons and the back key.</summary>
    void GoHome(int run)
    {
        BackButtonManager open = BackButtonManager.Instant;
        // A random press may have begun a purchase. Without a server its loading screen would stay.
        PopupManager.Instant.HideLoadingScreen();
        for (int tries = 0; tries < 40; tries++)
        {
            bool isFree = open is { GlobalPopups.Count: 0, ActivePopups.Count: 0, ActiveMenus.Count: 0 };
            if (IsHome && isFree && !TutorialManager.IsTutorialMode) break;
            if (!IsAtTable && isFree && Shining() is { } wanted) hand.PressAt(Hand.OnScreen(wanted.Object, wanted.Centre));
            else if (IsAtTable && open.GlobalPopups is [.., { AcceptButton: var leave }]) hand.PressAt(Hand.OnScreen(leave));
            else if (PauseUI.Instant is { IsShown: true } && hand.Find(Say.LeaveTheTable) is { } quit)
                hand.PressAt(Hand.OnScreen(quit.Object, quit.Centre));
            else hand.Hit(Key.Escape);
            hand.Run(0.6);
        }

        Assert.True(IsHome && !TutorialManager.IsTutorialMode, $"Run {run} doesn't come home.");
        hand.Until($"the lobby takes a press after run {run}", () => hand.Find("Play") != null, 3);
        hand.Press("Play");
        hand.Until($"the lobby answers after run {run}", static () => !IsHome, 2);
        hand.Run(1);
        hand.Hit(Key.Escape);
        hand.Until($"the rooms close after run {run}", static () => IsHome, 2);
        hand.Run(0.5);
    }

    /// <summary>The button that the tutorial highlights; null for none.</summary>
    static HitArea? Shining() => Stage.FindAll<HitArea>().FirstOrDefault(static area =>
        area is { ActiveAndEnabled: true, Object.LayerName: "Tutorial", Name: not "BlackBG" } && area.Object.Get<UIButtonX>() != null);
}
