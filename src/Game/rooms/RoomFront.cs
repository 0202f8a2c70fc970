using System.Globalization;

namespace Felthaven.Game.Rooms;

/// <summary>The front of a room's card, with name, prize and entry fee. It is a large button, with smaller ones on it.</summary>
sealed class RoomFront : Pressable
{
    const float RailAt = 382f;
    const int SignSide = 208;

    /// <summary>For races and cups: at full size, their shields would cover the line that describes the rules.</summary>
    const int ShieldSide = 172;

    /// <summary>A badge that would reach farther to the right moves down a row, or it would cover the sign.</summary>
    const float SignBegins = 290f;

    /// <summary>
    /// Widths for the prize, left of the button for the rules. The second one leaves space for a coin that can be won, too.
    /// </summary>
    const int PrizeRoom = 270, PrizeRoomWithCoin = 250;

    const int ClubRoom = 190;

    static readonly Sheet sheet = new(RoomCard.Width, RoomCard.Height);
    static readonly Dictionary<Colour, PlaneStyle> cloths = [];
    static readonly PlaneStyle rail = Planes.ChalkCard with { Radius = Corner.Card, Shadow = default };
    static readonly PlaneStyle shadow = new() { Radius = Corner.Card, Shadow = Planes.ChalkCard.Shadow };
    static readonly PlaneStyle veil = new() { Radius = Corner.Card, Face = Palette.Ink0.WithAlpha(0.72f) };
    static readonly PlaneStyle pill = new() { Radius = PlaneStyle.Round, Face = Palette.Ink0.WithAlpha(0.66f) };
    static readonly ButtonLook chosen = ButtonLook.Of(ButtonKind.Primary, ButtonSize.Large);
    static readonly ButtonLook other = ButtonLook.Of(ButtonKind.Secondary, ButtonSize.Large);

    readonly PlaneStyle cloth;
    readonly Label fee;
    readonly Sprite coin;
    readonly Label players;
    readonly Label rule;
    readonly Label prize;
    readonly Sprite alsoWon;
    readonly Label plus;
    readonly Label lockedUntil;
    readonly Sprite padlock;
    readonly Sprite sign;
    readonly Label heldBy;
    readonly Label club;
    readonly Sprite emblem;
    readonly Sprite flag;
    readonly IconButton rules;
    readonly RailButton holder = new()
    {
        Name = "Holder",
        Size = (RoomCard.Width, RoomCard.Height - (int)RailAt),
        At = sheet.Place(RoomCard.Width / 2f, (RoomCard.Height + RailAt) / 2f),
    };

    /// <param name="room">The room, or the race or cup that takes its place.</param>
    /// <param name="isEvent">Whether it is such a race or cup.</param>
    public RoomFront(BS_GAMETABLE room, bool isEvent = false)
    {
        Room = room;
        Size = (RoomCard.Width, RoomCard.Height);
        cloth = ClothOf(RoomLooks.ClothOf(room));
        bool forStakes = RoomUtils.IsCurrentMatchComboModeExtra(room.index);
        bool hasCoin = room.game_WinDropSlotIcon.Length > 0 && !forStakes && !RoomUtils.IsAllIn(room);
        string prize = RoomUtils.IsAllIn(room)
            ? Texts.Get(Say.WinnerTakesItAll)
            : $"{Texts.Get(Say.Prize)}: {AmountText.ConvertNumberText(room.game_RoomPrizeGold)}";
        string feeName = Texts.Get(RoomUtils.IsAllIn(room) ? Say.AllInAtLeast : Say.EntryFee);
        Children =
        [
            holder,
            players = Line("", TextStyles.Item, 70, 42),
            rule = Line(isEvent && !room.IsCup ? Texts.Get(Say.Race) : RuleBadge(room), TextStyles.Item, 40, 42),
            sign = new Sprite(room.game_RoomIcon, isEvent ? ShieldSide : SignSide, isEvent ? ShieldSide : SignSide)
            {
                At = sheet.Place(366, isEvent ? 106 : 118),
            },
            padlock = new Sprite("Lock", 84, 84) { At = sheet.Place(366, 92) },
            NameOf(room),
            Line(Description(room), TextStyles.Item with { Weight = Weight.Medium }, 28, 220, 424),
            forStakes ? StakesRow() : new Sprite("gold_single", 34, 34) { At = sheet.Place(45, 268) },
            this.prize = Line(forStakes ? "" : prize, TextStyles.Title, 72, 268, hasCoin ? PrizeRoomWithCoin : PrizeRoom),
            alsoWon = new Sprite(room.game_WinDropSlotIcon, 32, 32) { On = hasCoin },
            plus = new Label("+", TextStyles.Title with { Size = 26 }) { On = hasCoin },
            rules = new IconButton("icon_help") { Name = "Rules", At = sheet.Place(434, 268) },
            .. Ranking(room),
            coin = new Sprite("gold_single", 28, 28),
            fee = new Label($"{feeName}: {AmountText.ConvertNumberText(room.game_RoomEntranceMoney, isConvert: false)}", 24, Weight.Bold),
            lockedUntil = new Label("", TextStyles.Question) { At = sheet.Place(366, 156) },
            emblem = new Sprite { Size = (40, 40), At = sheet.Place(46, 410) },
            heldBy = Line(Texts.Get(Say.HeldBy), TextStyles.Name.OnChalk().Quiet(), 76, 410),
            club = Line("", TextStyles.Item.OnChalk(), 76, 410, ClubRoom),
            flag = new Sprite { Size = (30, 20) },
            new Sprite(RoomLooks.TrophyOf(room), 58, 58) { At = sheet.Place(426, 402) },
        ];
        ShowHolder(new RoomGuildData());
        if (!room.IsCup) return;
        // Clubs can't hold a room in which a cup is played.
        holder.On = false;
        (heldBy.Text, club.Text, emblem.Picture, flag.Picture) = ("", Texts.Get(Say.WinnerTakesItAll), RoomLooks.BallOf(room), "");
    }

