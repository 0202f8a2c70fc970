/*
 * Shows one friend at a time, filled anew with each call of Show. The friend's number is kept only
 * as the ID of the two buttons, which lie on the same spot; ShowPresence, Challenge and the delete
 * button read it from there. Setting IsEdited merely names the goal, and OnMotion then fades from
 * one button to the other through Flip. A challenge leads by way of FriendMenuModel to the choice
 * of a room, a deletion to the owner's Deleted.
 */
namespace Felthaven.Game.Friends;

/// <summary>
/// A friend with their winnings, and a button to challenge them. While the list is being edited, the button deletes the friend instead.
/// </summary>
sealed class FriendCard : Slab
{
    public const int CardWidth = 292, CardHeight = 244;

    const int HeadHeight = 92, BallSide = 108, FaceSide = 70, ButtonWidth = 260;
    const float Round = 26f, FlipTime = 0.14f;

    static readonly Sheet sheet = new(CardWidth, CardHeight);
    static readonly PlaneStyle plane = Planes.Panel with { Radius = Round, Side = 0x0F121A, Depth = 6f };

    readonly Head head = new();
    readonly PlayerFace face = new(FaceSide) { At = sheet.Place(72, 82), LevelAt = new(35f, -36f) };
    readonly Label name = Line(TextStyles.Item, 38), title = Line(TextStyles.Label, 66);
    readonly Sprite medal = new("", 34, 34) { At = sheet.Place(35, 119) };
    readonly Label money = new("", TextStyles.Money with { EvenDigits = true }) { Pivot = Pivot.Left, At = sheet.Place(168, 116) };
    readonly Slab dot = new(Planes.White, 12, 12) { At = sheet.Place(151, 143) };
    readonly Label presence = new("", TextStyles.Label) { Pivot = Pivot.Left, At = sheet.Place(168, 143) };
    readonly MenuButton challenge = new(Say.Challenge) { Name = "Challenge", Width = ButtonWidth, At = sheet.Place(146, 196) };
    readonly MenuButton delete = new(Say.DeleteFriend, ButtonKind.Danger)
    {
        Name = "Delete",
        Width = ButtonWidth,
        At = sheet.Place(146, 196),
        On = false,
        Alpha = 0f,
    };

    public FriendCard() : base(plane, CardWidth, CardHeight)
    {
        challenge.Clicked = Challenge;
        // Deleted is set by the initializer, after this constructor has run, so it is read only
        // when the button is pressed.
        delete.Clicked = () => Deleted!(delete.Button.ID);
        Children =
        [
            head, new Slab(Planes.PrizeShadow, 104, 96) { At = sheet.Place(77, 82) },
            new Sprite("UI_BALL_00", BallSide, BallSide) { At = sheet.Place(72, 82) }, face, medal, name, title,
            new Sprite("gold_single", 22, 22) { At = sheet.Place(151, 116) }, money, dot, presence, challenge, delete,
        ];
    }

    public bool IsEdited { get; set; }

    public required Action<long> Deleted { get; init; }

    public void Show(Friend friend)
    {
        Name = $"Friend {friend.userSerial}";
        face.Show(friend.userSerial, friend.profileImageUrl, friend.grade, friend.lvl);
        head.Cloth = Palette.LeagueCloths[(int)LeagueArt.LeagueOf(friend.grade)];
        name.Text = friend.nickName;
        title.Text = Texts.Get(TableUtil.Find<BS_LVLTABLE>(friend.lvl)?.lvl_Title);
        medal.Picture = SpriteNames.GradeSprite(friend.grade);
        money.Text = AmountText.ConvertNumberText(friend.score);
        challenge.Button.ID = delete.Button.ID = friend.userSerial;
        ShowPresence();
        // Jumps to the end of the fade, so a card that gets another friend doesn't flip before the
        // player's eyes.
        Flip(IsEdited ? 1f : 0f);
    }

    /// <summary>
    /// Shows whether the friend could play now. Once the friend has been challenged, the button takes the challenge back.
    /// </summary>
    public void ShowPresence()
    {
        FriendMenuModel friends = FriendMenuModel.Instant;
        long friend = challenge.Button.ID;
        // A friend of whom the server has said nothing yet isn't in the dictionary: dot and text
        // are then hidden, whatever the switch below picks.
        dot.On = presence.On = friends.Presence.TryGetValue(friend, out FriendPresence known);
        (dot.Colour, presence.Text) = known.State switch
        {
            FriendState.Here => (Palette.GoodLight, Texts.Get(Say.HereNow)),
            FriendState.Playing => (Palette.One, Texts.Get(Say.Playing)),
            _ => (Palette.Ink4, Texts.Get(Say.NotHere)),
        };
        challenge.Label.Text = Texts.Get(friends.IsChallenged(friend) ? Say.TakeBackChallenge : Say.Challenge);
    }

    protected override void OnMotion()
    {
        float to = IsEdited ? 1f : 0f;
        // Min and Max end the fade at exactly 1 or 0, so this comparison stops it. At 60 frames a
        // second each frame adds 0.0167 / 0.14 = 0.12, which makes nine frames.
        if (delete.Alpha != to)
            Flip(IsEdited
                ? MathF.Min(1f, delete.Alpha + Clock.RealDelta / FlipTime)
                : MathF.Max(0f, delete.Alpha - Clock.RealDelta / FlipTime));
    }

    /// <summary>
    /// A way of 0.25 shows the challenge button at 0.75 and the delete button at 0.25. Both are on
    /// in between, but only the one that fits IsEdited can be pressed, so a button that is fading
    /// out doesn't act on a late press.
    /// </summary>
    void Flip(float way)
    {
        (challenge.Alpha, delete.Alpha) = (1f - way, way);
        (challenge.On, delete.On) = (way < 1f, way > 0f);
        (challenge.Button.Enabled, delete.Button.Enabled) = (!IsEdited, IsEdited);
    }

    void Challenge()
    {
        FriendMenuModel friends = FriendMenuModel.Instant;
        if (friends.IsChallenged(challenge.Button.ID))
        {
            friends.TakeBack(challenge.Button.ID);
            ShowPresence();
            return;
        }

        friends.ChanllengeFriendUserSerial = challenge.Button.ID;
        ReferenceManager.ShowFriendAreaSelectPopup();
    }

    /// <summary>
    /// Starts at 140 of the card's 292 and is at most 140 wide, so a long name shrinks rather than
    /// run past 280.
    /// </summary>
    static Label Line(TextStyle style, float down) =>
        new("", style) { Pivot = Pivot.Left, At = sheet.Place(140, down), Sizing = TextSizing.Shrink, Size = (140, 28) };

    /// <summary>Cloth in the colour of the friend's league.</summary>
    sealed class Head : Widget
    {
        static readonly Colour seam = new Colour(0x05, 0x07, 0x0C).WithAlpha(0.35f);

        public Head() => Size = (CardWidth, CardHeight);

        public Colour Cloth { get; set; }

        protected override void Paint(Canvas canvas)
        {
            // The cloth is drawn as large as the card but clipped to its upper 92, which leaves
            // its lower edge straight and only the upper corners round.
            Rect area = Area, top = Rect.Between(area.Left, area.Top - HeadHeight, area.Right, area.Top);
            canvas.PushClip(top);
            canvas.Plane(Planes.Cloth(Cloth, Round), area, Colour);
            canvas.Box(top with { Height = 3f }, seam);
            canvas.PopClip();
        }
    }
}
