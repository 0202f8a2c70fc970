/*
 * Shows one of two texts of a club in a single label, with two underlined words as the tabs that
 * switch it. The owner passes a club to Show, which places the tabs and picks the text; a click
 * then takes the other text from the same stored club. The choice lives only in the tabs'
 * IsChosen, so it outlasts further calls of Show until Reset clears it.
 */
namespace Felthaven.Game.Clubs;

/// <summary>A club's description, and for its members the leader's notice.</summary>
sealed class ClubWords : Slab
{
    const int SheetWidth = 376, TextWidth = 340;

    static readonly PlaneStyle plane = Planes.Chalk with { Radius = 20f };

    readonly WordTab notice, about;
    readonly Label text = new("", TextStyles.Detail with { Colour = Palette.Ink0, LineHeight = 1.4f })
    {
        Pivot = Pivot.TopLeft,
        Sizing = TextSizing.Shrink,
    };

    ClubData club = new();

    /// <param name="hasNotice">Whether the leader's notice is shown, too. It then comes before the description.</param>
    public ClubWords(bool hasNotice, int height) : base(plane, SheetWidth, height)
    {
        // Places count from the middle of the sheet: its left margin is at 18 - 376 / 2 = -170.
        float top = height / 2f, left = 18f - SheetWidth / 2f;
        notice = new WordTab(Say.Notice) { Name = "Notice", Clicked = ShowNotice, On = hasNotice };
        about = new WordTab(Say.AboutUs) { Name = "About us", Clicked = ShowAbout };
        notice.At = new(left, top - 23f);
        text.At = new(left, top - 46f);
        // The text begins 46 below the top edge, so a height less 60 leaves 14 free at the bottom.
        text.Size = (TextWidth, height - 60);
        text.Writing.Level = Level.Top;
        Children = [notice, about, text];
    }

    public void Show(ClubData shown)
    {
        club = shown;
        // Without a notice tab, the description's tab takes its place.
        about.At = new(notice.At.X + (notice.On ? notice.Width + 28f : 0f), notice.At.Y);
        if (notice.On && !about.IsChosen) ShowNotice();
        else ShowAbout();
    }

    /// <summary>Forgets which text the player has chosen.</summary>
    public void Reset() => about.IsChosen = false;

    void ShowNotice()
    {
        (notice.IsChosen, about.IsChosen) = (true, false);
        text.Text = club.Notice;
    }

    void ShowAbout()
    {
        (notice.IsChosen, about.IsChosen) = (false, true);
        text.Text = club.Description;
    }

    /// <summary>A word that is underlined while it is chosen.</summary>
    sealed class WordTab : Pressable
    {
        static readonly TextStyle style = TextStyles.Label with { Weight = Weight.Bold };

        readonly Label word;

        public WordTab(string key)
        {
            base.Height = 32;
            Pivot = Pivot.Left;
            Children = [word = new Label("", style.OnChalk()) { Key = key, Pivot = Pivot.Left }];
        }

        /// <summary>
        /// Follows the word, so that the underline and the place of the next tab fit its text. A
        /// width set from outside is ignored.
        /// </summary>
        public override int Width
        {
            get => word.Width;
            set { }
        }

        public bool IsChosen
        {
            get;
            set
            {
                field = value;
                word.Colour = value ? Palette.Ink0 : Palette.QuietOnChalk;
            }
        }

        protected override void Paint(Canvas canvas)
        {
            if (IsChosen) canvas.Box(new Rect(Area.Left, Area.Bottom, Area.Width, 3f), Palette.Ink0.Faded(Colour.Alpha));
        }
    }
}
