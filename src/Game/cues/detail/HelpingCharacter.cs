namespace Felthaven.Game.Cues.Detail;

/// <summary>A character of the team that makes each cue of its player better.</summary>
sealed class HelpingCharacter : Component
{
    const int Side = 84;

    static readonly PlaneStyle pill = new() { Radius = PlaneStyle.Round, Face = Palette.Ink2, Edge = new EdgeLine(2, new GradientStop(0, Palette.Chalk)) };

    readonly Portrait face = new("", Side);
    readonly Label level = new("", Letters.Badge with { Colour = Palette.Chalk, EvenDigits = true });
    readonly Slab levelPlace = new(pill, 58, 26) { At = new(0f, -44f) };
    readonly Label kind = new("", Letters.Label.OnChalk() with { Colour = Palette.QuietOnChalk }) { At = new(0f, -80f), Sizing = TextSizing.Shrink, Size = (126, 22) };
    readonly Label value = new("", Letters.SmallCard.OnChalk() with { EvenDigits = true }) { At = new(0f, -108f) };

    public HelpingCharacter()
    {
        levelPlace.Children = [level];
        Children = [new Slab(Planes.White, Side + 6, Side + 6) { Colour = Palette.Ink2 }, face, levelPlace, kind, value];
    }

    public void Set(CharacterData_Global character, CueStat helps, int by)
    {
        face.Face = character.Table.Portrait_name;
        level.Text = $"LV. {character.charLevel}";
        kind.Text = Texts.Get(CueStatBars.NameOf(helps));
        value.Text = $"+{by}";
    }
}
