/*
 * Shows the chosen room in steps, because its ranking arrives later than the rest. Show sets the
 * trophy, name and cloth, calls ShowSeason for the holder and prizes, and puts the ranking on hold
 * until ShowRanking fills it. ShowSeason can also run alone, which leaves the ranking untouched.
 * Apart from the room itself the data comes from ClubRoomBattleModel, so the menu lets the model
 * choose the room before it calls Show.
 */
namespace Felthaven.Game.Clubs.Battle;

/// <summary>The chosen room: its trophy, what the first club wins, who holds it, and the ten best clubs.</summary>
sealed class BattleRoomPanel : Widget
{
    const int PanelWidth = 664, PanelHeight = 592, MostClubs = 10;
    const float HeadHeight = 176f, RowStep = 55f, ChangeTime = 0.14f, TrophyFalls = 24f;

    static readonly Sheet sheet = new(PanelWidth, PanelHeight);
    static readonly PlaneStyle panel = Planes.Panel with { Radius = Corner.Card, Side = 0x0F121A, Depth = 6f };
    static readonly Dictionary<Colour, PlaneStyle> cloths = [];

    readonly Sprite trophy = new("", 128, 144) { At = sheet.Place(92, 86) };
    /// <summary>
    /// Disabled at first, so the trophy rests until Show gives the tween its two ends.
    /// </summary>
    readonly PositionTween fall = new() { Enabled = false };
    readonly Label name = new("", TextStyles.Title)
    {
        Name = "Chosen room",
        Pivot = Pivot.Left,
        At = sheet.Place(180, 54),
        Sizing = TextSizing.Shrink,
        Size = (296, 44),
    };
    readonly FirstPrize prize = new() { At = sheet.Place(570, 60) };
    readonly MenuButton rewards = new(Say.Rewards)
    {
        Name = "Rewards",
        Width = 140,
        At = sheet.Place(570, 138),
        Clicked = ReferenceManager.ShowClubRoomBallteRewardPopup,
    };
    readonly HolderRail rail = new() { At = sheet.Place(332, 207) };
    /// <summary>
    /// A height of 330 with steps of 55 shows six rows at once; the rest of the ten are reached by
    /// scrolling. The key is the club's serial and not its place, so a club keeps it when its rank
    /// changes.
    /// </summary>
    readonly RowList<ClubRow> ranking = new(632, 330, RowStep, static () => new ClubRow())
    {
        At = sheet.Place(332, 411),
        KeyOf = static place => Model.clubRankList[place].guildSerial,
    };
    readonly Label season = SeasonClock.Write(TextStyles.Question);
    readonly Faded content = new();
    readonly AlphaTween fade = new() { Enabled = false };

    /// <summary>
    /// Only a start value; Show replaces it with the cloth of the room.
    /// </summary>
    PlaneStyle cloth = Planes.Row;

    public BattleRoomPanel()
    {
        Size = (PanelWidth, PanelHeight);
        ranking.Fill = static (row, place) => row.Show(ClubRoomBattleModel.Instant.clubRankList[place]);
        ranking.Nothing.Key = Say.NoClubHasPlayed;
        ranking.TrackAway = Space.Near;
        trophy.With = [fall];
        content.With = [fade];
        season.At = sheet.Place(180, 132);
        content.Children =
        [
            trophy, name, prize, rewards, rail,
            new Label("", TextStyles.Label) { Key = Say.SeasonEndsIn, Pivot = Pivot.Left, At = sheet.Place(180, 102) },
            season,
        ];
        // The ranking stands beside the faded content and not in it, so it keeps its own alpha
        // while the rest fades in.
        Children = [content, ranking];
    }

    static ClubRoomBattleModel Model => ClubRoomBattleModel.Instant;

