namespace Felthaven.Game.Friends.Notices;

/// <summary>
/// A notice that drops in from above, with buttons to answer a friend. In menus it covers title and money, so after some seconds it folds
/// up at the edge of the screen, or closes if no answer is needed. If no menu is open, an invitation stays unfolded as long as the friend
/// waits.
/// </summary>
sealed class FriendNotice : Component
{
    const int Height = 116, QuestionWidth = 760, MessageWidth = 480;

    const float SlideTime = 0.25f, Away = 300f, FriendshipAway = -59f, ReadingTime = 1.5f;
    const int Inside = 28, AboveWords = 16, PictureSide = 68, ButtonWidth = 104;
    const float BetweenLines = 2f;

    /// <summary>
    /// Seconds until a notice folds up or closes: longer if a friend already waits for the match to begin. News of a new friend closes
    /// sooner.
    /// </summary>
    const float TimeOpen = 10f, TimeOfWaiting = 25f;

    const float BelowBar = 92f, Glide = 10f;

    static readonly Vector2 place = new(0f, 288f);

    readonly Vector2 rest;

    readonly Slab card;
    readonly FoldedNotice? folded;
    readonly PositionTween slide = new() { Enabled = false };
    readonly Vector3 from;
    readonly MenuButton[] buttons;
    readonly int width;

    /// <param name="answer">Called when the player presses a button, with true for a yes.</param>
    public FriendNotice(FriendNews news, Action<FriendNotice, bool> answer)
    {
        News = news;
        Name = $"{news.Kind} {news.Player}";
        from = new(0f, news.Kind == FriendNewsKind.Friendship ? FriendshipAway : Away, 0f);
        width = news.Kind == FriendNewsKind.Friendship ? MessageWidth : QuestionWidth;
        buttons = news.Kind switch
        {
            FriendNewsKind.Friendship => [],
            FriendNewsKind.Refusal => [Button("AcceptButton", Say.OkToMessage, ButtonKind.OnChalk, 0, yes: true)],
            _ =>
            [
                Button("AcceptButton", Say.Yes, ButtonKind.Primary, 0, yes: true),
                Button("DeclineButton", Say.NoThanks, ButtonKind.OnChalk, 1, yes: false),
            ],
        };
        With = [new Panel(), slide];
        BS_GAMETABLE? room = TableUtil.Find<BS_GAMETABLE>(news.Room);
        float left = -width / 2f + Inside, text = left + PictureSide + 20;
        List<Label> lines = Lines(room, width / 2f - text - Inside - buttons.Length * (ButtonWidth + 12) - 8);
        float words = lines.Sum(static line => line.Height) + BetweenLines * (lines.Count - 1), top = 3f + words / 2f;
        foreach (Label line in lines)
        {
            line.At = new(text, top - line.Height / 2f);
            top -= line.Height + BetweenLines;
        }

        int height = Math.Max(Height, (int)words + 2 * AboveWords);
        rest = place - new Vector2(0f, (height - Height) / 2f);
        card = new(Planes.Notice, width, height)
        {
            At = Place,
            With = [new HitArea()],
            Children = [Picture(PictureSide, new(left + PictureSide / 2f, 3f)), .. lines, .. buttons],
        };
        Children = [card];
        if (buttons.Length > 1) Children = [folded = new(Picture(FoldedNotice.PictureSide, default)) { On = IsFolded, Clicked = Unfold }];
        card.On = !IsFolded;

        SceneObject Picture(int side, Vector2 at) => news.IsInvitation ? Sign(room, side, at) : Face(side, at);

        MenuButton Button(string name, string text, ButtonKind kind, int fromRight, bool yes) => new(text, kind)
        {
            Name = name,
            Width = ButtonWidth,
            At = new((width / 2f) - Inside - (ButtonWidth / 2f) - (fromRight * (ButtonWidth + 12)), 3f),
            Clicked = () => answer(this, yes),
        };
    }

    public FriendNews News { get; }

    /// <summary>Whether the notice is moving out, and can't be answered any more.</summary>
    public bool IsClosing { get; private set; }

    public bool IsFolded => News.IsFolded;

    /// <summary>Whether no menu is open, so that there are only pictures of the games below the top bar.</summary>
    public static bool IsAtHome =>
        BackButtonManager.Instant is { IsAnythingOpen: false, ActiveRoomSelectionMenu: false, ActiveClubBattleMenu: false };

    Vector2 Place => IsAtHome ? rest - new Vector2(0f, BelowBar) : rest;

