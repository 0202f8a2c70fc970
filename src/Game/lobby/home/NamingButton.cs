/*
 * Opens the nickname pop-up on a click; ProfileButton owns one and turns it on for guests, in
 * place of the name label.
 */
namespace Felthaven.Game.Lobby.Home;

/// <summary>Stands in the place of a name until the player has chosen one.</summary>
sealed class NamingButton : Pressable
{
    readonly Sprite pen = new("icon_pen", 20, 20);
    readonly Label words = new("", TextStyles.Item)
    {
        Key = Say.ChooseAName,
        Pivot = Pivot.Left,
        Sizing = TextSizing.Shrink,
        Size = (148, 30),
    };

    public NamingButton()
    {
        Name = "Choose a name";
        Size = (176, 34);
        Clicked = ReferenceManager.ShowNicknameRegisterPopup;
        Children = [pen, words];
    }

    /// <summary>
    /// The words begin at 28 and are 148 wide, so they end at 176, the button's full width.
    /// </summary>
    protected override void OnLayout()
    {
        Vector2 left = new(Area.Left, Area.Centre.Y);
        pen.At = left + new Vector2(10f, 0f);
        words.At = left + new Vector2(28f, 0f);
    }

    protected override void Paint(Canvas canvas) { }
}
