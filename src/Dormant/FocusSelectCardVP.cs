// Dormant until the data tables contain characters with six grades, and a menu lets the player choose one.
namespace Felthaven.Game.Dormant;

/// <summary>The frame around the chosen card of several.</summary>
sealed class FocusSelectCardVP : Widget
{
    const float Wide = 3f;

    /// <summary>Distance from the card, which may have a frame of its own.</summary>
    const float Away = 11f;

    static readonly PlaneStyle frame = new()
    {
        Radius = Corner.Card + Away,
        Edge = new EdgeLine(Wide, new GradientStop(0f, Palette.Chalk)),
    };

    public FocusSelectCardVP()
    {
        Size = (CharacterCardVP.CardWidth, CharacterCardVP.CardHeight);
        On = false;
    }

    /// <summary>The character whose card was last given the frame.</summary>
    public GradedCharacter? Chosen { get; private set; }

    /// <summary>Moves the frame to a card. An empty card hides it.</summary>
    public void SetFocus(CharacterCardVP card)
    {
        Object.AttachTo(card, keepPose: false);
        On = card.Character != null;
        Chosen = card.Character ?? Chosen;
    }

    protected override void Paint(Canvas canvas) => canvas.Plane(frame, Area.Grown(Away), Colour);
}
