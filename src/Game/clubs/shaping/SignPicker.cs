/*
 * Shows numbered pictures in a scrolling grid, of which one at a time can be marked. A press on a
 * card calls Choose, which stores the number and sets the ticks; nothing is reported yet. The
 * owner supplies the confirming button and connects it to Take, which hands the number to Taken.
 * Owners call Reset whenever they show the picker, to mark the present sign and scroll back to the
 * start.
 */
namespace Felthaven.Game.Clubs.Shaping;

/// <summary>Emblems or flags to choose from. A press marks one, and <see cref="Take"/> confirms the choice.</summary>
sealed class SignPicker : Component
{
    readonly ScrollArea area;
    readonly SignCard[] cards;

    /// <summary>
    /// 0 means that nothing is chosen, so a sign with the number 0 could be marked but not taken.
    /// </summary>
    int chosen;

    /// <param name="signs">With their numbers, and the keys of their names if they have any.</param>
    /// <param name="width">Of the visible part.</param>
    /// <param name="height">Of the visible part.</param>
    /// <param name="side">Size of each picture.</param>
    public SignPicker(
        IEnumerable<(int Number, string Picture, string Name)> signs, int width, int height, int perLine, (int Width, int Height) side)
    {
        // A width of 744 with 3 per line gives cells of 248 and cards of 236, which leaves a gap
        // of 12. With 5 per line the cell is 148.8 and the card 136.
        float cell = (float)width / perLine;
        cards =
        [
            .. signs.Select(sign => new SignCard(sign.Picture, sign.Name, (int)cell - 12, side)
            {
                Name = $"Sign {sign.Number}",
                Number = sign.Number,
                Chosen = Choose,
            }),
        ];
        // The first card sets the height of all rows, so either all signs should have names or
        // none. The 100 only serves an empty list, which has no first card. The shift puts the
        // grid at the middle of the first column: (248 - 744) / 2 = -248.
        Grid grid = new(cell, cards.Length == 0 ? 100f : cards[0].Height + 12f, perLine)
        {
            At = new((cell - width) / 2f, 0f),
            Children = [.. cards],
        };
        area = new ScrollArea(width, height) { Children = [grid], View = { Margin = new(0f, 6f) }, Fade = 12 };
        Children = [area, new ScrollTrack(area, height) { At = new(width / 2f + 6f, 0f) }];
    }

    /// <summary>Gets the number of the emblem or flag that was taken.</summary>
    public Action<int>? Taken { get; init; }

    /// <param name="present">The club's emblem or flag; 0 for none.</param>
    public void Reset(int present)
    {
        Choose(present);
        area.View.ToStart();
    }

    public void Take()
    {
        if (chosen == 0) PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.PleaseChooseOneFirst));
        else Taken?.Invoke(chosen);
    }

    void Choose(int number)
    {
        chosen = number;
        // Visits all cards, so the earlier tick goes off. A number that no card has leaves nothing
        // ticked.
        foreach (SignCard card in cards) card.IsChosen = card.Number == number;
    }

    sealed class SignCard : Pressable
    {
        const int Frame = 4;

        /// <summary>
        /// The frame's corners are rounder by its own thickness, so that they run parallel to those
        /// of the card.
        /// </summary>
        static readonly PlaneStyle plain = Planes.Row with { Radius = Corner.Medium },
            frame = new() { Radius = Corner.Medium + Frame, Face = Palette.GoodLight };

        readonly Sprite tick = new("check", 26, 26) { Name = "Chosen", On = false };

        public SignCard(string picture, string called, int width, (int Width, int Height) side)
        {
            bool hasName = called != "";
            // A picture 48 high makes a card of 100 with a name and 80 without. Size has to be set
            // before the lines below, which use Height.
            Size = (width, side.Height + (hasName ? 52 : 32));
            tick.At = new(width / 2f - 19f, Height / 2f - 19f);
            Children = [new Sprite(picture, side.Width, side.Height) { At = new(0f, hasName ? 13f : 2f) }, tick];
            if (hasName)
                Children =
                [
                    new Label("", TextStyles.Caption)
                    {
                        Key = called,
                        At = new(0f, 22f - Height / 2f),
                        Sizing = TextSizing.Shrink,
                        Size = (width - 12, 20),
                    },
                ];
        }

        public int Number { get; init; }

        public Action<int>? Chosen
        {
            // Number is read at the press and not here, so the order of the two in an initialiser
            // doesn't matter.
            init => Clicked = () => value?.Invoke(Number);
        }

        public bool IsChosen
        {
            get => tick.On;
            set => tick.On = value;
        }

        protected override void Paint(Canvas canvas)
        {
            // Painted first and 4 units larger on each side; the card then covers its middle, and
            // only a rim remains.
            if (IsChosen) canvas.Plane(frame, Area.Grown(Frame), Colour);
            canvas.Plane(plain, Area, Colour);
        }
    }
}
