/*
 * Shows one shared shot and can be filled again with another, so Show sets each part that depends
 * on the shot, including those that may be left from the last one. Several parts are placed by the
 * measured width of their neighbours, which fixes the order: a text is set first, then what stands
 * beside it is placed. The button hands the shot to Watched.
 */
namespace Felthaven.Game.Shots.Sharing;

/// <summary>
/// A shared shot: its badges on the cloth, or the emblem of its game if it has none, who has played it, and how many like it.
/// </summary>
sealed class SharedShotCard : ShotCard
{
    const int FaceSide = 41, Field = 262;

    readonly Sprite game = new("", 88, 88) { At = Sheet.Place(ClothWide / 2f, 79f) };
    readonly BadgeTags badges = new() { At = Sheet.Place(75f, 79f) };
    readonly PlayerFace face = new(FaceSide) { At = Sheet.Place(190f, 38f) };
    readonly Label name = new("", TextStyles.Money)
    {
        Name = "Player",
        Pivot = Pivot.Left,
        At = Sheet.Place(232f, 27f),
        Sizing = TextSizing.Shrink,
        Size = (150, 24),
    };
    readonly Sprite flag = new("", 24, 16);
    readonly Sprite emblem = new("", 22, 22) { At = Sheet.Place(242f, 51f) };
    readonly Label club = new("", TextStyles.Caption) { Pivot = Pivot.Left, Sizing = TextSizing.Shrink, Size = (168, 20) };
    readonly Sprite heart = new("heart", 20, 20) { At = Sheet.Place(176f, 87f) };
    readonly Label likes = new("", TextStyles.Number) { Name = "Likes", Pivot = Pivot.Left, At = Sheet.Place(192f, 87f) };
    readonly Label behind = new("", TextStyles.Caption with { EvenDigits = true }) { Name = "Behind", Pivot = Pivot.Left };
    readonly Label time = new("", TextStyles.Caption)
    {
        Pivot = Pivot.Right,
        At = Sheet.Place(428f, 87f),
        Sizing = TextSizing.Shrink,
        Height = 20,
    };
    readonly MenuButton watch = new(Say.Watch, size: ButtonSize.Small) { Name = "Watch", Width = Field, At = Sheet.Place(297f, 126f) };

    /// <summary>
    /// Null until the first Show. The button passes it on as not null, so a card must be filled
    /// before it can be clicked.
    /// </summary>
    SharedShot? shot;

    public SharedShotCard()
    {
        Name = "Shared shot";
        watch.Clicked = () => Watched?.Invoke(shot!);
        Children = [game, badges, face, name, flag, emblem, club, heart, likes, behind, time, watch];
    }

    public Action<SharedShot>? Watched { get; init; }

    public void Show(SharedShot shot, Discipline played)
    {
        this.shot = shot;
        Cloth = played.Colour;
        game.Picture = played.Emblem;
        game.On = shot.Badges == 0;
        badges.Show([.. SharedShot.BadgesOf(shot.Badges)]);
        face.Show(shot.Player, shot.Picture, shot.Grade, shot.Level);
        name.Text = shot.Name;
        // Also set for an unknown country, where it is empty: the card may have shown another player's flag before.
        flag.Picture = SpriteNames.FlagSprite(shot.Country);
        // A long name is shrunk to its box, so no more than the box counts: for 200 in a box of
        // 150 the flag's centre is 172 from the name's start, which leaves a gap of 10.
        flag.At = name.At + new Vector2(MathF.Min(name.Writing.Width, name.Width) + 22f, 0f);
        emblem.On = shot.Club != "";
        emblem.Picture = SpriteNames.ClubEmblemSprite(shot.Emblem);
        club.Text = emblem.On ? shot.Club : Texts.Get(Say.PlayerWithoutClub);
        // Without a club, the text moves left into the emblem's place.
        club.At = Sheet.Place(emblem.On ? 258f : 232f, 51f);
        // Looked up in the likes remembered on this device, not in the server's row; once those
        // are forgotten, a liked shot shows as not liked.
        bool isLiked = SharedShots.IsLiked(shot.Serial);
        heart.Colour = isLiked ? Palette.RedLight : Palette.QuietOnInk;
        likes.Text = AmountText.ConvertNumberText(shot.Likes);
        // Blank both for null, in the list of the best, and for 0, when no shot has more likes. A
        // gap of 5 reads (-5).
        behind.Text = shot.Behind is { } gap and not 0 ? $"({-gap})" : "";
        behind.At = likes.At + new Vector2(likes.Writing.Width + 8f, 0f);
        // The time gets what is left between the gap text and its own right edge, so it shrinks
        // rather than runs into the likes. Both texts before it must be set and placed by now.
        time.Width = (int)(time.At.X - behind.At.X - behind.Writing.Width - Space.Near);
        time.Text = shot.HasWon ? Texts.Get(Say.ChosenAsBestShot) : RemainingTime.Past(shot.Seconds);
        watch.Text = Texts.Get(isLiked ? Say.Liked : Say.Watch);
    }
}
