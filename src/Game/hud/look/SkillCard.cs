namespace Felthaven.Game.Hud.Look;

/// <summary>A character who helps in a match: he jumps for joy behind the card that tells what he brings. He goes by himself.</summary>
public sealed class SkillCard : Slab
{
    const int Wide = 184, High = 116, FigureSide = 176;
    const float UsualY = -96f;
    const float InTime = 0.22f, Stay = 1.7f, OutTime = 0.14f, Row = -28f;

    readonly float x, delay;
    readonly MovingFigure figure = new(FigureSide) { At = new(0f, High / 2f - 36f) };
    readonly Label name = new("", Letters.Item.OnChalk()) { At = new(0f, 34f), Sizing = TextSizing.Shrink, Size = (Wide - 24, 26) };
    readonly Label skill = new("", Letters.Caption.OnChalk()) { At = new(0f, 9f), Sizing = TextSizing.Shrink, Size = (Wide - 24, 20) };
    readonly Sprite icon = new("", 30, 30);
    readonly Label amount = new("", Letters.Item.OnChalk()) { Name = "SkillAmount", Pivot = Pivot.Left };

    /// <param name="x">Right of the middle.</param>
    /// <param name="delay">Seconds until he comes.</param>
    public SkillCard(float x, float delay)
    {
        (this.x, this.delay) = (x, delay);
        Name = "SkillCard";
        Size = (Wide, High);
        At = new(x, UsualY);
        On = false;
        With =
        [
            new ScaleTween { From = new Vector3(0.9f, 0.9f, 1f), Delay = delay, Duration = InTime, Curve = Curve.EaseOut, Enabled = false },
            new AlphaTween { From = 0f, Delay = delay, Duration = InTime, Curve = Curve.EaseOut, Enabled = false },
            new AlphaTween { From = 1f, To = 0f, Delay = delay + InTime + Stay, Duration = OutTime, WhenFinished = Leave, Enabled = false },
        ];
        Children = [figure, new Slab(Planes.ChalkCard, Wide, High), name, skill, icon, amount];
    }

    /// <summary>Card and figure, where they stand on an empty table.</summary>
    public Rect Usual => Rect.Between(x - Wide / 2f, UsualY - High / 2f, x + Wide / 2f, UsualY + High / 2f - 36f + FigureSide);

    public void Move(Vector2 from) => At = new Vector2(x, UsualY) + from;

    /// <param name="who">Sprite of his figure.</param>
    /// <param name="called">His name.</param>
    /// <param name="what">What he can do.</param>
    /// <param name="brings">How much; may be empty.</param>
    public void Show(string who, string called, BS_CHAR_SKILL_GLOBAL what, string brings)
    {
        figure.Figure = who;
        figure.Jump(delay + InTime);
        name.Text = called;
        skill.Text = Texts.Get(what.SkillName);
        icon.Picture = what.SkillIcon;
        amount.Text = brings;
        On = true;
        Object.RestartTweens();
        Alpha = 0f;
    }

    /// <summary>Icon and amount stand in the middle together.</summary>
    protected override void OnLayout()
    {
        float wide = amount.Text == "" ? 0f : 6f + amount.Writing.Width;
        icon.At = new(-wide / 2f, Row);
        amount.At = icon.At + new Vector2(21f, 0f);
    }

    void Leave() => On = false;
}
