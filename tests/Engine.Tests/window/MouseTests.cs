/*
 * Pushes SDL events into the queue and runs a frame after each, so that a click takes the whole
 * way from the window to a button. The constructor opens the window and its loop, and Dispose ends
 * them in the reverse order.
 */
using System.Numerics;
using Felthaven.Engine.Cameras;
using Felthaven.Engine.Input;
using Felthaven.Engine.Widgets;
using Felthaven.Engine.Window;
using SDL;
using static SDL.SDL3;

namespace Felthaven.Engine.Tests.Window;

/// <summary>Sends what SDL reports of a mouse through a real window, which needs OpenGL but no display.</summary>
public sealed unsafe class MouseTests : StageTest
{
    readonly GameWindow? window;
    readonly WindowLoop? loop;

    public MouseTests()
    {
        // Must come before the window is opened, since SDL chooses its video driver when it
        // starts.
        SDL_SetHintWithPriority(SDL_HINT_VIDEO_DRIVER, "offscreen", SDL_HintPriority.SDL_HINT_OVERRIDE);
        window = GameWindow.Open("", (640, 720), out _);
        if (window != null) loop = new WindowLoop(window);
    }

    [Fact]
    public void The_mouse_hits_what_lies_under_it_and_lets_go_when_the_window_is_minimised()
    {
        Assert.SkipWhen(loop == null, "This machine lacks OpenGL without a display: sudo apt-get install libegl1 libgl1-mesa-dri");
        int clicks = 0;
        // Fills the upper left corner of the 1280 x 720 picture. Its centre, 20 from both edges,
        // appears at 20 / 2 = 10 and 180 + 10 = 190 in the window.
        Button corner = new() { At = new(-620f, 340f), WhenClicked = () => clicks++, With = [new Slab { Size = (40, 40) }, new HitArea()] };
        InterfaceRoot root = InterfaceRoot.WithCamera("UI");
        root.Children = [new Panel { Children = [corner] }];
        Stage.Add(root);

        // The picture is half as large as it was drawn, and 180 high bars lie above and below it.
        Vector2 place = new(10f, 190f);
        Click();
        Assert.Equal(1, clicks);

        // Doubles the window's pixels while the mouse still reports in the old units, so the same
        // place must hit the button again.
        SDL_GetDesktopDisplayMode(SDL_GetPrimaryDisplay())->pixel_density = 2f;
        Send(SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED);
        Click();
        Assert.Equal(2, clicks);

        Send(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN);
        Assert.True(Pointer.Down);
        Send(SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED);
        // Minimising releases the button without a click, so the count stays at 2.
        Assert.Equal((false, 2), (Pointer.Down, clicks));

        void Click()
        {
            Send(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN);
            Send(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP);
        }

        void Send(SDL_EventType type)
        {
            SDL_Event next = new() { type = (uint)type };
            if (type is SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP)
                next.button = new() { type = type, button = (byte)SDLButton.SDL_BUTTON_LEFT, x = place.X, y = place.Y };
            SDL_PushEvent(&next);
            loop.RunFrame();
        }
    }

    public override void Dispose()
    {
        // Quit comes first, so that Run finds the stage ending and returns; only then may the
        // window go.
        Stage.Quit();
        loop?.Run();
        window?.Dispose();
        base.Dispose();
    }
}
