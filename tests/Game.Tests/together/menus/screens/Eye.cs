namespace Felthaven.Game.Tests.Together.Menus.Screens;

/// <summary>Looks at the screen like a person, and finds texts that can't be read and buttons that can't be pressed.</summary>
static class Eye
{
    /// <summary>In units, of which the screen is 720 high.</summary>
    const float SmallestLetters = 11f;

    /// <summary>The share of their size that letters keep at least when they have to shrink.</summary>
    const float MostShrunk = 0.62f;

    const float LargestIcon = 45f;

    /// <summary>Things may stand out of others or reach into them by so many units.</summary>
    const float Tolerance = 1f;

    /// <summary>Returns a sentence for each fault.</summary>
    public static string[] Faults()
    {
        List<Sight> all = Sight.All();
        List<string> faults = [];
        for (int i = 0; i < all.Count; i++)
        {
            faults.AddRange(FaultsOfText(all, i));
            SceneObject thing = all[i].Widget.Object;
            bool isForPresses = thing.Get<Button>() is { Usable: true } || thing.Get<TextInput>() != null;
            if (isForPresses && thing.Get<HitArea>() is { } area && FaultOfButton(all[i], area) is { } fault) faults.Add(fault);
        }

        return [.. faults];
    }

    static IEnumerable<string> FaultsOfText(List<Sight> all, int place)
    {
        Sight text = all[place];
        if (text.Lines.All(line => line.CutBy(text.View).IsEmpty)) yield break;
        TextLayout writing = ((Label)text.Widget).Writing;
        if (text.LetterSize < SmallestLetters || writing.SizeInUse < writing.Size * MostShrunk) yield return $"{text} is too small.";
        if (writing.Lines[^1].To < writing.Letters.Count) yield return $"{text} lacks its last lines.";
        if (!text.IsInList && Leaves(text, Sight.Whole)) yield return $"{text} leaves the screen.";
        if (GroundOf(all, place) is { } ground && Leaves(text, ground.Place)) yield return $"{text} leaves {ground}.";
        foreach (Sight icon in all.Take(place).Where(below => IsIconUnder(text, below))) yield return $"{text} lies over {icon}.";
        foreach (Sight above in all.Skip(place + 1).Where(above => Hides(above, text))) yield return $"{above} lies over {text}.";
    }

    static string? FaultOfButton(Sight button, HitArea area)
    {
        Rect face = Sight.PlaceOf(area), seen = face.CutBy(button.View);
        if (seen.IsEmpty) return null;
        // A list may show a part of a button.
        if (!Holds(seen, face)) return button.IsInList ? null : $"{button} leaves the screen.";
        foreach ((float right, float up) in new[] { (0.5f, 0.5f), (0.1f, 0.5f), (0.9f, 0.5f), (0.5f, 0.1f), (0.5f, 0.9f) })
        {
            Vector2 point = new Vector2(face.Left + (face.Width * right), face.Bottom + (face.Height * up))
                - new Vector2(Sight.Whole.Left, Sight.Whole.Bottom);
            SceneObject? top = HitAreas.Topmost(point * Screen.PixelsPerUnit);
            // A list can be moved until its buttons are free.
            bool isFree = IsIn(top, button.Widget.Object) || (button.IsInList && top?.GetInParents<Panel>() != button.Widget.Panel);
            if (!isFree) return $"{(top == null ? "Nothing" : Sight.NameOf(top))} takes presses on {button}.";
        }

        return null;
    }

    static bool Hides(Sight above, Sight text)
    {
        // A list can be moved until its texts are free.
        if (text.IsInList && above.View != text.View) return false;
        // A picture that holds the whole text is a frame around it.
        if (above.Widget is Sprite or Picture && !Leaves(text, above.Place)) return false;
        // Letters of a title may stand close.
        float least = MathF.Max(1.5f, text.LetterSize * 0.09f);
        return above.Lines.Prepend(above.Place)
            .Any(other => text.Lines.Any(line => Shared(line, other) is var shared && shared.Width > least && shared.Height > least));

        Rect Shared(Rect line, Rect other) => line.CutBy(text.View).CutBy(other.CutBy(above.View));
    }

    /// <summary>Whether a text runs into an icon beside it. On larger pictures texts may stand.</summary>
    static bool IsIconUnder(Sight text, Sight below) =>
        below.Widget is Sprite && below.Place.Width < LargestIcon && below.View == text.View && text.Lines.Any(line =>
            !Holds(below.Place, line) && line.CutBy(below.Place) is var shared
            && shared.Width > below.Place.Width / 4f && shared.Height > line.Height / 2f);

    /// <summary>Finds the plane on which a text stands.</summary>
    static Sight? GroundOf(List<Sight> all, int place)
    {
        Sight text = all[place];
        return all.Take(place).LastOrDefault(below => below.Widget is not (Sprite or Picture) && text.Lines.Any(line =>
            line.CutBy(text.View).CutBy(below.Place) is { Width: > 3f } part && part.Height > line.Height / 2f));
    }

    static bool Leaves(Sight text, Rect whole) =>
        text.Lines.Any(line => line.CutBy(text.View) is { IsEmpty: false } seen && !Holds(whole, whole == Sight.Whole ? line : seen));

    static bool Holds(Rect whole, Rect part) =>
        part.CutBy(whole.Grown(Tolerance)) is var held && held.Width > part.Width - 0.01f && held.Height > part.Height - 0.01f;

    static bool IsIn(SceneObject? one, SceneObject whole)
    {
        while (one != null && one != whole) one = one.Parent;
        return one != null;
    }
}