    public void Close()
    {
        if (IsClosing) return;
        IsClosing = true;
        foreach (MenuButton button in buttons) button.Button.Enabled = false;
        TweenUtils.Set(slide, slide.Value, from, SlideTime, Curve.EaseOut);
        slide.Finished.AddOnce(Object.Destroy);
    }

    protected override void OnStart()
    {
        DepthManager.Instant.MoveToFront(Object, ListCategory.Notification);
        TweenUtils.Set(slide, from, Vector3.Zero, SlideTime, Curve.BounceIn);
        // The player may be about to press what the notice covers, and a yes to an invitation costs a fee.
        Pointer.IgnorePresses(Object);
        if (folded != null) CallLater(Fold, News.Kind == FriendNewsKind.Confirmation ? TimeOfWaiting : TimeOpen);
        else CallLater(Close, News.Kind == FriendNewsKind.Friendship ? SlideTime + ReadingTime : TimeOpen);
    }

    /// <summary>Glides to its new place when the player opens or closes a menu.</summary>
    protected override void OnMotion() => card.At = Vector2.Lerp(card.At, Place, MathF.Min(1f, Glide * Clock.Delta));

    void Fold()
    {
        const float LookTime = 0.5f;
        if (IsClosing || IsFolded) return;
        if (News.IsInvitation && IsAtHome) CallLater(Fold, LookTime);
        else Turn(fold: true);
    }

    void Unfold()
    {
        if (IsClosing || !IsFolded) return;
        Turn(fold: false);
        CallLater(Fold, TimeOpen);
    }

    /// <summary>Moves the notice out at the top, from where it comes back folded or unfolded.</summary>
    void Turn(bool fold)
    {
        News.IsFolded = fold;
        TweenUtils.Set(slide, slide.Value, from, SlideTime, Curve.EaseOut);
        slide.Finished.AddOnce(Return);
    }

    void Return()
    {
        if (IsClosing) return;
        card.On = !IsFolded;
        folded!.On = IsFolded;
        TweenUtils.Set(slide, from, Vector3.Zero, SlideTime, Curve.EaseOut);
    }

    List<Label> Lines(BS_GAMETABLE? room, float longest)
    {
        List<Label> lines = [new(Sentence, TextStyles.Rank.OnChalk()) { Pivot = Pivot.Left, LineWidth = longest }];
        if (News.IsInvitation && room != null)
            lines.AddRange(Terms(room).Select(term => new Label(term, TextStyles.Label.OnChalk().Quiet())
            {
                Pivot = Pivot.Left,
                Sizing = TextSizing.Shrink,
                Size = ((int)longest, 22),
            }));
        return lines;
    }

    /// <summary>The room's game, prize and fee, which the player should know before agreeing.</summary>
    static IEnumerable<string> Terms(BS_GAMETABLE room)
    {
        // Some rooms have the same name as their game, which is then shown once.
        yield return string.Join(" · ", new[] { RoomInformation.Game(room), Texts.Get(room.game_RoomName) }.Distinct());
        yield return $"{Sum(Say.Prize, room.game_RoomPrizeGold)} · {Sum(Say.EntryFee, room.game_RoomEntranceMoney)}";
        if (room.game_RoomScoreGold > 0) yield return Texts.Get(Say.YouCanLoseMore);
    }

    static string Sum(string name, long gold) => $"{Texts.Get(name)} {AmountText.ConvertNumberText(gold)}";

    string Sentence => News.Kind switch
    {
        FriendNewsKind.Invitation => $"{News.Nickname} {Texts.Get(Say.InvitesYouToAMatch)}",
        FriendNewsKind.Confirmation => Say.IsReadyStartTheMatch(News.Nickname),
        FriendNewsKind.Request => Say.WouldLikeToBeYourFriend(News.Nickname),
        FriendNewsKind.Friendship => Say.IsNowYourFriend(FriendMenuModel.NameOf(News.Player)),
        _ => News.Text,
    };

    /// <summary>The room's sign on a piece of cloth; only the cloth if the room is unknown.</summary>
    static Slab Sign(BS_GAMETABLE? room, int side, Vector2 at) => new(Planes.Cloth(RoomLooks.ClothOf(room), Corner.Large), side, side)
    {
        At = at,
        Children = [new Sprite(room?.game_RoomIcon ?? "", side - 8, side - 8)],
    };

    Portrait Face(int side, Vector2 at)
    {
        Portrait face = new(DrawnFaces.Of(News.Player), side - 8) { Sights = false, At = at };
        if (FriendMenuModel.Find(News.Player) is not { } friend) return face;
        face.League = LeagueArt.LeagueOf(friend.grade);
        NetData.Instant.DownloadPicture(friend.profileImageUrl, face);
        return face;
    }
}
