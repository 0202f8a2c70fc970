using System.Globalization;

namespace Felthaven.Game.Clubs;

/// <summary>
/// The upper part of a club's card, in the colour of its emblem: name, country, level, members, and whether anybody may join.
/// </summary>
sealed class ClubHead : Widget
{
    public const int HeadWidth = 408, HeadHeight = 132;

    const float Round = Corner.Card, SightsAway = 27f;
    const int Sights = 12;

    static readonly Sheet sheet = new(HeadWidth, HeadHeight);
    static readonly PlaneStyle foot = new() { Foot = new FootShade(72f, Palette.Ink0.WithAlpha(0.5f)), Radius = 0f };
    static readonly Colour gold = 0xFFE79A;

    readonly Sprite emblem = new("", 104, 104) { At = sheet.Place(72, 67) };
    readonly Label name = new("", TextStyles.Question)
    {
        Name = "Club name",
        Pivot = Pivot.Left,
        At = sheet.Place(136, 38),
        Sizing = TextSizing.Shrink,
        Size = (194, 36),
    };
    readonly Sprite flag = new("", 30, 20) { At = sheet.Place(151, 72) };
    readonly Label country = new("", TextStyles.Label)
    {
        Pivot = Pivot.Left,
        At = sheet.Place(174, 72),
        Sizing = TextSizing.Shrink,
        Size = (164, 22),
    };
    readonly Label members = new("", TextStyles.Label)
    {
        Pivot = Pivot.Left,
        At = sheet.Place(136, 104),
        Sizing = TextSizing.Shrink,
        Size = (136, 22),
    };
    readonly Label joining = new("", TextStyles.Label)
    {
        Pivot = Pivot.Right,
        At = sheet.Place(388, 104),
        Sizing = TextSizing.Shrink,
        Size = (112, 22),
    };
    readonly Sprite ball = new("UI_BALL_00", 40, 40) { At = sheet.Place(366, 42) };
    readonly Label level = new("", TextStyles.Money.OnChalk());

    PlaneStyle cloth = Planes.Cloth(Palette.Ink2, Round);

    public ClubHead()
    {
        Size = (HeadWidth, HeadHeight);
        ball.Children = [level];
        Children = [emblem, name, flag, country, members, joining, ball];
        ShowNothing();
    }

    /// <summary>Whether the club's points count double at present. A ring of marks round the level shows it.</summary>
    public bool HasBonus { get; set; }

    /// <summary>Leaves out members and joining, for a form that has other controls there.</summary>
    public bool IsPlain
    {
        init => members.On = joining.On = !value;
    }

    public void Show(ClubData club)
    {
        cloth = Planes.Cloth(ClubEmblems.ClothOf(club.Emblem), Round);
        foreach (SceneObject part in new SceneObject[] { emblem, flag, ball }) part.On = true;
        emblem.Picture = club.EmblemSprite;
        name.Text = club.Name;
        flag.Picture = club.FlagSprite;
        country.Text = club.FlagName;
        members.Text = club.MemberText;
        joining.Text = club.JoinText;
        level.Text = club.Level.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Shows only the empty background.</summary>
    public void ShowNothing()
    {
        cloth = Planes.Cloth(Palette.Ink2, Round);
        foreach (SceneObject part in new SceneObject[] { emblem, flag, ball }) part.On = false;
        name.Text = country.Text = members.Text = joining.Text = "";
        HasBonus = false;
    }

    protected override void Paint(Canvas canvas)
    {
        Rect area = Area;
        canvas.PushClip(area);
        // The plane reaches below the clipped area, so only its upper corners are round.
        canvas.Plane(cloth, Rect.Between(area.Left, area.Bottom - Round, area.Right, area.Top), Colour);
        canvas.Plane(foot, area, Colour);
        canvas.PopClip();
        if (!HasBonus) return;
        for (int i = 0; i < Sights; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / Sights);
            float side = i % 3 == 0 ? 7.2f : 4.4f;
            canvas.Sprite("sight", Rect.Centred(ball.At + SightsAway * new Vector2(cosine, sine), side, side), gold.Faded(Colour.Alpha));
        }
    }
}
