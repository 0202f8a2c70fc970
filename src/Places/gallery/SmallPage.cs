/*
 * Shows helpers that follow a text, fill a panel by names, or move something on request or after a
 * while. The fields hold the pieces that handlers change later; the constructor joins them, places
 * them under one anchor and gives the buttons their operations. OnCreated then fills the board and
 * sends alerts to a label, which relies on the names and fields set in the constructor. After that
 * only button presses, timers and the helpers themselves change the page.
 */
namespace Felthaven.Game.Places.Gallery;

/// <summary>Small helpers for labels and panels, and pieces that move only now and then.</summary>
sealed class SmallPage : Component
{
    static readonly string[] words = ["Riverside", "The lighthouse behind the harbour", "Old Town"];

    readonly Label room = new(words[0], TextStyles.Item.OnChalk()) { Pivot = Pivot.Left, At = new(52, -152) };
    readonly Sprite table = new("UI_BALL_09", 30, 30) { At = new(96, -152) };
    readonly Label pressed = new("Rules", TextStyles.Item) { Name = "Rules", Pivot = Pivot.Left, At = new(640, -152) };
    readonly ThinRail rail = new(320, 12) { At = new(192, -508) };
    readonly AnimSlideBar steps = new() { TargetValue = 70 };
    readonly SpriteCoolTime rest = new();
    readonly Label alert = new("", TextStyles.Detail) { Pivot = Pivot.Left, At = new(1020, -556) };
    readonly UICollection board;
    readonly GlideTrigger balls;

    /// <summary>
    /// Index into words; 0 agrees with the text that room starts with.
    /// </summary>
    int shown;

    /// <summary>
    /// Pieces that refer to each other are joined here, because a field initialiser can't use
    /// another instance field.
    /// </summary>
    SmallPage()
    {
        Name = "Small";
        // 40 by 24 is only the starting size; the helper gets room as its label and fits the slab
        // to that text.
        Slab sign = new(Planes.Chalk, 40, 24)
        {
            Pivot = Pivot.Left,
            At = new(32, -152),
            With = [new UILabelFlexibleSprite { Label = room }],
        };
        room.With = [new UILabelIcon { Moved = [table] }];
        pressed.With =
        [
            new HitArea(),
            new UILabelCollider { Rate = new(1.6f, 2f) },
            new Button { WhenClicked = () => pressed.Colour = pressed.Colour == Palette.One ? Palette.Chalk : Palette.One },
        ];
        rail.With = [steps];
        Sprite shade = new("icon_watch", 40, 40) { At = new(1180, -152), On = false, With = [rest] };
        InkPlane panel = new(340, 96)
        {
            Name = "Board",
            TopLeft = (32, 300),
            Children =
            [
                new Label("", TextStyles.Item) { Name = "Title", At = new(170, -34) },
                new Label("", TextStyles.Detail) { Name = "Detail", At = new(170, -66) },
            ],
        };
        board = new UICollection { Parts = [panel] };
        // An array, so the sprites are made once: the same four get their tweens below and become
        // children later. A lazy sequence would make new ones each time it is walked.
        Sprite[] rolling =
            [.. Enumerable.Range(1, 4).Select(static ball => new Sprite($"UI_BALL_{ball:00}", 48, 48) { At = new(480 + 56 * ball, -330) })];
        balls = new GlideTrigger
        {
            Groups = new Dictionary<string, Tween[]> { ["balls"] = [.. rolling.Select(static (ball, place) => RollOf(ball, place))] },
        };
        Children =
        [
            new Anchor(Pivot.TopLeft)
            {
                Children =
                [
                    PiecesPage.Caption("A plane and an icon that keep to a text", 32, 96), sign, room, table,
                    new MenuButton("Next room", size: ButtonSize.Small) { TopLeft = (32, 196), Clicked = NextRoom },
                    PiecesPage.Caption("Words that can be pressed beside them, too", 640, 96), pressed,
                    PiecesPage.Caption("Rests for two seconds", 1020, 96), shade,
                    new MenuButton("Use", size: ButtonSize.Small) { TopLeft = (1020, 132), Clicked = Use },
                    PiecesPage.Caption("A panel that is filled by names", 32, 264), panel, board,
                    PiecesPage.Caption("Leave together and come back", 512, 264), .. rolling, balls,
                    new MenuButton("There", size: ButtonSize.Small)
                    {
                        Name = "There",
                        TopLeft = (512, 380),
                        Clicked = () => balls.Play("balls"),
                    },
                    new MenuButton("Back", size: ButtonSize.Small)
                    {
                        Name = "And back",
                        TopLeft = (620, 380),
                        Clicked = () => balls.Reverse("balls"),
                    },
                    PiecesPage.Caption("Steps to an amount", 32, 460), rail,
                    new MenuButton("Less", size: ButtonSize.Small) { TopLeft = (32, 540), Clicked = () => steps.TargetValue = 10 },
                    new MenuButton("More", size: ButtonSize.Small) { TopLeft = (132, 540), Clicked = () => steps.TargetValue = 90 },
                    PiecesPage.Caption("Speaks every eight seconds", 512, 460), Pendant(),
                    PiecesPage.Caption("Disconnects, and says so", 1020, 460),
                    new DisconnectButton { At = new(1093, -511) }, alert,
                ],
            },
        ];
    }

    public static SceneObject Build() => new SmallPage();

    protected override void OnCreated()
    {
        // These names have to match the ones given to the panel and its labels in the constructor;
        // a miss gives null and throws here.
        board.Find<Label>("Board", "Title")!.Text = "Lighthouse";
        board.Find<Label>("Board", "Detail")!.Text = "8-Ball, from level 12 on";
        DebugAlert.Instant.Alerted = message => alert.Text = message;
    }

    /// <summary>
    /// The index moves first and is then used: 0, 1, 2 and back to 0. The texts differ in length,
    /// which shows the slab and the icon following.
    /// </summary>
    void NextRoom() => room.Text = words[shown = (shown + 1) % words.Length];

    void Use()
    {
        rest.SetActiveSprite(true);
        CallLater(() => rest.SetActiveSprite(false), 2f);
    }

    /// <summary>
    /// The ball farthest right leaves first: place 3 has no delay and place 0 waits 0.3 seconds, so
    /// the last one arrives after 0.8. The start is read from the ball, so its At has to be set
    /// before. The tween is made disabled and waits for GlideTrigger; a fifth ball would need a
    /// larger number than 3 to keep its delay from going negative.
    /// </summary>
    static PositionTween RollOf(Sprite ball, int place) => ball.Object.Add(new PositionTween
    {
        From = ball.Object.Position,
        To = ball.Object.Position + new Vector3(440f, 0f, 0f),
        Delay = 0.1f * (3 - place),
        Duration = 0.5f,
        Curve = Curve.EaseInOut,
        Enabled = false,
    });

    static Sprite Pendant()
    {
        Tooltip message = new("Chalk me!") { At = new(0, 92) };
        SceneObject effect = new("Rays") { Children = [.. ChalkRays.Ring(12, 56f, 16)] };
        // Message and effect hang on the cube as children and are also handed to InGameKeyRing,
        // which thus works on these same two objects.
        return new("cube", 64, 64)
        {
            At = new(600, -612),
            Children = [message, effect],
            With = [new InGameKeyRing { Message = message, Effect = effect }],
        };
    }
}
