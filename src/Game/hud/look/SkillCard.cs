namespace Felthaven.Game.Hud.Look;

/// <summary>
/// Shows a character who helps in a match, and what the help brings. The card lies on the rail, where it covers no ball, and disappears by
/// itself.
/// </summary>
public sealed class SkillCard : Slab
{
    /// <summary>Sized so that two cards fit between two pockets.</summary>
    const int Wide = 202, High = 64, FigureSide = 68, WordsWide = 112;
    const float Edge = 8f, Apart = 210f, Words = 78f;
    const float InTime = 0.22f, Stay = 1.7f, OutTime = 0.14f;

    readonly int place;
    readonly float delay;
    readonly MovingFigure figure = new(FigureSide) { At = new(Edge + (FigureSide - Wide) / 2f, 3f - High / 2f) };
    readonly Label name = new("", TextStyles.Label.OnChalk())
    {
        Pivot = Pivot.Left,
        At = new(Words - Wide / 2f, 16f),
        Sizing = TextSizing.Shrink,
        Size = (WordsWide, 22),
    };
    readonly Sprite icon = new("", 26, 26) { At = new(Words + 13f - Wide / 2f, -9f) };
    readonly Label amount = new("", TextStyles.Money.OnChalk())
    {
        Name = "SkillAmount",
        Pivot = Pivot.Left,
        At = new(Words + 32f - Wide / 2f, -9f),
        Sizing = TextSizing.Shrink,
        Size = (WordsWide - 32, 24),
    };

    /// <param name="place">0 for the card nearest to the shooter's panel.</param>
    /// <param name="delay">Seconds until the card appears.</param>
    public SkillCard(int place, float delay) : base(Planes.ChalkCard, Wide, High)
    {
        (this.place, this.delay) = (place, delay);
        Name = "SkillCard";
        On = false;
        With =
        [
            new ScaleTween { From = new Vector3(0.9f, 0.9f, 1f), Delay = delay, Duration = InTime, Curve = Curve.EaseOut, Enabled = false },
            new AlphaTween { From = 0f, Delay = delay, Duration = InTime, Curve = Curve.EaseOut, Enabled = false },
            new AlphaTween { From = 1f, To = 0f, Delay = delay + InTime + Stay, Duration = OutTime, WhenFinished = Leave, Enabled = false },
        ];
        Children = [figure, name, icon, amount];
    }

    /// <param name="who">Sprite of the character's figure.</param>
    /// <param name="called">The character's name.</param>
    /// <param name="what">The character's skill.</param>
    /// <param name="brings">The amount that the skill brings; if empty, the skill's name is shown instead.</param>
    /// <param name="side">-1 if the shooter's panel is the left one, 1 if it is the right one.</param>
    public void Show(string who, string called, BS_CHAR_SKILL_GLOBAL what, string brings, int side)
    {
        // The third card lies beyond the middle pocket.
        Vector2 nearest = HintDisplayUI.RailHalf(side) + new Vector2(side * Apart / 2f, 0f);
        At = place < 2
            ? nearest - new Vector2(side * place * Apart, 0f)
            : HintDisplayUI.RailHalf(-side) + new Vector2(side * Apart / 2f, 0f);
        figure.Figure = who;
        figure.Jump(delay + InTime);
        name.Text = called;
        icon.Picture = what.SkillIcon;
        amount.Text = brings == "" ? Texts.Get(what.SkillName) : brings;
        On = true;
        Object.RestartTweens();
        Alpha = 0f;
    }

    void Leave() => On = false;
}
