/*
 * Shows a character's round portrait with a level badge, and below it the stat that it helps and
 * by how much. Set fills in everything and keeps the character, which a press then hands to
 * ReferenceManager.ShowCharInfoPopup. Set may be called again for another character.
 */
namespace Felthaven.Game.Cues.Detail;

/// <summary>A character of the team that improves each of its player's cues. A press in the lobby shows its details.</summary>
sealed class HelpingCharacter : Pressable
{
    const int Side = 84;

    static readonly PlaneStyle pill = new()
    {
        Radius = PlaneStyle.Round,
        Face = Palette.Ink2,
        Edge = new EdgeLine(2, new GradientStop(0, Palette.Chalk)),
    };

    static readonly PlaneStyle disc = new() { Radius = PlaneStyle.Round, Face = Palette.Ink2 };

    readonly Portrait face = new("", Side);
    readonly Label level = new("", TextStyles.Badge with { Colour = Palette.Chalk, EvenDigits = true });
    readonly Slab levelPlace = new(pill, 58, 26) { At = new(0f, -44f) };
    readonly Label kind = new("", TextStyles.Label.OnChalk() with { Colour = Palette.QuietOnChalk })
    {
        At = new(0f, -80f),
        Sizing = TextSizing.Shrink,
        Size = (126, 22),
    };
    readonly Label value = new("", TextStyles.SmallCard.OnChalk() with { EvenDigits = true }) { At = new(0f, -108f) };

    CharacterData_Global? who;

    public HelpingCharacter()
    {
        // Six units more than the portrait, so the disc drawn by Paint shows as a rim of three
        // units around it. The two labels at -80 and -108 lie below this area.
        Size = (Side + 6, Side + 6);
        Clicked = Open;
        levelPlace.Children = [level];
        Children = [face, levelPlace, kind, value];
    }

    public void Set(CharacterData_Global character, CueStat helps, int by)
    {
        who = character;
        // At the table there is no pop-up with the character's details.
        Object.Get<HitArea>()!.Enabled = ReferenceManager.IsHeard(ReferenceManager.ShowCharInfoPopup);
        Name = $"Helper {character.charIndex}";
        face.Face = character.Table.Portrait_name;
        level.Text = LevelText.Of(character.charLevel);
        kind.Text = Texts.Get(CueStatBars.NameOf(helps));
        value.Text = $"+{by}";
    }

    protected override void Paint(Canvas canvas) => canvas.Plane(disc, Area, Colour);

    void Open()
    {
        // There is no character before the first Set, and a press then does nothing. Set switches
        // the hit area off where nobody listens for the pop-up.
        if (who != null) ReferenceManager.ShowCharInfoPopup(who);
    }
}
