/*
 * Assembles the parts of one player's panel and returns them as a PlayerUI. Build derives the side
 * and the text anchors from the player's number; Profile, Score, Wave, Money and ChatBubble then
 * each create a branch, store its pieces in the view's members and return its root as a child. No
 * state is kept here between calls, so both panels share the same measurements, mirrored by a
 * factor of -1 or 1. Filling the empty texts and switching on the hidden parts is left to the
 * users of the view.
 */
namespace Felthaven.Game.Hud.Look;

/// <summary>
/// Builds a player's panel above the table: light during the player's own turn, dark otherwise. The right panel mirrors the left one.
/// </summary>
static class PlayerPanel
{
    /// <summary>
    /// Shared by both portraits and the shade over them, so that the shade covers the picture
    /// exactly. The league ring (77) and the time gauges (94) are sized to show around it; a larger
    /// face needs larger rings.
    /// </summary>
    const int Face = 68;
    /// <summary>
    /// The distances from here to InnerEdge are measured from the middle and get their sign from
    /// the side. The 94 wide gauge reaches from 449 to 543, which leaves 19 units between it and
    /// the text at 430.
    /// </summary>
    const float PortraitX = 496f;
    const float TextX = 430f;
    const float BallsX = 415f;
    const float GainedX = 190f;
    /// <summary>
    /// The money starts here and runs outwards: the coin's middle is at 160 + 9 = 169, and the
    /// amount begins at 160 + 22 = 182.
    /// </summary>
    const float InnerEdge = 160f;
    /// <summary>
    /// 430 - 160 = 270 units for the name and the money together. A name at its full 200 reaches
    /// inwards to 230, so 48 units remain for the amount that begins at 182.
    /// </summary>
    public const float LineWidth = TextX - InnerEdge;

    const float FirstLine = 30f;
    /// <summary>
    /// The ball row, the cards, the score and the wave text all start at or near the same outer
    /// point of this line, so they would overlap if shown together. The cards and the wave text
    /// therefore start switched off.
    /// </summary>
    const float SecondLine = -3f;

    /// <param name="number">1 for the left player, 2 for the right one.</param>
    public static PlayerUI Build(int number)
    {
        // Multiplying by this mirrors a place: 430 becomes -430 for player 1 and stays 430 for
        // player 2. A number other than 1 gives the right panel.
        float side = number == 1 ? -1f : 1f;
        // Text pinned at its outer edge grows towards the middle of the screen, so names of
        // different lengths begin at the same place beside the portrait.
        Pivot outer = number == 1 ? Pivot.Left : Pivot.Right;
        // The amount of money is pinned the other way round and grows outwards, towards the name.
        Pivot inner = number == 1 ? Pivot.Right : Pivot.Left;
        // The index has to be set before the children are built, because the helpers read it for
        // object names and for the place of the beads: 118 from the middle at the left, 112 at the
        // right.
        PlayerUI view = new() { Name = $"Player{number}", playerIndex = number };
        // Each assignment inside these lists returns the new object, so the same instance becomes
        // a child in the scene and a member of the view. Take care to keep both when moving a
        // part.
        view.Children =
        [
            view.Body = new SceneObject("Body")
            {
                Children =
                [
                    new SceneObject("NickName")
                    {
                        // The light card starts with alpha 0 under the dark cover, so a new panel
                        // looks dark. Both reach from 144 to 520; the chat bubble, from 144 to
                        // 544, also hides the portrait with its gauge.
                        Children =
                        [
                            view.NicknameBg = new Slab(Planes.ChalkCard, 376, 80)
                            {
                                Name = "NicknameBg",
                                At = new(side * 332f, 8f),
                                Alpha = 0f,
                            },
                            view.NicknameCover = new Slab(Planes.Panel, 376, 80) { Name = "NicknameBg(Cover)", At = new(side * 332f, 8f) },
                        ],
                    },
                    view.Lines = new SceneObject("Lines")
                    {
                        Children =
                        [
                            view.Nickname = new Label("", TextStyles.Money)
                            {
                                Name = "NicknameText",
                                Pivot = outer,
                                At = new(side * TextX, FirstLine),
                                Sizing = TextSizing.Shrink,
                                Size = (200, 24),
                            },
                            view.LevelMark = new Sprite("", 22, 22) { Name = "LevelMark" },
                            view.Balls = new BallRow(number) { At = new(side * BallsX, SecondLine) },
                            view.CardManager = new Ball8CardManager(number) { At = new(side * BallsX, SecondLine - 2f), On = false },
                            Score(view, side, outer),
                            Wave(view, side, outer),
                            Money(view, side, inner),
                        ],
                    },
                    Profile(view, side),
                    ChatBubble(view, side, outer),
                ],
            },
        ];
        return view;
    }