    public BS_GAMETABLE Room { get; }

    /// <summary>Whether the card is in the middle of the list. Only there its fee looks like the main button.</summary>
    public bool InTheMiddle { get; set; }

    public Action? Rules
    {
        set => rules.Clicked = value;
    }

    /// <summary>Called when the rail at the bottom is pressed, which names the club that holds the room.</summary>
    public Action? Holder
    {
        set => holder.Clicked = value;
    }

    bool IsClosed => Room.game_ServiceType || !RoomUtils.UserLvCheckToEnter(Room);

    public void ShowPlayers(int count)
    {
        if (PAM.Instant.isOnlinePlayerCountShowEnable) players.Text = count.ToString(CultureInfo.InvariantCulture);
    }

    public void ShowHolder(RoomGuildData holder)
    {
        if (!this.holder.On) return;
        emblem.Picture = SpriteNames.ClubEmblemSprite(holder.guildEmblem);
        club.Text = holder.guildName;
        flag.Picture = SpriteNames.FlagSprite(holder.guildLocation);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        padlock.On = IsClosed;
        sign.Alpha = IsClosed ? 0.2f : 1f;
        lockedUntil.Text = IsClosed && !Room.game_ServiceType ? LevelText.Of(Room.game_RoomEntranceLv) : "";
    }

    protected override void OnLayout()
    {
        float besidePlayers = 70 + players.Width + 37;
        rule.At = players.Text.Length == 0 ? sheet.Place(40, 42)
            : besidePlayers + rule.Width + 16 > SignBegins ? sheet.Place(40, 88)
            : sheet.Place(besidePlayers, 42);
        plus.At = sheet.Place(72 + prize.Width + 24, 268);
        alsoWon.At = sheet.Place(72 + prize.Width + 54, 268);
        heldBy.On = club.Text.Length > 0;
        float name = 76 + heldBy.Width + 8;
        club.At = sheet.Place(name, 410);
        flag.At = sheet.Place(name + club.Width + 27, 410);
        float rise = Look.FaceRise(Sunk, !IsClosed);
        float whole = 38f + fee.Width;
        coin.At = new Vector2(-whole / 2f + 14f, FeePlace.Centre.Y + rise);
        fee.At = new Vector2(whole / 2f - fee.Width / 2f, FeePlace.Centre.Y + rise);
        fee.Colour = (IsClosed ? Palette.DisabledText : InTheMiddle ? Palette.OneText : Palette.Chalk).Faded(fee.Alpha);
    }

    protected override void Paint(Canvas canvas)
    {
        Rect area = Area, felt = Rect.Between(area.Left, area.Top - RailAt, area.Right, area.Top);
        canvas.Plane(shadow, area, Colour);
        // Without this clip, the rail would show at the cloth's round corners.
        canvas.PushClip(Rect.Between(area.Left, area.Bottom, area.Right, felt.Bottom));
        canvas.Plane(rail, area, Colour);
        canvas.PopClip();
        canvas.PushClip(felt);
        canvas.Plane(cloth, area, Colour);
        if (IsClosed) canvas.Plane(veil, area, Colour);
        canvas.PopClip();
        if (players.Text.Length > 0) PaintPill(canvas, players, 46, 62);
        if (rule.Text.Length > 0) PaintPill(canvas, rule, 16, 32);
        Look.Paint(canvas, FeePlace, Sunk, !IsClosed, Colour);
        if (players.Text.Length > 0) canvas.Sprite("place_friends", Rect.Centred(sheet.Place(50, 42), 30f, 30f), Colour);
    }

