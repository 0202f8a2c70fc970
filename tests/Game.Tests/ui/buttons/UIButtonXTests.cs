/*
 * Checks when a button accepts clicks, what its handlers see, and how it hides and fades. The
 * constructor puts one button with a click sound on the stage and counts its clicks in a field
 * that the tests compare. Most clicks go through the simulated hand at the button's place on the
 * screen, so the button's visibility and state decide whether they arrive.
 */
using Felthaven.Engine.Services.Sound;

namespace Felthaven.Game.Tests.Ui.Buttons;

public sealed class UIButtonXTests : GameTest
{
    readonly Hand hand;
    readonly MenuButton piece = new("Buy");
    int clicks;

    public UIButtonXTests()
    {
        // The sound list and the sound must exist before JukeBox loads, or a click would have
        // nothing to play.
        AddResource("Sound/SoundListConfig.txt", "id=BUTTON type=UI group=GLOBAL name=tap\r\n");
        AddResource("Sound/tap.wav", TestSound.Tone(0.04));
        JukeBox.Instant.Load();
        InterfaceRoot root = InterfaceRoot.WithCamera("Interface");
        root.Children = [new Panel { Children = [piece] }];
        Stage.Add(root);
        hand = new Hand();
        hand.Run(0.1);
        Button.Clicked += () => clicks++;
    }

    UIButtonX Button => piece.Button;

    bool Sounds => Stage.FindAll<SoundSource>().Any(source => source.IsPlaying);

    [Fact]
    public void A_locked_button_ignores_clicks_silently_until_its_time_is_over()
    {
        Button.TempDisable();
        // The lock still holds after 0.5 seconds and is over after a further 0.3.
        hand.Run(0.5);
        Click();
        Assert.False(Sounds);
        hand.Run(0.3);
        Assert.Equal(0, clicks);
        Click();
        Assert.True(Sounds);
        Assert.Equal(1, clicks);

        // While the button is disabled, its lock doesn't run out. Enabling the button ends the lock at once.
        Button.TempDisable();
        Button.Disable();
        hand.Run(1);
        Assert.False(Button.IsEnabled);
        Button.Enable();
        Click();
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void The_button_being_clicked_is_known_to_its_handlers_only()
    {
        long id = 0;
        // The number is larger than an int can hold, so an ID that is narrowed on the way would be
        // noticed.
        Button.ID = 5_000_000_000;
        Button.Clicked += () => id = UIButtonX.current!.ID;
        Pointer.Click(piece);
        Assert.Equal(5_000_000_000, id);
        Assert.Null(UIButtonX.current);

        // The counter from the constructor was added first, so it still counts this click, the
        // second one. The exception has to end up in Errors, and current has to be cleared in
        // spite of it.
        Button.Clicked += static () => throw new InvalidOperationException("on purpose");
        Click();
        Assert.Null(UIButtonX.current);
        Assert.Single(Errors);
        Errors.Clear();
        // This also removes the constructor's counter, which is why clicks stays at 2.
        Button.ResetClickEvents();
        Click();
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void Hidden_faded_and_disabled_buttons_take_no_clicks_and_come_back_as_they_were()
    {
        Colour made = piece.Colour;
        Button.Disable();
        // The button is disabled, so this call must leave it visible.
        Button.HideOnlyIfActive();
        Assert.True(piece.Alpha > 0f);
        Click();
        // The argument decides about visibility: false enables the button but hides it, true
        // brings back its former colour.
        Button.Enable(false);
        Assert.Equal(0f, piece.Alpha);
        Click();
        Button.FadeOut();
        // A button that is already invisible has nothing to fade. The pattern accepts both a
        // missing tween and one that is switched off.
        Assert.False(piece.Object.Get<AlphaTween>() is { Enabled: true });
        Button.Enable(true);
        Assert.Equal(made, piece.Colour);
        Assert.Equal(0, clicks);
        Click();
        Assert.Equal(1, clicks);

        Button.FadeOut();
        hand.Run(0.1);
        Assert.InRange(piece.Alpha, 0.01f, 0.99f);
        // A button that is faded in again half-way ends fully visible.
        Button.FadeIn();
        hand.Run(0.4);
        Assert.Equal(Colour.White, piece.Colour);
        Click();
        Assert.Equal(2, clicks);
        Button.FadeOut();
        hand.Run(0.4);
        Assert.Equal(0f, piece.Alpha);
    }

    [Fact]
    public void Enabling_disabling_or_hiding_a_button_ends_its_fade()
    {
        Button.FadeOut();
        hand.Run(0.1);
        Button.Enable();
        // Half a second is longer than a whole fade, so a fade that went on secretly would have
        // changed the alpha by now.
        hand.Run(0.5);
        Assert.Equal(1f, piece.Alpha);
        Click();
        Assert.Equal(1, clicks);

        Button.FadeOut();
        hand.Run(0.1);
        Button.Disable();
        hand.Run(0.5);
        Assert.Equal(1f, piece.Alpha);

        Button.FadeIn();
        hand.Run(0.1);
        Button.Hide();
        hand.Run(0.5);
        Assert.Equal(0f, piece.Alpha);
    }

    void Click() => hand.PressAt(Hand.OnScreen(piece));
}