    /// <summary>
    /// Places in here are relative to the portrait's middle. With -side a part sits towards the
    /// table, as the level badge does: for player 1 it lies at -496 + 32 = -464. With side, as for
    /// the luck ring, it sits at the outer edge.
    /// </summary>
    static SceneObject Profile(PlayerUI view, float side) => view.ProfileRoot = new SceneObject("Profile")
    {
        Position = new Vector3(side * PortraitX, 8f, 0f),
        Components = [new ScaleTween { From = new Vector3(1.16f, 1.16f, 1f), Duration = 0.5f, Curve = Curve.EaseOut, Enabled = false }],
        Children =
        [
            new Sprite("turn_track", 94, 94),
            view.TimeGauge = new Sprite("turn_time", 94, 94) { Name = "TimeGauge1", Fill = new Fill(FillKind.Clockwise, 1f), On = false },
            view.TimeWarning = new Sprite("turn_time_low", 94, 94)
            {
                Name = "TimeGauge3",
                Fill = new Fill(FillKind.Clockwise, 1f),
                On = false,
            },
            view.ProfileImage = new Portrait("", Face) { Name = $"ProfileImage{view.playerIndex}" },
            view.ProfileUser = new Portrait("", Face) { Name = $"ProfileUser{view.playerIndex}", On = false },
            view.LeagueRing = new Sprite("", 77, 77) { Name = "Ring" },
            view.TurnOffImage = new Slab(Planes.White, Face, Face)
            {
                Name = $"TurnOffImage{view.playerIndex}",
                Colour = Palette.Ink0.WithAlpha(0.16f),
                On = false,
            },
            view.Level = new Badge
            {
                Name = "Level",
                Face = Palette.Ink3,
                Height = 26,
                Ring = 1.5f,
                Sides = 8,
                At = new(-side * 32f, -30f),
            },
            view.CaromBall = new Sprite("", 26, 26) { Name = $"CaromBall{view.playerIndex}", At = new(-side * 35f, 27f), On = false },
            view.Luck = new LuckRing { At = new(side * 33f, -30f) },
            new SceneObject($"Person{view.playerIndex}")
            {
                Components = [new HitArea { Area = Rect.Centred(default, 94f, 94f) }, new UIButtonX { WhenClicked = view.OpenProfile }],
            },
        ],
    };

    /// <summary>The points of a carom player, as a number and as beads.</summary>
    static SceneObject Score(PlayerUI view, float side, Pivot outer) => view.Abacus = new SceneObject($"Abacus{view.playerIndex}")
    {
        Children =
        [
            view.Score = new Label("", TextStyles.Countdown)
            {
                Name = $"ScoreLabel{view.playerIndex}",
                Pivot = outer,
                At = new(side * TextX, SecondLine),
            },
            view.Gained = new Label("", TextStyles.Number)
            {
                Name = $"Gained{view.playerIndex}",
                Pivot = outer,
                On = false,
                With =
                [
                    // The points gained appear above the beads that have just moved: beside the score there is no room.
                    new PositionTween
                    {
                        // The label has no place of its own and gets it from this tween, which
                        // lifts it by 10 units. The fade starts after 0.8 seconds and takes 0.4,
                        // so it ends together with the movement at 1.2; change these times
                        // together.
                        From = new Vector3(side * GainedX, 22f, 0f),
                        To = new Vector3(side * GainedX, 32f, 0f),
                        Duration = 1.2f,
                        Curve = Curve.EaseOut,
                        Enabled = false,
                    },
                    new AlphaTween { From = 1f, To = 0f, Delay = 0.8f, Duration = 0.4f, Enabled = false },
                ],
            },
            view.Chips = new Abacus(view.playerIndex)
            {
                Name = $"Chips{view.playerIndex}",
                At = new(side * (view.playerIndex == 1 ? 118f : 112f), SecondLine),
            },
            view.CushionAlarm = new Label("", TextStyles.Label)
            {
                Name = "3CushionAlarm", Key = Say.ThreeCushionFinish, Pivot = outer, At = new(side * (TextX - 56f), SecondLine), On = false,
            },
        ],
    };

    static SceneObject Wave(PlayerUI view, float side, Pivot outer) => view.Wave = new SceneObject("Wave")
    {
        On = false,
        Children =
        [
            view.WaveText = new Label("", TextStyles.Item) { Name = "WaveText", Pivot = outer, At = new(side * TextX, SecondLine) },
        ],
    };

    /// <summary>Shown only where players bet: the player's money, and how much was won or lost at this table.</summary>
    static SceneObject Money(PlayerUI view, float side, Pivot inner) => view.MoneySet = new SceneObject($"MoneySet{view.playerIndex}")
    {
        On = false,
        Position = new Vector3(side * InnerEdge, FirstLine, 0f),
        Children =
        [
            new Sprite("gold_single", 18, 18) { At = new(side * 9f, 0f) },
            view.UserMoney = new Label("", TextStyles.Value) { Name = "UserMoney", Pivot = inner, At = new(side * 22f, 0f) },
            view.WinMoney = new Label("", TextStyles.Caption) { Name = "WinMoney", Pivot = inner },
            view.WinMark = new Sprite("ingame_arrow_levelup", 14, 14) { Name = "WinMark" },
        ],
    };

    /// <summary>A chat message covers the player's panel for a moment, so that it doesn't cover the table.</summary>
    static SceneObject ChatBubble(PlayerUI view, float side, Pivot outer) => view.ChatMsg = new Slab(Planes.ChalkCard, 400, 80)
    {
        Name = "ChatMsg",
        At = new(side * 344f, 8f),
        Depth = 10,
        On = false,
        With =
        [
            new ScaleTween { From = new Vector3(0.9f, 0.9f, 1f), Duration = 0.22f, Curve = Curve.EaseOut, Enabled = false },
            new AlphaTween { From = 1f, To = 0f, Delay = 2.6f, Duration = 0.14f, WhenFinished = view.OnChatMsgFinish, Enabled = false },
        ],
        Children =
        [
            view.ChatIcon = new Picture { Name = "MsgIcon", Size = (56, 56), At = new(side * 156f, 2f) },
            view.ChatText = new Label("", TextStyles.Item.OnChalk())
            {
                Name = "MsgText", Pivot = outer, At = new(side * 116f, 2f), Sizing = TextSizing.Shrink, Size = (290, 56),
            },
        ],
    };
}