    ButtonLook Look => InTheMiddle ? chosen : other;

    Rect FeePlace => Rect.Between(Area.Left + 24f, Area.Top - 368f, Area.Right - 24f, Area.Top - 300f);

    void PaintPill(Canvas canvas, Label text, float before, float around) =>
        canvas.Plane(pill, new Rect(text.At.X - before, text.At.Y - 20f, text.Width + around, 40f), Colour);

    /// <summary>A name that is too long for the space beside the sign gets more lines, and grows upwards.</summary>
    static Label NameOf(BS_GAMETABLE room)
    {
        const int BesideSign = 250;
        Label name = Line(Texts.Get(room.game_RoomName), TextStyles.Title with { Size = 36, LineHeight = 1.05f }, 28, 186);
        if (name.Width <= BesideSign) return name;
        float line = name.Height;
        name.LineWidth = BesideSign;
        name.At += new Vector2(0f, (name.Height - line) / 2f);
        return name;
    }

    static Label Line(string text, TextStyle style, float right, float down, int width = 0)
    {
        Label line = new(text, style) { Pivot = Pivot.Left, At = sheet.Place(right, down) };
        if (width <= 0 || line.Width <= width) return line;
        line.Sizing = TextSizing.Shrink;
        line.Size = (width, (int)(style.Size * 1.3f));
        return line;
    }

    static SceneObject StakesRow() => new("Stakes")
    {
        Children =
        [
            new Sprite("UI_BALL_00", 32, 32) { At = sheet.Place(44, 268) },
            new Sprite("gold_single", 34, 34) { At = sheet.Place(94, 268) },
            new Sprite("gold_single", 34, 34) { At = sheet.Place(142, 268) },
            new Sprite("gold_single", 34, 34) { At = sheet.Place(190, 268) },
        ],
    };

    /// <summary>
    /// A button for the champions' ranking, in their rooms only. It stands higher up, since there is no space beside the prize.
    /// </summary>
    static Widget[] Ranking(BS_GAMETABLE room) => !RoomUtils.Is3CushionChampion(room) ? [] :
    [
        new IconButton("place_ranking")
        {
            Name = "Ranking",
            At = sheet.Place(434, 208),
            Clicked = ReferenceManager.ShowChampionRankPopup,
            With = [new MenuLink(ReferenceManager.ShowChampionRankPopup)],
        },
    ];

    static string RuleBadge(BS_GAMETABLE room) =>
        RoomUtils.Is3CushionEnd(room.game_RoomRule1) ? Texts.Get(Say.ThreeCushionFinish)
        : room.game_RoomRule2 == BS_DATA.EGAME_ROOM_RULE2.EGAME_ROOM_RULE_NOLINE ? Texts.Get(Say.NoAimLine) : "";

    static string Description(BS_GAMETABLE room)
    {
        string line = Texts.Get(room.game_RoomRule2_Desc);
        return Texts.Get(room.game_RoomRule1_Desc) + (line.Length > 0 ? $" · {line}" : "");
    }

    static PlaneStyle ClothOf(Colour colour)
    {
        if (cloths.TryGetValue(colour, out PlaneStyle? known)) return known;
        PlaneStyle plain = Planes.Cloth(colour, Corner.Card);
        return cloths[colour] = plain with
        {
            // The sign covers the right side of the cloth, so the lamp's light falls farther to the left.
            Pool = plain.Pool!.Value with { X = 0.25f, Y = 0.1f },
            Foot = new FootShade(330f, colour.MixedWith(Palette.Ink0, 0.72f).WithAlpha(0.92f)),
        };
    }

    /// <summary>Lies over the rail, and darkens it while it is pressed.</summary>
    sealed class RailButton : Pressable
    {
        static readonly PlaneStyle shade = new() { Radius = Corner.Card, Face = Palette.Ink0.WithAlpha(0.14f) };

        protected override void Paint(Canvas canvas)
        {
            if (Sunk <= 0f) return;
            canvas.PushClip(Area);
            canvas.Plane(shade, Area with { Height = 2f * Area.Height }, Colour.Faded(Sunk));
            canvas.PopClip();
        }
    }
}
