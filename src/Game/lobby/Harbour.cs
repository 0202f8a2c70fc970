namespace Felthaven.Game.Lobby;

/// <summary>
/// The background of all screens before the lobby: a harbour at night, with a table's far rail as the quay and the cue ball as the moon.
/// The moon rises when the game is ready.
/// </summary>
sealed class Harbour : Component
{
    const float RiseTime = 0.9f;
    const float MoonRise = 292f;
    const float TownAsleep = 0.42f, TableAsleep = 0.5f;
    const float HalfLight = 0.5f;

    /// <summary>
    /// How much closer each letter of the name is to the one before than in a text: large letters would look too far apart.
    /// </summary>
    const float Closer = 3.8f;

    static readonly TextStyle nameStyle = new(108, Weight.Bold, Palette.Chalk);

    readonly Sprite moon = new("title_moon"), town = new("title_town") { TopLeft = (690, 200) };
    readonly Sprite left = new("title_table_left") { TopLeft = (0, 384) }, right = new("title_table_right") { TopLeft = (640, 384) };
    readonly Sprite boat = new("title_boat") { TopLeft = (680, 446) };
    readonly SceneObject name = new("Name") { Position = new(57f, -535f, 0f), Children = [.. Write("Felthaven")] };
    readonly Box shade = new(Palette.Dimmer.WithAlpha(1f), Screen.UnitsWide, Screen.UnitsHigh) { Pivot = Pivot.TopLeft, Alpha = 0f };
    readonly ValueTween rise;

    public Harbour(bool isAwake)
    {
        With = [rise = new ValueTween { To = 1f, Duration = RiseTime, Curve = Curve.EaseOut, Moved = Light, Enabled = false }];
        Children =
        [
            new Slab(Planes.Ground, Screen.UnitsWide, Screen.UnitsHigh) { Pivot = Pivot.TopLeft },
            new Sprite("title_stars") { TopLeft = (960, 50) },
            moon, town, left, right, boat, name, shade,
        ];
        Light(isAwake ? 1f : 0f);
        IsNamed = isAwake;
    }

    /// <summary>Whether the game's name and the boat are shown.</summary>
    public bool IsNamed
    {
        set => name.On = boat.On = value;
    }

    /// <summary>Whether something else is shown in front of the harbour, which is then darker and without its boat.</summary>
    public bool IsBehind
    {
        set
        {
            boat.On = !value;
            AlphaTween.Begin<AlphaTween>(shade.Object, 0.4f, value ? HalfLight : 0f);
        }
    }

    /// <summary>Builds an interface with the harbour and other objects, whose places count from the upper left corner.</summary>
    public static InterfaceRoot Build(Harbour harbour, params ReadOnlySpan<SceneObject> more)
    {
        InterfaceRoot root = InterfaceRoot.WithCamera("Harbour");
        root.Children = [new Panel { Children = [new Anchor(Pivot.TopLeft) { Children = [harbour, .. more] }] }];
        return root;
    }

    public void RiseMoon(Action whenUp)
    {
        rise.WhenFinished = whenUp;
        rise.Reset();
        rise.PlayForward();
    }

    static IEnumerable<SceneObject> Write(string name)
    {
        TextLayout whole = new(name, nameStyle.Size, nameStyle.Weight);
        for (int i = 0; i < name.Length; i++)
        {
            yield return new Label($"{name[i]}", nameStyle) { Pivot = Pivot.Left, At = new(whole.CaretAt(i) - i * Closer, 0) };
        }
    }

    void Light(float share)
    {
        moon.TopLeft = (108, 42 + MoonRise * (1f - share));
        town.Colour = Grey(TownAsleep);
        left.Colour = right.Colour = Grey(TableAsleep);

        Colour Grey(float asleep) => Colour.Black.MixedWith(Colour.White, asleep + (1f - asleep) * share);
    }
}
