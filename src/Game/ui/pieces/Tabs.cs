namespace Felthaven.Game.Ui.Pieces;

/// <summary>A row of names, of which one is chosen. <code>new Tabs("Friends", "Requests") { Chosen = view.ShowTab }</code></summary>
public sealed class Tabs : Widget
{
    const int Edge = 5;
    const int Sides = 26;
    const float SlideTime = 0.14f;

    readonly Tab[] tabs;
    int index;
    Vector2 from;
    float way = 1f;

    public Tabs(params string[] names)
    {
        base.Height = 52;
        tabs = [.. names.Select((name, place) => new Tab(name) { Clicked = Choose(place) })];
        Children = [.. tabs];
        tabs[0].Chosen = true;
    }

    /// <summary>The chosen tab, from 0; -1 for none. Setting it calls <see cref="Chosen"/>, as a click does.</summary>
    public int Index
    {
        get => index;
        set
        {
            if (index == value || value < -1 || value >= tabs.Length || (value >= 0 && MayChoose?.Invoke(value) == false)) return;
            // Out of nowhere it doesn't slide.
            (from, way) = index < 0 ? (default, 1f) : (Plane, 0f);
            if (index >= 0) tabs[index].Chosen = false;
            index = value;
            if (value < 0) return;
            tabs[value].Chosen = true;
            Chosen?.Invoke(value);
        }
    }

    /// <summary>On a chalk plane the chosen tab is of ink.</summary>
    public bool IsOnChalk
    {
        get;
        set
        {
            field = value;
            foreach (Tab tab in tabs) tab.IsOnChalk = value;
        }
    }

    /// <summary>Bound by the builder.</summary>
    public Action<int>? Chosen { get; set; }

    /// <summary>The open tab is pressed once more.</summary>
    public Action? Repeated { get; set; }

    /// <summary>Says no for a tab that is closed now, and why.</summary>
    public Func<int, bool>? MayChoose { get; set; }

    /// <summary>On this tab something waits for the player; -1 for none.</summary>
    public int Marked
    {
        set
        {
            for (int i = 0; i < tabs.Length; i++) tabs[i].IsMarked = i == value;
        }
    }

    /// <summary>So many things wait behind this tab; 0 shows nothing.</summary>
    public void ShowCount(int tab, int count) => tabs[tab].Count = count;

    /// <summary>A sign in place of a tab's word, or behind it.</summary>
    /// <param name="tab">From 0.</param>
    /// <param name="sprite">The sign.</param>
    /// <param name="onChalk">Its colour on the chosen tab.</param>
    /// <param name="keepsWord">The word stays.</param>
    public void ShowSign(int tab, string sprite, Colour onChalk, bool keepsWord = false) => tabs[tab].ShowSign(sprite, onChalk, keepsWord);

    /// <summary>This tab has nothing behind it yet and is dimmer; -1 for none. What a press of it tells, <see cref="MayChoose"/> says.</summary>
    public int Shut
    {
        set
        {
            for (int i = 0; i < tabs.Length; i++) tabs[i].IsShut = i == value;
        }
    }

    public override int Width
    {
        get
        {
            int width = 2 * Edge;
            foreach (Tab tab in tabs) width += tab.Width;
            return width;
        }
        set { }
    }

    /// <summary>What the names don't need of it is shared out among them.</summary>
    public int LeastWidth { get; init; }

    Action Choose(int place) => () =>
    {
        if (place == index) Repeated?.Invoke();
        else Index = place;
    };

    /// <summary>Left edge and width of the chalk plane, on its way to the chosen tab.</summary>
    Vector2 Plane
    {
        get
        {
            float left = Edge;
            for (int i = 0; i < index; i++) left += tabs[i].Width;
            return Vector2.Lerp(from, new Vector2(left, tabs[index].Width), Curve.EaseOut.At(way));
        }
    }

    protected override void OnMotion()
    {
        if (way < 1f) way = MathF.Min(1f, way + Clock.RealDelta / SlideTime);
    }

    protected override void OnLayout()
    {
        if (Width < LeastWidth)
        {
            foreach (Tab tab in tabs) tab.Spare += (LeastWidth - Width) / tabs.Length;
        }

        float left = Area.Left + Edge;
        foreach (Tab tab in tabs)
        {
            tab.At = new Vector2(left + tab.Width / 2f, Area.Centre.Y);
            left += tab.Width;
        }
    }

