/*
 * Checks that a label takes the pressed or disabled colour of its button and gets its own colour
 * back afterwards, and that the component copes with having no label.
 */
namespace Felthaven.Game.Tests.Ui.Buttons;

public sealed class UIButtonLabelColorTests : GameTest
{
    static readonly Colour own = 0x123456;

    [Fact]
    public void A_label_shows_that_its_button_is_pressed_or_of_no_use()
    {
        Label label = new("Buy", 20) { Colour = own };
        UIButtonLabelColor colours = new() { pressed = 0xFF0000, disabled = 0x00FF00, Children = [label] };
        Stage.Add(colours);
        Pointer.Press(colours, true);
        Assert.Equal(0xFF0000, After());
        Pointer.Press(colours, false);
        Assert.Equal(own, After());
        // The argument tells whether the button is usable: false brings the disabled colour, true
        // the label's own.
        colours.OnDisableColorAll(false);
        Assert.Equal(0x00FF00, After());
        colours.OnDisableColorAll(true);
        Assert.Equal(own, After());

        Colour After()
        {
            // The colour is read only after some time has passed, so that a gradual change has
            // finished.
            Run(0.3);
            return label.Colour;
        }
    }

    [Fact]
    public void Label_colours_without_a_label_switch_themselves_off()
    {
        UIButtonLabelColor colours = new();
        Stage.Add(colours);
        Pointer.Press(colours, true);
        Assert.False(colours.Enabled);
        Pointer.Press(colours, false);
    }
}
