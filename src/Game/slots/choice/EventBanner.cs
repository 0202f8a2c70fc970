/*
 * Shows the current events in turn, and hides itself when there are none. Show fetches the list
 * and puts the first event on a page. From then on OnFrame runs on one timer: four seconds of
 * rest, then a fade of 0.4 seconds to a second page, after which the two pages change roles. Each
 * page crops its picture to the banner's shape once the texture is there. A press hands the index
 * of the current event to the popup model.
 */
using Felthaven.Game.News.Events;

namespace Felthaven.Game.Slots.Choice;

/// <summary>A banner that shows the current events one after the other. A press opens the event's page.</summary>
sealed class EventBanner : Widget
{
    public const int BannerWidth = 1216, BannerHeight = 176, FaceHeight = 170;

    const float AD_LIFE_TIME = 4f, FadeTime = 0.4f, LightTime = 0.5f, FaceRise = 3f;

    static readonly PlaneStyle corners = Planes.ModeCardFront(Palette.ThreeCushion, 0f);
    static readonly PlaneStyle ground = Planes.ModeCard(Palette.ThreeCushion);

    /// <summary>
    /// The first page holds the current event, the second the one that fades in. OnFrame swaps them
    /// after each fade, so no page is made anew.
    /// </summary>
    readonly Page[] pages = [new() { At = new(0f, FaceRise) }, new() { At = new(0f, FaceRise) }];

    readonly Sprite[] lights = [new("sight", 18, 18) { At = new(-588f, 3f) }, new("sight", 18, 18) { At = new(588f, 3f) }];

    IReadOnlyList<EventPage> events = [];
    int current;
    float time;

    public EventBanner()
    {
        Size = (BannerWidth, BannerHeight);
        With = [new HitArea(), new TouchListener { WhenClicked = Open }];
        Children = [.. pages, new Slab(corners, BannerWidth, FaceHeight) { At = new(0f, FaceRise) }, .. lights];
    }

    /// <summary>Begins with the first event. Without events the banner is hidden.</summary>
    public void Show()
    {
        events = EventPageFullPopupModel.Instant.EventPages;
        On = events.Count > 0;
        if (!On) return;
        (current, time) = (0, 0f);
        pages[0].Show(events[0]);
        // A fade may have been under way when the list was fetched again, so both pages get their
        // resting alpha.
        Turn(0f);
    }

    protected override void OnFrame()
    {
        time += Clock.Delta;
        // The lights take turns every half second: at 0.2 s the left one is bright, at 0.7 s the
        // right one.
        for (int i = 0; i < lights.Length; i++) lights[i].Alpha = (int)(time / LightTime) % 2 == i ? 1f : 0.3f;
        // A single event stays for good, but time runs on so that the lights keep blinking.
        if (events.Count < 2 || time < AD_LIFE_TIME) return;
        // True just in the frame that crosses the four seconds, so the next event is loaded once
        // and not in each frame of the fade.
        if (time - Clock.Delta < AD_LIFE_TIME) pages[1].Show(events[Next]);
        float share = (time - AD_LIFE_TIME) / FadeTime;
        Turn(MathF.Min(1f, share));
        if (share < 1f) return;
        (current, time) = (Next, 0f);
        (pages[0], pages[1]) = (pages[1], pages[0]);
        Turn(0f);
    }

    protected override void Paint(Canvas canvas) => canvas.Plane(ground, Area, Colour);

    int Next => (current + 1) % events.Count;

    /// <summary>Fades from the current event, at 0, to the next one, at 1.</summary>
    void Turn(float share) => (pages[0].Alpha, pages[1].Alpha) = (1f - share, share);

    void Open()
    {
        // During a fade this is still the outgoing event, as current moves on when the fade ends.
        EventPageFullPopupModel.Instant.CurrEventPageIndex = current;
        ReferenceManager.ShowSingleEventPagePopup();
    }

    /// <summary>The middle of an event's picture. Until it is loaded, or if there is none, only the title shows.</summary>
    sealed class Page : Widget
    {
        const int Arc = 8;

        static readonly Vector2[] outline = [.. Outline()];
        /// <summary>
        /// A fan around point 0, which works because the outline is convex: its 36 points give 34
        /// triangles. It must stay below outline, since static fields are set in the order they are
        /// written.
        /// </summary>
        static readonly ushort[] triangles =
            [.. Enumerable.Range(1, outline.Length - 2).SelectMany(static i => new ushort[] { 0, (ushort)i, (ushort)(i + 1) })];

        readonly Vector2[] sources = new Vector2[outline.Length];
        readonly Label title = new("", new TextStyle(36, Weight.Bold, Palette.Chalk))
        {
            Pivot = Pivot.Left,
            At = new(-568f, -24f),
            LineWidth = 480,
            Sizing = TextSizing.Shrink,
            Size = (480, 100),
        };

        Textures? holder;
        Texture? shown;

        public Page()
        {
            Size = (BannerWidth, FaceHeight);
            Children = [title];
        }

        public void Show(EventPage page)
        {
            (holder, shown) = (page.Texture, null);
            title.Text = Texts.Get(page.Title.Length > 0 ? page.Title : page.Message);
        }

        protected override void Paint(Canvas canvas)
        {
            // Asked for at each paint, because the texture may arrive after Show. The crop is
            // worked out again only when the texture changes.
            Texture? come = holder?.Texture;
            if (come == null || come == UIDefine.WhiteTexture) return;
            if (shown != come) Crop(shown = come);
            canvas.Mesh(shown, outline, sources, triangles, Colour);
        }

        void Crop(Texture picture)
        {
            // The share of the picture's height that fits at full width. A picture of 1216 by 680
            // gives 0.25, so the middle quarter shows, from 0.375 to 0.625. The limit of 1 keeps
            // the coordinates inside a very wide picture.
            float part = MathF.Min(1f, picture.Width / (float)picture.Height * FaceHeight / BannerWidth);
            for (int i = 0; i < outline.Length; i++)
                sources[i] = new(0.5f + outline[i].X / BannerWidth, 0.5f + outline[i].Y / FaceHeight * part);
        }

        static IEnumerable<Vector2> Outline()
        {
            const float Radius = Corner.Card;
            Vector2 inner = new(BannerWidth / 2f - Radius, FaceHeight / 2f - Radius);
            for (int corner = 0; corner < 4; corner++)
            {
                // The corners run from top right through top left and bottom left to bottom right.
                // Each arc begins at the angle where the last one ended, so the points go round in
                // order.
                Vector2 middle = inner * new Vector2(corner is 0 or 3 ? 1f : -1f, corner < 2 ? 1f : -1f);
                for (int step = 0; step <= Arc; step++)
                {
                    (float sin, float cos) = MathF.SinCos((corner + step / (float)Arc) * MathF.PI / 2f);
                    yield return middle + Radius * new Vector2(cos, sin);
                }
            }
        }
    }
}