    protected override void Paint(Canvas canvas)
    {
        Rect area = Area;
        canvas.Plane(IsOnChalk ? Planes.RowOnChalk : Planes.Row, area, Colour);
        if (index < 0) return;
        Vector2 plane = Plane;
        Rect chosen = new(area.Left + plane.X, area.Bottom + Edge, plane.Y, area.Height - 2 * Edge);
        canvas.Plane(IsOnChalk ? Planes.ChosenTabOnChalk : Planes.ChosenTab, chosen, Colour);
    }

    sealed class Tab : Pressable
    {
        static readonly TextStyle quiet = Letters.Name with { Colour = Palette.QuietOnInk };
        static readonly TextStyle chosen = new(quiet.Size, Weight.Bold, Palette.Ink0);

        static readonly TextStyle shut = quiet with { Colour = Palette.DisabledText };
        static readonly TextStyle quietOnChalk = quiet with { Colour = Palette.QuietOnChalk };
        static readonly TextStyle chosenOnChalk = chosen with { Colour = Palette.Chalk };

        const float MarkSide = 12f;

        const int SignSide = 24, SignedWidth = 66, SignGap = 4;

        readonly Label label;
        readonly Badge badge = new() { Beneath = Palette.Ink1 };
        Sprite? sign;
        Colour signOnChalk;
        int width;

        public Tab(string name)
        {
            Name = name;
            base.Height = 42;
            Children = [label = new Label("", quiet) { Key = name }, badge];
            Measure();
        }

        public int Count
        {
            set
            {
                badge.Text = value == 0 ? "" : $"{value}";
                Measure();
            }
        }

        int BadgeRoom => badge.Text == "" ? 0 : badge.Width + 10;

        public bool Chosen
        {
            get;
            set
            {
                field = value;
                label.Style = IsShut ? shut : value ? IsOnChalk ? chosenOnChalk : chosen : IsOnChalk ? quietOnChalk : quiet;
                sign?.Colour = value ? signOnChalk : Colour.White;
            }
        }

        public bool IsOnChalk
        {
            get;
            set
            {
                field = value;
                Chosen = Chosen;
            }
        }

        public bool IsMarked { get; set; }

        /// <summary>Room that the name doesn't need.</summary>
        public int Spare { get; set; }

        public bool IsShut
        {
            get;
            set
            {
                field = value;
                Chosen = Chosen;
            }
        }

        public override int Width
        {
            get => width + Spare;
            set { }
        }

        public void ShowSign(string sprite, Colour onChalk, bool keepsWord)
        {
            signOnChalk = onChalk;
            Children = [sign = new Sprite(sprite, SignSide, SignSide)];
            label.On = keepsWord;
            Measure();
        }

        /// <summary>By now the text stands there in the player's language.</summary>
        protected override void OnStart() => Measure();

        /// <summary>Once and for all: the row must not tremble when the letters of the chosen one grow bold.</summary>
        void Measure()
        {
            label.Style = quiet;
            int word = (int)MathF.Round(label.Writing.Width);
            width = sign == null ? word + 2 * Sides + BadgeRoom : label.On ? word + SignedWidth : SignedWidth;
            Chosen = Chosen;
        }

        protected override void OnLayout()
        {
            label.At = new Vector2(-BadgeRoom / 2f, Chosen ? 2f - Sunk : -Sunk);
            badge.At = new Vector2((width - badge.Width) / 2f - Sides + 6f, label.At.Y);
            if (sign == null) return;
            sign.At = label.At;
            if (!label.On) return;
            label.At -= new Vector2((SignSide + SignGap) / 2f, 0f);
            sign.At += new Vector2((label.Writing.Width + SignGap) / 2f, 0f);
        }

        protected override void Paint(Canvas canvas)
        {
            if (IsMarked) canvas.Plane(Planes.White, Rect.Centred(new Vector2(Area.Right - 14f, Area.Top - 10f), MarkSide, MarkSide), Palette.Red.Faded(Colour.Alpha));
        }
    }
}
