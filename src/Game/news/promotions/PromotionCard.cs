namespace Felthaven.Game.News.Promotions;

/// <summary>Promotes another game at the end of a list of rooms, as large as a room's card.</summary>
sealed class PromotionCard : Pressable
{
    readonly Picture picture = new();

    PromotedGame? game;

    public PromotionCard(int width, int height)
    {
        Name = "Promotion";
        Size = (width, height);
        Clicked = () => game?.Open();
        Children = [picture];
    }

    /// <summary>Picks a game by chance. Without any the card is hidden.</summary>
    public void Choose()
    {
        game = CrossPromotionModel.Instant.Choose();
        On = game != null;
    }

    /// <summary>Shows the picture as soon as it has come, whole, whatever its proportions are.</summary>
    protected override void OnFrame()
    {
        if (game?.Room.Texture is not { } shown || shown == picture.Texture) return;
        picture.Texture = shown;
        float scale = MathF.Min(Width / (float)shown.Width, Height / (float)shown.Height);
        picture.Size = ((int)(shown.Width * scale), (int)(shown.Height * scale));
    }

    protected override void Paint(Canvas canvas) => canvas.Plane(Planes.Panel, Area, Colour);
}
