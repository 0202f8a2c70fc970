/*
 * Shows one team member as a ball with portrait and suit, or a ghostly outline if the place is
 * empty. Set switches between the two states, and the stored character decides which plane Paint
 * uses and whose details a press opens.
 */
namespace Felthaven.Game.Characters;

/// <summary>A place in the team: a ball with the character's face, or an empty outline. A press shows the character's details.</summary>
sealed class TeamPlace : Pressable
{
    const int Side = 80, Ring = 4;

    static readonly PlaneStyle ball = Planes.White with
    {
        Face = Palette.Chalk,
        Side = Palette.ChalkSide,
        Depth = 4f,
        Shadow = new PlaneShadow(4, 6, 0.45f),
    };
    static readonly PlaneStyle ghost = new()
    {
        Radius = PlaneStyle.Round,
        Face = Palette.Chalk.WithAlpha(0.26f),
        Edge = new EdgeLine(3, new GradientStop(0, Palette.Chalk)),
    };

    readonly Portrait face = new("", Side - 2 * Ring);
    readonly SuitSign suit = new(27) { Ring = 2.5f, At = new(29f, -29f) };

    CharacterData_Global? character;

    public TeamPlace()
    {
        Size = (Side, Side);
        // The character is null in an empty place; Set makes such a place unusable, so keep the
        // two together.
        Clicked = () => ReferenceManager.ShowCharInfoPopup(character!);
        Children = [face, suit];
        // Comes after Children, so that a new place starts hidden and unusable like any emptied
        // one.
        Set(null);
    }

    public void Set(CharacterData_Global? shown)
    {
        character = shown;
        face.On = suit.On = Usable = shown != null;
        Name = shown == null ? "Free place" : $"Team {shown.charIndex}";
        // Portrait and suit keep their last values here, as both are switched off.
        if (shown == null) return;
        face.Face = shown.Table.Portrait_name;
        suit.Suit = shown.CharacterType;
    }

    protected override void Paint(Canvas canvas) => canvas.Plane(character == null ? ghost : ball, Area, Colour);
}
