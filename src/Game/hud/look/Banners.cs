namespace Felthaven.Game.Hud.Look;

static class Banners
{
    const float InTime = 0.22f;

    /// <summary>Adds a banner with large letters in the middle of the table, hidden at first, and returns its label.</summary>
    public static Label AddLarge(SceneObject holder, string name, PlaneStyle plane, TextStyle letters)
    {
        Label text = new("", letters) { Name = "Text", At = new(0f, 4f), Sizing = TextSizing.Shrink, Size = (560, 72) };
        holder.Children =
        [
            new Slab(plane, 640, 128)
            {
                Name = name,
                At = new(0f, -44f),
                On = false,
                With =
                [
                    new ScaleTween { From = new Vector3(1.12f, 1.12f, 1f), Duration = InTime, Curve = Curve.EaseOut, Enabled = false },
                    new AlphaTween { From = 0f, Duration = InTime, Curve = Curve.EaseOut, Enabled = false },
                ],
                Children = [text],
            },
        ];
        return text;
    }
}
