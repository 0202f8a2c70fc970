namespace Felthaven.Game.News.Promotions;

/// <summary>Another game of the house, as large as a room and behind the last one.</summary>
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

    /// <summary>Each time another one, or none.</summary>
    public void Choose()
    {
        game = CrossPromotionModel.Instant.Choose();
        On = game != null;
    }

    /// <summary>The picture may come while one looks. Nothing of it is cut off, whatever its shape.</summary>
    protected override void OnFrame()
    {
        if (game?.Room.Texture is not { } shown || shown == picture.Texture) return;
        picture.Texture = shown;
        float scale = MathF.Min(Width / (float)shown.Width, Height / (float)shown.Height);
        picture.Size = ((int)(shown.Width * scale), (int)(shown.Height * scale));
    }

    protected override void Paint(Canvas canvas) => canvas.Plane(Planes.Panel, Area, Colour);
}
