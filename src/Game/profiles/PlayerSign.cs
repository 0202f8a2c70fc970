namespace Felthaven.Game.Profiles;

/// <summary>A player on a piece of cloth: the face on a white ball, name and country, league and club.</summary>
public sealed class PlayerSign : Component
{
    const int FaceSide = 156, BallSide = 240;
    const float NameAt = -166f, LeagueAt = -212f, ClubAt = -254f, Gap = 14f;

    readonly Portrait portrait = new("", FaceSide);
    readonly Badge level = new() { Face = Palette.Ink3, Height = 44, Sides = 16, At = new(72f, -74f) };
    readonly Label name = new("", new TextStyle(32, Weight.Bold, Palette.Chalk)) { Sizing = TextSizing.Shrink };
    readonly Sprite flag = new("", 34, 23);
    readonly Sprite medal = new("", 32, 32), emblem = new("", 32, 32);
    readonly Label league = new("", TextStyles.Money), club = new("", TextStyles.Name);

    public PlayerSign()
    {
        level.Label.FontSize = 22f;
        Children =
        [
            new Slab(Planes.PrizeShadow, 220, 220) { At = new(0f, -8f) },
            new Sprite("UI_BALL_00", BallSide, BallSide), portrait, level, name, flag, medal, league, emblem, club,
        ];
    }

    public void Show(long player, string nickname, string picture, int lv, int grade, int country)
    {
        portrait.Face = DrawnFaces.Of(player);
        portrait.League = LeagueArt.LeagueOf(grade);
        NetData.Instant.DownloadPicture(picture, portrait);
        level.Text = $"{lv}";
        flag.Picture = SpriteNames.FlagSprite(country);
        name.Write(nickname, 250, 42);
        Beside(name, flag, NameAt, before: false);
        medal.Picture = SpriteNames.GradeSprite(grade);
        league.Text = Wording.LeagueName(grade);
        Beside(league, medal, LeagueAt);
    }

    /// <param name="called">The club's name, or a text for a player without one; empty until it is known.</param>
    /// <param name="sign">Number of the club's emblem; 0 for no club.</param>
    public void ShowClub(string called, int sign)
    {
        club.Write(called, 270, 30);
        emblem.On = sign != 0;
        emblem.Picture = sign == 0 ? "" : SpriteNames.ClubEmblemSprite(sign);
        if (emblem.On) Beside(club, emblem, ClubAt);
        else club.At = new(0f, ClubAt);
    }

    /// <summary>Centres a text and its sign together.</summary>
    static void Beside(Label text, Sprite sign, float y, bool before = true)
    {
        float half = (text.Width + Gap + sign.Width) / 2f, side = before ? 1f : -1f;
        text.At = new(side * (half - text.Width / 2f), y);
        sign.At = new(side * (sign.Width / 2f - half), y);
    }
}