    /// <summary>Shows the room, and a loading sign in place of the ranking, which arrives later.</summary>
    public void Show(BS_GAMETABLE room)
    {
        cloth = ClothOf(RoomLooks.ClothOf(room));
        // A room whose trophy isn't in the table still gets a picture.
        trophy.Picture = TableUtil.Find<BS_TROPHY>(room.trophy_index) is { } won ? $"{won.trophyFile}_on" : "trophy_london_on";
        name.Text = Texts.Get(room.game_RoomName);
        ShowSeason();
        // Without this, the clubs of the previous room would stay below the new room's name until
        // the answer comes.
        ranking.Wait();
        TweenUtils.Set(fade, 0f, 1f, ChangeTime, Curve.EaseOut);
        // Must be the same spot as in the trophy's initializer, since the tween ends here. The
        // trophy starts 24 units higher and comes down in 0.14 seconds.
        Vector3 place = new(sheet.Place(92, 86), 0f);
        TweenUtils.Set(fall, place + new Vector3(0f, TrophyFalls, 0f), place, ChangeTime, Curve.EaseIn);
    }

    /// <summary>Shows who holds the room, and what there is to win this season.</summary>
    public void ShowSeason()
    {
        rail.Show(Model.currRoomGuildData);
        // Without rewards, both the prize and the button disappear, and the first entry is read
        // only if there is one.
        prize.On = rewards.On = Model.rewardData.Count > 0;
        if (prize.On) prize.Show(Model.rewardData[0]);
    }

    public void ShowRanking()
    {
        // KeyOf and Fill index the model's list directly, so the count must not exceed its length:
        // 3 clubs give 3 rows, 25 give 10.
        ranking.Count = Math.Min(MostClubs, Model.clubRankList.Count);
    }

    protected override void Paint(Canvas canvas)
    {
        Rect area = Area;
        canvas.Plane(panel, area, Colour);
        canvas.PushClip(Rect.Between(area.Left, area.Top - HeadHeight, area.Right, area.Top));
        // Y rises by the panel's depth of 6 and the height shrinks by as much, so the upper edge
        // stays in place and the cloth covers the face without the side. The clip leaves only the
        // top 176 units of it.
        canvas.Plane(cloth, area with { Y = area.Y + panel.Depth, Height = area.Height - panel.Depth }, Colour);
        canvas.PopClip();
    }

    /// <summary>
    /// Has a cache apart from that of the cards, because the same colour needs another radius,
    /// light and edge here, and no shade at the foot.
    /// </summary>
    static PlaneStyle ClothOf(Colour colour)
    {
        if (cloths.TryGetValue(colour, out PlaneStyle? known)) return known;
        return cloths[colour] = new PlaneStyle
        {
            Radius = Corner.Card,
            Face = colour,
            Pool = new LightPool(0.25f, 0f, 0.8f, colour.MixedWith(Colour.White, 0.17f), colour.MixedWith(Palette.Ink0, 0.34f)),
            Edge = new EdgeLine(2f, new GradientStop(0f, Colour.White.WithAlpha(0.3f)), new GradientStop(0.4f, Colour.White.WithAlpha(0f))),
        };
    }

    /// <summary>Holds everything that fades in together when another room is chosen.</summary>
    sealed class Faded : Widget
    {
        protected override void Paint(Canvas canvas) { }
    }

    /// <summary>What the best club wins, on a small table.</summary>
    sealed class FirstPrize : Widget
    {
        static readonly PlaneStyle table = Planes.Chalk with { Radius = 18f };

        readonly Sprite picture = new("", 44, 44) { At = new(24f, 3f) };

        public FirstPrize()
        {
            Size = (140, 84);
            // The bed of 120 by 59 with its edge of 10 takes up 140 by 79. The other 5 of the
            // table's 84 remain at the bottom, which is why the bed sits 2.5 higher.
            Children =
            [
                new TableBed(Palette.EightBall, 120, 59, 10) { Across = 0, Down = 0, At = new(0f, 2.5f) },
                new Label(Texts.Get(Say.First), TextStyles.Rank) { Pivot = Pivot.Left, At = new(-46f, 3f) },
                picture,
            ];
        }

        public void Show(RoomBattleRewardData reward) =>
            picture.Picture = UIDefine.GetItemSpriteName(reward.reward_Type, reward.reward_Index);

        protected override void Paint(Canvas canvas) => canvas.Plane(table, Area, Colour);
    }
}
