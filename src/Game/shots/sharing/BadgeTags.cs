/*
 * Stacks up to three rows of badge and title around the component's own centre. The rows are built
 * once and kept: Show switches on as many as there are badges, places them and hands each its
 * badge, so the same tags can serve one shot after another.
 */
namespace Felthaven.Game.Shots.Sharing;

/// <summary>The badges of a shared shot, one below the other, each with its title.</summary>
sealed class BadgeTags : Component
{
    const int Most = 3;
    const float Step = 48f;

    readonly Tag[] tags = [.. Enumerable.Range(0, Most).Select(static _ => new Tag())];

    public BadgeTags() => Children = [.. tags];

    public void Show(IReadOnlyList<BS_BESTSHOT_THUMB> badges)
    {
        for (int i = 0; i < Most; i++)
        {
            tags[i].On = i < badges.Count;
            // Centres the rows in use: three lie at 48, 0 and -48, two at 24 and -24, one at 0.
            // The count isn't capped here, so callers must pass at most Most badges.
            tags[i].At = new Vector2(0f, ((badges.Count - 1) / 2f - i) * Step);
            if (i < badges.Count) tags[i].Show(badges[i]);
        }
    }

    sealed class Tag : Widget
    {
        const int Wide = 140, High = 42;

        static readonly PlaneStyle plane = new() { Radius = PlaneStyle.Round, Face = Palette.Ink0.WithAlpha(0.6f) };

        readonly ShotBadge badge = new(High) { At = new Vector2((High - Wide) / 2f, 0f) };
        readonly Label title = new("", TextStyles.Caption with { Colour = Palette.Chalk })
        {
            // The badge fills the leftmost 42 of 140, from -70 to -28; the title starts 5 further
            // right.
            Pivot = Pivot.Left,
            At = new Vector2(High + 5f - Wide / 2f, 0f),
            Sizing = TextSizing.Shrink,
            Size = (Wide - High - 14, High),
        };

        public Tag()
        {
            Size = (Wide, High);
            Children = [badge, title];
        }

        public void Show(BS_BESTSHOT_THUMB shown)
        {
            badge.Set(shown);
            title.Text = Texts.Get($"{shown.Icon_Title}");
        }

        protected override void Paint(Canvas canvas) => canvas.Plane(plane, Area, Colour);
    }
}
