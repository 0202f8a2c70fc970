namespace Felthaven.Game.Hud.Look;

/// <summary>The result of a race: the place, points and winnings of each racer.</summary>
public sealed class RaceResultCard : Component
{
    const int Places = 4;
    const int Wide = 780, High = 396;
    const float TitleBelowTop = 56f, FirstRow = 132f, RowStep = 66f;

    readonly Dimmer back = new() { Name = "Back", On = false };
    readonly Label title = new("", TextStyles.Title.OnChalk()) { Name = "Title", Sizing = TextSizing.Shrink, Size = (Wide - 64, 44) };
    readonly RaceRow[] rows = [.. Enumerable.Range(1, Places).Select(static place => new RaceRow(Wide - 56) { Name = $"Place{place}" })];
    readonly Slab notice;

    public RaceResultCard()
    {
        Name = "RaceResultCard";
        Children =
        [
            back,
            notice = new Slab(Planes.PopUp, Wide, High)
            {
                Name = "Result",
                At = new(0f, -20f),
                On = false,
                With = [new ScaleTween { From = new Vector3(0.94f, 0.94f, 1f), Duration = 0.22f, Curve = Curve.EaseOut, Enabled = false }],
                Children = [title, .. rows],
            },
        ];
    }

    /// <param name="racers">From the first place to the last. If the player isn't among the first four, the fourth row shows them.</param>
    public void Show(string text, IReadOnlyList<Player> racers)
    {
        back.On = notice.On = true;
        title.Text = text;
        int lines = Math.Min(Places, racers.Count);
        notice.Height = High - (int)RowStep * (Places - lines);
        float top = notice.Height / 2f;
        title.At = new(0f, top - TitleBelowTop);
        int own = racers.ToList().FindIndex(static racer => racer.arrayIndex == 0);
        for (int line = 0; line < Places; line++)
        {
            int place = line == Places - 1 && own > line ? own : line;
            rows[line].At = new(0f, top - FirstRow - RowStep * line);
            rows[line].Show(place < racers.Count ? racers[place] : null, place);
        }

        notice.Object.RestartTweens();
    }
}
