namespace Felthaven.Game.Hud.Look;

/// <summary>What is said once: which balls one plays, who has won, how a mission went.</summary>
static class Banners
{
    const float InTime = 0.22f;

    /// <summary>Drops in front of the prize, between the players, and shows the balls it speaks of.</summary>
    public static BallGroupBanner BallGroup(Action finished) => new(finished);

    /// <summary>Large letters in the middle of the table; the game is over or waits.</summary>
    public static Label Large(SceneObject holder, string name, PlaneStyle plane, TextStyle letters)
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
