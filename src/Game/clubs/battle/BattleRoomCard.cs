/*
 * Draws one room of the battle as a card that can be pressed. The menu keeps a fixed set of cards
 * and calls Show whenever a card gets another room or newer data; Show fills the child widgets and
 * picks the cloth. Paint draws the planes beneath them from that cloth, from Chosen and from the
 * width of the rank's text. Chosen belongs to the menu, and Show leaves it alone.
 */
using System.Globalization;

namespace Felthaven.Game.Clubs.Battle;

/// <summary>A room in the clubs' battle: the rank of the player's club there, and on the rail the club that holds it.</summary>
sealed class BattleRoomCard : Pressable
{
    public const int CardWidth = 256, CardHeight = 140;

    /// <summary>From the upper edge to the rail.</summary>
    const float FeltHeight = 96f;
    const float Frame = 5f;

    static readonly Sheet sheet = new(CardWidth, CardHeight);
    static readonly PlaneStyle rail = Planes.ChalkCard with { Radius = 24f, Face = 0xEDE6D6, Side = 0x8F8979 };
    static readonly PlaneStyle chosenRail = rail with { Face = Palette.Chalk, Side = Palette.ChalkSide, Shadow = default };
    /// <summary>
    /// The radius is the card's 24 plus the 5 of Frame, so the corners of both run parallel.
    /// </summary>
    static readonly PlaneStyle frame = Planes.ChalkCard with { Radius = 29f };
    static readonly PlaneStyle pill = new() { Radius = PlaneStyle.Round, Face = Palette.Ink0.WithAlpha(0.66f) };
    static readonly TextStyle ranked = TextStyles.Value with { EvenDigits = false }, unranked = TextStyles.Caption;
    /// <summary>
    /// One style for each colour, shared by the cards, so that showing rooms again builds nothing
    /// new.
    /// </summary>
    static readonly Dictionary<Colour, PlaneStyle> cloths = [];

    readonly Sprite sign = new("", 92, 92) { At = sheet.Place(204, 48) };
    readonly Sprite ownEmblem = new("", 24, 24) { At = sheet.Place(30, 74) };
    readonly Sprite flag = new("", 28, 19) { At = sheet.Place(30, 117) };
    readonly Label name = new("", TextStyles.Rank)
    {
        Name = "Room",
        Pivot = Pivot.Left,
        At = sheet.Place(16, 22),
        Sizing = TextSizing.Shrink,
        Size = (152, 28),
    };
    readonly Label caption = new("", TextStyles.Caption with { Colour = Palette.Chalk })
    {
        Key = Say.RankOfYourClub,
        Pivot = Pivot.Left,
        At = sheet.Place(16, 47),
    };
    readonly Label place = new("", ranked) { Name = "Place", Pivot = Pivot.Left, At = sheet.Place(47, 74) };
    readonly Label holder = new("", TextStyles.Value.OnChalk() with { EvenDigits = false })
    {
        Name = "Holder",
        Pivot = Pivot.Left,
        At = sheet.Place(52, 117),
        Sizing = TextSizing.Shrink,
        Size = (188, 24),
    };

    PlaneStyle cloth = Planes.Row;

    public BattleRoomCard()
    {
        Size = (CardWidth, CardHeight);
        Children = [sign, name, caption, ownEmblem, place, flag, holder];
    }

    /// <summary>
    /// Null until the first Show, whatever the type says, so read it only from a card that has been
    /// filled.
    /// </summary>
    public BS_GAMETABLE Room { get; private set; } = null!;

    /// <summary>Whether the panel beside the cards shows this room.</summary>
    public bool Chosen { get; set; }

    /// <summary>
    /// The holder and the rank come from the argument, but the emblem and the membership are read
    /// from the player's data now. A change in either appears only after another call.
    /// </summary>
    public void Show(BS_GAMETABLE room, RoomGuildData held)
    {
        Room = room;
        Object.Name = $"{room.index}";
        cloth = ClothOf(RoomLooks.ClothOf(room));
        sign.Picture = room.game_RoomIcon;
        name.Text = Texts.Get(room.game_RoomName);
        ownEmblem.Picture = SpriteNames.ClubEmblemSprite(MyClubMenuModel.Instant.MyClubData.Emblem);
        // Without a club, the caption, emblem and rank go together. Paint looks at the rank's
        // label and then leaves out the pill too.
        caption.On = ownEmblem.On = place.On = NetData.Instant.AccountProfile.account.guildSerial != 0;
        bool isRanked = held.myGuildRank > 0;
        place.Style = isRanked ? ranked : unranked;
        // The rate is in tenths of a percent and the division drops the remainder: rank 3 with a
        // rate of 127 reads "3 (12%)".
        place.Text = isRanked
            ? string.Create(CultureInfo.InvariantCulture, $"{held.myGuildRank} ({held.myGuildRankRate / 10}%)")
            : Texts.Get(Say.NoRankYet);
        flag.Picture = SpriteNames.FlagSprite(held.guildLocation);
        holder.Text = held.guildName;
    }

    protected override void Paint(Canvas canvas)
    {
        // Y grows upwards, so the felt is the top 96 of the card's 140 units and the rail keeps
        // the lower 44.
        Rect area = Area, felt = Rect.Between(area.Left, area.Top - FeltHeight, area.Right, area.Top);
        // Sunk at 1 mixes in a fifth of black. The black takes over the card's own alpha, so
        // pressing darkens the card without making it more or less transparent.
        Colour tint = Colour.MixedWith(Colour.Black with { A = Colour.A }, Sunk * 0.2f);
        if (Chosen) canvas.Plane(frame, area.Grown(Frame), tint);
        canvas.Plane(Chosen ? chosenRail : rail, area, tint);
        // The cloth is painted at the size of the whole card and cut off at the rail: its upper
        // corners stay round while its lower edge is straight.
        canvas.PushClip(felt);
        canvas.Plane(cloth, area, tint);
        canvas.PopClip();
        // The pill starts at 14 and the text at 47, which is 33 inside it; 43 plus the text's
        // width therefore leaves 10 free on the right.
        if (place.On) canvas.Plane(pill, new Rect(area.Left + 14f, area.Top - 89f, 43f + place.Width, 30f), Colour);
    }

    static PlaneStyle ClothOf(Colour colour)
    {
        if (cloths.TryGetValue(colour, out PlaneStyle? known)) return known;
        return cloths[colour] = new PlaneStyle
        {
            Radius = 24f,
            Face = colour,
            Pool = new LightPool(0.25f, 0f, 1.05f, colour.MixedWith(Colour.White, 0.17f), colour.MixedWith(Palette.Ink0, 0.34f)),
            Foot = new FootShade(CardHeight - 40f, Palette.Ink0.WithAlpha(0.8f)),
            Edge = new EdgeLine(
                2f, new GradientStop(0f, Colour.White.WithAlpha(0.34f)), new GradientStop(0.4f, Colour.White.WithAlpha(0f))),
        };
    }
}
