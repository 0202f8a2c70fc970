namespace Felthaven.Game.Lobby.Home;

/// <summary>A sign with a red dot: press it and collect.</summary>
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

    /// <summary>Somebody has built what it leads to.</summary>
    public bool CanOpen => ReferenceManager.IsHeard(open);

    protected override void OnLayout()
    {
        sign.At = Area.Centre - new Vector2(0f, 2f * Sunk);
        // A level is wider than a mark, and the sign has to be seen.
        Dot.At = sign.At + new Vector2(MathF.Max(20f, 6f + Dot.Width / 2f), 16f);
    }

    protected override void Paint(Canvas canvas) { }
}
