namespace Felthaven.Game.Friends.Notices;

/// <summary>
/// Chalk that drops from above: what a friend wants, and the buttons to answer. At home it lies on the games, in menus over title and money; so it
/// doesn't stay there: whoever has no time to answer finds it folded at the edge. At home an invitation stays open as long as the friend waits.
/// </summary>
sealed class FriendNotice : Component
{
    const int Height = 116, QuestionWidth = 760, MessageWidth = 480;

    const float SlideTime = 0.25f, Away = 300f, FriendshipAway = -59f, ReadingTime = 1.5f;
    const int Inside = 28, AboveWords = 16, PictureSide = 68, ButtonWidth = 104;
    const float BetweenLines = 2f;

    /// <summary>Who waits at a table is told of for longer.</summary>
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

    /// <param name="news">What it tells.</param>
    /// <param name="answer">Whether the player has agreed; called once.</param>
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
            _ => [Button("AcceptButton", Say.Yes, ButtonKind.Primary, 0, yes: true), Button("DeclineButton", Say.NoThanks, ButtonKind.OnChalk, 1, yes: false)],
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

    /// <summary>On its way out; it can't be answered any more.</summary>
    public bool IsClosing { get; private set; }

    public bool IsFolded => News.IsFolded;

    /// <summary>Nothing is open: below the bar lie only the pictures of the games.</summary>
    public static bool IsAtHome => BackButtonManager.Instant is { IsAnythingOpen: false, ActiveRoomSelectionMenu: false, ActiveClubBattleMenu: false };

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
        if (folded != null) CallLater(Fold, News.Kind == FriendNewsKind.Confirmation ? TimeOfWaiting : TimeOpen);
        else CallLater(Close, News.Kind == FriendNewsKind.Friendship ? SlideTime + ReadingTime : TimeOpen);
    }

    /// <summary>The player may open a menu meanwhile.</summary>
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

    /// <summary>One side leaves upwards, and the other comes from there.</summary>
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
        List<Label> lines = [new(Sentence, Letters.Rank.OnChalk()) { Pivot = Pivot.Left, LineWidth = longest }];
        lines[0].Writing.Markup = false;
        if (News.IsInvitation && room != null) lines.AddRange(Terms(room).Select(term => new Label(term, Letters.Label.OnChalk().Quiet()) { Pivot = Pivot.Left, Sizing = TextSizing.Shrink, Size = ((int)longest, 22) }));
        return lines;
    }

    /// <summary>Whoever agrees plays by them, and pays.</summary>
    static IEnumerable<string> Terms(BS_GAMETABLE room)
    {
        // Rooms for stakes are called like their game.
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

    /// <summary>Rooms' signs are drawn for cloth. None where nobody knows the room.</summary>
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
