namespace Felthaven.Game.Lobby.Home;

/// <summary>A button with a red dot, for something that the player can collect.</summary>
sealed class IconAlert : Pressable
{
    readonly Action open;
    readonly Sprite sign;

    public IconAlert(string picture, Action open)
    {
        this.open = open;
        Name = $"{picture} alert";
        On = false;
        Size = (64, 56);
        Clicked = open;
        Children = [sign = new Sprite(picture, 44, 44), Dot];
    }

    public Badge Dot { get; } = new("!");

    /// <summary>Whether there is a menu for the button to open.</summary>
    public bool CanOpen => ReferenceManager.IsHeard(open);

    protected override void OnLayout()
    {
        sign.At = Area.Centre - new Vector2(0f, 2f * Sunk);
        // A level in the dot is wider than an exclamation mark, and mustn't cover the picture.
        Dot.At = sign.At + new Vector2(MathF.Max(20f, 6f + Dot.Width / 2f), 16f);
    }

    protected override void Paint(Canvas canvas) { }
}
