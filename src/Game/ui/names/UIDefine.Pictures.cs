namespace Felthaven.Game.Ui.Names;

public static partial class UIDefine
{
    static Texture? white;

    /// <summary>Effects were made for 16:9, and the game's screen always is.</summary>
    public const float FXScreenRatioMultiplier = 1;

    /// <summary>Stands in while a picture loads. Menus recognise it, so there is only this one.</summary>
    public static Texture WhiteTexture => white ??= new Texture(1, 1, Colour.White);
}
