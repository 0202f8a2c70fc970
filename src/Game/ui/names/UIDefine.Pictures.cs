namespace Felthaven.Game.Ui.Names;

public static partial class UIDefine
{
    static Texture? white;

    /// <summary>Always 1: effects were made for 16:9, and the game's screen always has that shape.</summary>
    public const float FXScreenRatioMultiplier = 1;

    /// <summary>Shown until a picture has loaded. Menus recognise it by reference, so there must be only one.</summary>
    public static Texture WhiteTexture => white ??= new Texture(1, 1, Colour.White);
}
