/*
 * Shows who holds a room, and lets the player open that club. Show fills the parts and switches
 * the arrow, which from then on also tells OnLayout and Paint whether a club holds the room. A
 * press reads the serial from the model's current room, not from the data given to Show.
 */
namespace Felthaven.Game.Clubs.Battle;

/// <summary>The rail below a room's head, with the club that holds the room. A press shows that club.</summary>
sealed class HolderRail : Pressable
{
    const float Side = 24f, NameAt = 82f, Gap = 16f;
    const int NameRoom = 300;

    static readonly Colour rail = 0xEDE6D6;

    readonly Sprite emblem = new("", 42, 42), flag = new("", 30, 20), arrow = new("icon_forward", 26, 26) { Colour = Palette.Ink0 };
    readonly Label name = new("", TextStyles.Item.OnChalk()) { Name = "Holder", Pivot = Pivot.Left };
    readonly Label caption = new("", TextStyles.Label with { Colour = Palette.QuietOnChalk }) { Pivot = Pivot.Right };

    public HolderRail()
    {
        Size = (664, 62);
        Clicked = AskForClub;
        Children = [emblem, name, flag, caption, arrow];
    }

    public void Show(RoomGuildData held)
    {
        emblem.Picture = SpriteNames.ClubEmblemSprite(held.guildEmblem);
        flag.Picture = SpriteNames.FlagSprite(held.guildLocation);
        name.Write(held.guildName, NameRoom, 30);
        arrow.On = held.guildSerial != 0;
        caption.Text = Texts.Get(arrow.On ? Say.HoldsThisRoom : Say.NoClubHoldsThisRoomYet);
    }

    protected override void OnLayout()
    {
        Rect area = Area;
        // The light edge takes the top 2 of 62 units, so the middle of the rest is 1 lower.
        float middle = area.Centre.Y - 1f;
        emblem.At = new(area.Left + Side + 21f, middle);
        name.At = new(area.Left + NameAt, middle);
        // Follows the name's width; 15 is half the flag. A name 100 wide puts the flag's middle at
        // 82 + 100 + 16 + 15 = 213 from the left.
        flag.At = new(name.At.X + name.Width + Gap + 15f, middle);
        arrow.At = new(area.Right - Side - 8f, middle);
        // The arrow reaches to 45 units from the right edge, so the caption ends at 56. Without an
        // arrow it moves out to 24.
        caption.At = new(area.Right - (arrow.On ? 56f : Side), middle);
    }

    protected override void Paint(Canvas canvas)
    {
        // A press darkens the rail by up to 12 percent, but not without a holder, as the press
        // then does nothing.
        canvas.Box(Area, rail.MixedWith(Colour.Black, (arrow.On ? Sunk : 0f) * 0.12f).Faded(Colour.Alpha));
        canvas.Box(Area with { Y = Area.Top - 2f, Height = 2f }, Colour.White.Faded(0.8f * Colour.Alpha));
    }

    /// <summary>Does nothing for the house, which isn't a club.</summary>
    static void AskForClub()
    {
        if (ClubRoomBattleModel.Instant.currRoomGuildData.guildSerial is not 0 and var club) ClubRoomBattleModel.Instant.RequestClub(club);
    }
}
