/*
 * Announces a replay with a face and the player's name, then removes itself. `Show` fills both in
 * and restarts three tweens: two bring the banner in, and the last fades it out and calls `Leave`,
 * so nobody has to close it.
 */
namespace Felthaven.Game.Hud.Look;

/// <summary>Says before a replay whose shot it is, beside one of that player's characters.</summary>
public sealed class ReplayBanner : Slab
{
    const int Wide = 440, High = 132, Edge = 30, FaceSide = 84;
    const float InTime = 0.22f, Stay = 1.6f, OutTime = 0.14f;

    readonly Portrait face = new("", FaceSide) { At = new((-Wide / 2f) + Edge + (FaceSide / 2f), 3f) };
    /// <summary>
    /// Starts at -76, one edge to the right of the face, and is 266 wide, so it ends at 190, one
    /// edge before the card's right side.
    /// </summary>
    readonly Label name = new("", TextStyles.Question.OnChalk())
    {
        Name = "ReplayName",
        Pivot = Pivot.Left,
        At = new((-Wide / 2f) + (2 * Edge) + FaceSide, -10f),
        Sizing = TextSizing.Shrink,
        Size = (Wide - (3 * Edge) - FaceSide, 36),
    };

    public ReplayBanner()
        : base(Planes.ChalkCard, Wide, High)
    {
        Name = "ReplayBanner";
        At = new(0f, -44f);
        On = false;
        // The last fade starts after 1.82 s and ends at 1.96 s. Only then is the banner switched
        // off.
        With =
        [
            new ScaleTween { From = new Vector3(0.94f, 0.94f, 1f), Duration = InTime, Curve = Curve.EaseOut, Enabled = false },
            new AlphaTween { From = 0f, Duration = InTime, Curve = Curve.EaseOut, Enabled = false },
            new AlphaTween { From = 1f, To = 0f, Delay = InTime + Stay, Duration = OutTime, WhenFinished = Leave, Enabled = false },
        ];
        Children =
        [
            face, name,
            new Label("", TextStyles.Label.OnChalk()) { Key = Say.Replay, Pivot = Pivot.Left, At = name.At + new Vector2(0f, 34f) },
        ];
    }

    /// <param name="character">For an unknown one a drawn face is shown.</param>
    /// <param name="player">Name of the player whose shot it is.</param>
    public void Show(int character, string player)
    {
        face.Face = TableUtil.Find<BS_CHAR_GLOBAL>(character)?.Portrait_name ?? DrawnFaces.Of(0);
        name.Text = player;
        On = true;
        Object.RestartTweens();
        // Comes last, so that the banner is invisible until the fade-in takes over.
        Alpha = 0f;
    }

    void Leave() => On = false;
}
