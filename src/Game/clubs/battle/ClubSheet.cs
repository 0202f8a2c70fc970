/*
 * Presents one club's record as a card beside three rows of trophies. Show hands the whole record
 * to the card and one trophy list to each row, matched by position. The card fills its labels from
 * parallel lists of captions and values, and picks a cloth that Paint later draws across its head.
 * Nothing is requested here, but the best room is worked out by the shared model from the record.
 */
using System.Globalization;

namespace Felthaven.Game.Clubs.Battle;

/// <summary>A club in the battle: its card, and a row for each of the three games with the trophies of all rooms.</summary>
sealed class ClubSheet : Component
{
    /// <summary>
    /// Lines has to agree with the number of captions and with the number of texts in Card.Show.
    /// With fewer texts the loop there would run past the end of the array; further ones would not
    /// be shown.
    /// </summary>
    const int CardWidth = 348, CardHeight = 500, RowStep = 31, Lines = 6;
    const float HeadHeight = 116f;

    static readonly Sheet sheet = new(Screen.UnitsWide, Screen.UnitsHigh);

    readonly Card card = new() { At = sheet.Place(262, 406) };
    /// <summary>
    /// Show addresses these by index, so the order eight-ball, nine-ball, carom has to stay in step
    /// with it.
    /// </summary>
    readonly TrophyRow[] trophies =
    [
        new(Say.EightBall, Palette.EightBall) { At = sheet.Place(822, 236) },
        new(Say.NineBall, Palette.NineBall) { At = sheet.Place(822, 406) },
        new(Say.Carom, Palette.ThreeCushion) { At = sheet.Place(822, 575) },
    ];

    public ClubSheet() => Children = [card, .. trophies];

    public void Show(RoomBattleClubData club)
    {
        card.Show(club);
        trophies[0].Show(club.Trophies.trophy_8ball);
        trophies[1].Show(club.Trophies.trophy_9ball);
        trophies[2].Show(club.Trophies.trophy_3cushion);
    }

    /// <summary>
    /// The club's name, country, level and figures. If it is shown for a room, the card has the colour of that room's game.
    /// </summary>
    sealed class Card : Widget
    {
        static readonly Sheet card = new(CardWidth, CardHeight);
        static readonly PlaneStyle plane = new() { Radius = 24f, Face = Palette.Ink1 };
        /// <summary>
        /// Each caption belongs to the text at the same index in Show. The best room has to stay
        /// last, because Show switches that caption through [^1].
        /// </summary>
        static readonly string[] captions = [Say.RankInRace, Say.PointsInRoom, Say.Members, Say.Joining, Say.TrophiesOfClub, Say.BestRoom];

        readonly Sprite emblem = new("", 92, 92) { At = card.Place(60, 58) };
        readonly Label name = new("", TextStyles.Item with { Size = 24 })
        {
            Name = "Club",
            Pivot = Pivot.Left,
            At = card.Place(114, 36),
            Sizing = TextSizing.Shrink,
            Size = (214, 32),
        };
        readonly Sprite flag = new("", 30, 20) { At = card.Place(129, 70) };
        readonly Label country = new("", TextStyles.Label)
        {
            Pivot = Pivot.Left,
            At = card.Place(152, 70),
            Sizing = TextSizing.Shrink,
            Size = (136, 24),
        };
        readonly Label level = new("", new TextStyle(17, Weight.Bold, Palette.Ink0));
        readonly Label[] captionLabels =
        [
            .. captions.Select(static (caption, line) => new Label("", TextStyles.Detail)
            {
                Key = caption,
                Pivot = Pivot.Left,
                At = card.Place(20, LineAt(line)),
                Sizing = TextSizing.Shrink,
                Size = (116, 24),
            }),
        ];
        readonly Label[] values =
        [
            .. Enumerable.Range(0, Lines).Select(static line => new Label("", TextStyles.Number with { Size = 17, EvenDigits = false })
            {
                Pivot = Pivot.Right,
                At = card.Place(328, LineAt(line)),
                Sizing = TextSizing.Shrink,
                Size = (196, 24),
            }),
        ];
        readonly Label description = new("", TextStyles.Detail with { Colour = Palette.Chalk, LineHeight = 1.5f })
        {
            Pivot = Pivot.TopLeft,
            At = card.Place(20, 336),
            Sizing = TextSizing.Shrink,
            Size = (308, 150),
        };

        /// <summary>
        /// Replaced by each Show. The first value gives Paint something to draw before a club is
        /// known.
        /// </summary>
        PlaneStyle cloth = Planes.Row;

        public Card()
        {
            Size = (CardWidth, CardHeight);
            description.Writing.Level = Level.Top;
            Children =
            [
                emblem, name, flag, country, new Sprite("UI_BALL_00", 36, 36) { At = card.Place(314, 84), Children = [level] },
                .. captionLabels, .. values, description,
            ];
        }

        public void Show(RoomBattleClubData club)
        {
            // A stageIndex found in the game table gives the cloth of that room; otherwise the
            // club's emblem decides. The 24 repeats the radius of the card's own plane, over which
            // the cloth is painted.
            cloth = Planes.Cloth(
                TableUtil.Find<BS_GAMETABLE>(club.stageIndex) is { } room ? RoomLooks.ClothOf(room) : ClubEmblems.ClothOf(club.guildEmblem),
                24f);
            emblem.Picture = SpriteNames.ClubEmblemSprite(club.guildEmblem);
            name.Text = club.guildName;
            flag.Picture = SpriteNames.FlagSprite(club.guildLocation);
            // Location 0 has no country of its own here and is looked up as ClubDefaultFlag.
            country.Text = Texts.Get(
                TableUtil.Find<BS_COUNTRY_TABLE>(club.guildLocation == 0 ? UIDefine.ClubDefaultFlag : club.guildLocation)?.CountryName);
            level.Text = club.guildLevel.ToString(CultureInfo.InvariantCulture);
            // Same order as captions: rank, points, members, joining, trophies, best room.
            string[] texts =
            [
                $"{club.totalRank}", AmountText.ConvertNumberText(club.totalScore), $"{club.memberCount}/{club.memberMaxCount}",
                Texts.Get(club.isAutoJoin ? Say.FreeToJoin : Say.ByInvitation), $"{club.Trophies.TrophyTotalCount}",
                ClubRoomBattleModel.Instant.BestRoomOf(club),
            ];
            for (int line = 0; line < Lines; line++) values[line].Text = texts[line];
            // The best room can be an empty text. Its caption is then hidden too, so that it
            // doesn't stand there without a value.
            captionLabels[^1].On = texts[^1] != "";
            description.Text = club.guildDesc;
        }

        protected override void Paint(Canvas canvas)
        {
            Rect area = Area;
            canvas.Plane(plane, area, Colour);
            // The cloth is drawn at the size of the whole card and cut off 116 units below the
            // top. That way it follows the card's outline at the top and ends in a straight edge.
            canvas.PushClip(Rect.Between(area.Left, area.Top - HeadHeight, area.Right, area.Top));
            canvas.Plane(cloth, area, Colour);
            // Has to come before the rule is drawn: that lies 324 units below the top, far outside
            // the clipped head.
            canvas.PopClip();
            canvas.Box(new Rect(area.Left + 20f, area.Top - 324f, area.Width - 40f, 2f), Palette.Ink3.Faded(Colour.Alpha));
        }

        static float LineAt(int line) => 143f + line * RowStep;
    }
}
