/*
 * Shows a chat pack on a card with two sides: picture and name in front, sentences on the back.
 * The constructor builds both sides once, and the turn buttons flip them through the shared
 * TwoSides. All that depends on ownership is set in Refresh, which therefore has to run once after
 * construction and again after a purchase. Only the card's plane is chosen in Paint.
 */
namespace Felthaven.Game.Shop.Menus;

/// <summary>
/// A pack of sentences for the chat, which are listed on the card's back. Packs that the player owns have a light card.
/// <code>new ChatPackCard(pack) { At = … }.Refresh()</code>
/// </summary>
public sealed class ChatPackCard : Widget
{
    public const int CardWidth = 292, CardHeight = 252;

    /// <summary>
    /// Six lines just fit: the first is at 35 and the sixth at 35 + 5 * 35 = 210, on a card 252
    /// high.
    /// </summary>
    const int MostSentences = 6;
    const float LineHeight = 35f;

    static readonly Sheet sheet = new(CardWidth, CardHeight);
    static readonly PlaneStyle owned = Planes.ChalkCard with { Radius = Corner.Card }, other = Planes.Panel with { Radius = Corner.Card };
    static readonly PlaneStyle window = new() { Radius = 18, Face = 0x2A3040, Side = Palette.Ink2 };

    readonly BS_MESSAGEPACKTABLE pack;
    readonly TwoSides sides;
    readonly SceneObject front = new("Front"), back = new("Back") { On = false };
    readonly Label title, state = new("", TextStyles.Name) { Pivot = Pivot.Left };
    readonly Label[] sentences;
    readonly Sprite tick = new("check", 20, 20) { At = sheet.Place(30, 215) };
    readonly SceneObject? offer;
    readonly Picture face;

    /// <param name="offer">Shown at the card's foot while the player doesn't own the pack.</param>
    public ChatPackCard(BS_MESSAGEPACKTABLE pack, SceneObject? offer = null)
    {
        (this.pack, this.offer) = (pack, offer);
        Name = $"Pack {pack.index}";
        Size = (CardWidth, CardHeight);
        // Must exist before the children are made, as TurnButton binds its click to this object.
        sides = new TwoSides { Front = front, Back = back };
        // Lets the player drag the list by its cards.
        With = [new HitArea(), new DragHelper(), sides];
        // A message of 0 is an empty slot. Slots are dropped before the limit is applied, so 5, 0,
        // 7 gives two lines without a gap. A pack with no messages has no picture in front.
        int[] messages = [.. pack.messagepack_Messages.Where(static message => message != 0).Take(MostSentences)];
        title = new Label(Texts.Get(pack.messagepack_PackName), TextStyles.Rank)
        {
            Pivot = Pivot.Left,
            At = sheet.Place(20, 174),
            Sizing = TextSizing.Shrink,
            Size = (252, 28),
        };
        sentences = [.. messages.Select(static (message, i) => Sentence(message, i))];
        front.Children =
        [
            new Slab(window, 268, 142) { At = sheet.Place(146, 83) },
            face = new Picture
            {
                Size = (124, 124),
                At = sheet.Place(146, 83),
                Texture = messages.Length > 0 ? MessageOrder.PictureOf(messages[0]) : null,
            },
            title, state, tick, TurnButton("Sentences"),
        ];
        if (offer != null) front.Children = [offer];
        back.Children =
        [
            new Slab(window, 52, 218) { At = sheet.Place(38, 123) },
            .. messages.Select(static (message, i) =>
                new Picture { Size = (36, 36), At = LineAt(38, i), Texture = MessageOrder.PictureOf(message) }),
            .. sentences, TurnButton("Back"),
        ];
        Children = [front, back];
    }

    /// <summary>
    /// Looked up in the account's list on each call, so a new purchase is seen without any change
    /// to the card.
    /// </summary>
    bool IsOwned => NetData.Instant.AccountProfile.account.myMessagePacks.Contains(pack.index);

    /// <summary>Has to be called when the pack may have been bought.</summary>
    public void Refresh()
    {
        tick.On = IsOwned;
        // The offer takes the place of this label at the foot, so the label is hidden while an
        // offer is shown.
        state.On = IsOwned || offer == null;
        state.Text = Wording.ItemOwned(IsOwned);
        // 46 leaves room for the tick, which is 20 wide around 30. Without the tick the text
        // starts at 20, in line with the title.
        state.At = sheet.Place(IsOwned ? 46 : 20, 215);
        if (offer != null) offer.On = !IsOwned;
        // Dark ink goes with the light card of an owned pack and chalk with the dark one, so this
        // must agree with the plane that Paint picks.
        Colour ink = IsOwned ? Palette.Ink0 : Palette.Chalk;
        title.Colour = ink;
        state.Colour = IsOwned ? Palette.Ink0 : Palette.QuietOnInk;
        foreach (Label sentence in sentences) sentence.Colour = ink;
        // Packs on sale aren't dimmed: the picture shows what the player would get.
        face.Alpha = IsOwned || offer != null ? 1f : 0.4f;
    }

    protected override void Paint(Canvas canvas) => canvas.Plane(IsOwned ? owned : other, Area, Colour);

    /// <summary>
    /// The last two lines are 146 wide instead of 200. They end at 78 + 146 = 224 and so keep clear
    /// of the turn button, whose middle is at 254.
    /// </summary>
    static Label Sentence(int message, int line) => new(Texts.Get(message), TextStyles.Label)
    {
        Pivot = Pivot.Left,
        At = LineAt(78, line),
        Sizing = TextSizing.Shrink,
        Size = (line < MostSentences - 2 ? 200 : 146, 22),
    };

    IconButton TurnButton(string name) =>
        new("icon_refresh") { Name = $"{name} {pack.index}", At = sheet.Place(254, 214), Clicked = sides.Turn };

    static Vector2 LineAt(float right, int line) => sheet.Place(right, 35 + line * LineHeight);
}
