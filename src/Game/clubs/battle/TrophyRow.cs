/*
 * Shows one game's trophies as a strip of cards that scrolls sideways over a cloth in the game's
 * colour. Show rebuilds the cards when the list differs from the one shown last. Disabling the row
 * scrolls it back to the start. The cloth styles are kept in a static table that all rows share.
 */
namespace Felthaven.Game.Clubs.Battle;

/// <summary>The trophies of one game on its cloth. Those that the club hasn't won are dimmed.</summary>
sealed class TrophyRow : Widget
{
    const int RowWidth = 740, RowHeight = 161;
    const float Step = 96f, First = 14f;

    static readonly Dictionary<Colour, PlaneStyle> cloths = [];
    static readonly Colour quiet = 0xC3C9D6;

    readonly PlaneStyle cloth;
    readonly ScrollArea area = new(RowWidth, RowHeight)
    {
        Sideways = true,
        View = { Margin = new(First, 0f) },
        Panel = { Softness = new(24f, 0f) },
    };
    readonly Grid cards = new(Step, RowHeight);

    IReadOnlyList<RoomTrophyData> shown = [];

    public TrophyRow(string game, Colour colour)
    {
        Size = (RowWidth, RowHeight);
        cloth = ClothOf(colour);
        area.Children = [new SceneObject("Trophies") { Components = [cards] }];
        Children =
        [
            new Label("", TextStyles.Name with { Weight = Weight.Bold })
            {
                Key = game,
                Pivot = Pivot.Left,
                At = new(18f - RowWidth / 2f, 58f),
            },
            area,
        ];
    }

    public void Show(IReadOnlyList<RoomTrophyData> trophies)
    {
        // Compares entry by entry, so an equal list keeps the existing cards. Because shown holds
        // the caller's list itself, changing that list in place and passing it again would compare
        // it with itself and rebuild nothing.
        if (trophies.SequenceEqual(shown)) return;
        shown = trophies;
        cards.Fill(trophies, NewCard);
    }

    protected override void OnDisabled()
    {
        area.View.ToStart();
        base.OnDisabled();
    }

    protected override void Paint(Canvas canvas) => canvas.Plane(cloth, Area, Colour);

    static SceneObject NewCard(RoomTrophyData trophy) => new(trophy.Picture)
    {
        Children = [new Slab { Size = ((int)Step, RowHeight) }, new Sprite(trophy.Picture, 60, 68) { At = new(0f, 4f) }, NameOf(trophy)],
    };

    static Label NameOf(RoomTrophyData trophy)
    {
        // The count decides the colour of the name: 1 or more gives chalk, 0 the quiet grey.
        Label name = new("", TextStyles.Caption with { Colour = trophy.count > 0 ? Palette.Chalk : quiet })
        {
            Key = trophy.table.trophyNameLoc,
            At = new(0f, -50f),
            Sizing = TextSizing.Shrink,
            Size = ((int)Step - 6, 36),
        };
        name.Writing.Level = Level.Top;
        return name;
    }

    /// <summary>
    /// Makes the style for a colour once and returns the same object afterwards. The key is the
    /// colour as passed in, before a quarter of Ink0 is mixed into it.
    /// </summary>
    static PlaneStyle ClothOf(Colour colour)
    {
        if (cloths.TryGetValue(colour, out PlaneStyle? known)) return known;
        return cloths[colour] = Planes.Cloth(colour.MixedWith(Palette.Ink0, 0.25f), 20f) with
        {
            Foot = new FootShade(130f, Palette.Ink0.WithAlpha(0.6f)),
        };
    }
}
