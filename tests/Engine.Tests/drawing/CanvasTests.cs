/*
 * Checks how few draw calls Canvas needs for a frame, and that drawing order and clipping survive
 * when drawings are merged. The tests begin a frame, record drawings and count canvas.Calls, with
 * a silent renderer behind the canvas. The last test measures memory instead of calls.
 */
using System.Numerics;
using Felthaven.Engine.Drawing;
using GL = Silk.NET.OpenGL.GL;

namespace Felthaven.Engine.Tests.Drawing;

public sealed class CanvasTests
{
    static readonly PlaneStyle panel = new() { Radius = 12, Face = 0x161A23, Light = 0.1f, Shadow = new PlaneShadow(2, 3, 0.45f) };
    static readonly PlaneStyle bar = new() { Radius = 18, Face = 0xFFC42E };

    /// <summary>
    /// xunit creates a new object for each test, so no test finds shapes or letters that another
    /// one has left in the canvas.
    /// </summary>
    readonly Canvas canvas = new(new SilentRenderer(), SpriteBook.Empty);

    [Fact]
    public void A_menu_of_planes_texts_and_boxes_needs_one_draw_call()
    {
        canvas.Begin();
        for (int row = 0; row < 5; row++)
        {
            // Each row has its own transform, which must not split the draw call.
            canvas.Place(Matrix3x2.CreateTranslation(0, row * 60), 1);
            canvas.Plane(panel, Rect.Centred(300, 52));
            canvas.Text(new TextLayout($"Row {row}", 18), Vector2.Zero, Colour.White);
            canvas.Box(Rect.Centred(10, 2), Colour.White);
        }

        Assert.Equal(1, canvas.Calls.Length);
    }

    [Fact]
    public void After_many_menus_the_first_one_needs_no_more_draw_calls_than_before()
    {
        PaintMenu(0);
        Assert.Equal(1, canvas.Calls.Length);
        for (int menu = 1; menu < 100; menu++) PaintMenu(menu);
        // The count is read only after 50 frames of the first menu, so the canvas has time to
        // recover from the 99 others.
        for (int frame = 0; frame < 50; frame++) PaintMenu(0);
        Assert.Equal(1, canvas.Calls.Length);

        void PaintMenu(int menu)
        {
            canvas.Begin();
            for (int i = 0; i < 8; i++)
            {
                // The product is taken before the remainder: menu 50 gives 350 % 300 = 50 and a
                // height of 90. Together with text sizes from 12 to 51, the menus ask for a great
                // many different shapes and letters.
                canvas.Plane(panel, Rect.Centred(new Vector2(0, 40 * i - 160), 300, 40 + 7 * menu % 300));
                canvas.Text(new TextLayout($"Menu {menu}", 12 + (menu + i) % 40), new Vector2(0, 40 * i - 160), Colour.White);
            }

            canvas.End();
        }
    }

    [Fact]
    public void A_scroll_bar_that_appears_just_after_a_progress_bar_is_as_thin_as_ever()
    {
        PlaneStyle round = bar with { Radius = PlaneStyle.Round };
        canvas.Begin();
        canvas.Plane(round, Rect.Centred(200, 8));
        canvas.Begin();
        canvas.PushClip(new Rect(10, -200, 100, 400));
        // The bar reaches from x = -3 to 3 and the clip starts at 10, so a thin bar needs no call.
        // If it were drawn with the width of the progress bar, it would reach into the clip and be
        // counted.
        canvas.Plane(round, Rect.Centred(6, 370));

        Assert.Equal(0, canvas.Calls.Length);
    }

    [Theory]
    [InlineData(1280, 2)]
    [InlineData(60, 1)]
    public void Rotated_texts_need_a_second_draw_call_only_on_a_wide_surface(float width, int calls)
    {
        canvas.Begin();
        // This box isn't rotated and the two texts are. On the wide surface the texts still share
        // one call, which makes 2 and not 3.
        canvas.Box(Rect.Centred(width, width / 2), Colour.White);
        canvas.Place(Matrix3x2.CreateRotation(0.3f), 1);
        canvas.Text(new TextLayout("Turning", 18), Vector2.Zero, Colour.White);
        canvas.Text(new TextLayout("too", 18), Vector2.Zero, Colour.White);

        Assert.Equal(calls, canvas.Calls.Length);
    }

    [Fact]
    public void Custom_drawings_and_textures_keep_their_place_in_the_order()
    {
        Texture picture = new(4, 4, Colour.White);
        canvas.Begin();
        canvas.Box(Rect.Centred(10, 10), Colour.White);
        canvas.Custom(new Ball());
        canvas.Texture(picture, Rect.Centred(10, 10), Colour.White);
        canvas.Box(Rect.Centred(10, 10), Colour.White);

        // The last box can't join the first one, or it would end up beneath the picture.
        Assert.Equal(4, canvas.Calls.Length);
        Assert.IsType<Ball>(canvas.Calls[1].Custom);
        Assert.Same(picture, canvas.Calls[2].Texture);
    }

    [Fact]
    public void Clipped_and_invisible_drawings_need_no_draw_call()
    {
        canvas.Begin();
        canvas.PushClip(Rect.Centred(100, 100));
        // Clips narrow each other: -50 to 50 and 40 to 540 leave 40 to 50. The box from 60 to 80
        // is inside the second clip but outside what is left.
        canvas.PushClip(new Rect(40, 40, 500, 500));
        canvas.Box(new Rect(60, 60, 20, 20), Colour.White);
        canvas.PopClip();
        canvas.PopClip();
        // The box vanishes because of the opacity 0, while the two sprites also have names that
        // the empty book doesn't know.
        canvas.Place(Matrix3x2.Identity, 0);
        canvas.Box(Rect.Centred(20, 20), Colour.White);
        canvas.Sprite("no such sprite", Rect.Centred(20, 20));
        canvas.Sprite("", Rect.Centred(20, 20));

        Assert.Equal(0, canvas.Calls.Length);
    }

    [Fact]
    public void A_steady_frame_allocates_nothing()
    {
        // Everything that has to be created is created here, outside Paint, so that it doesn't
        // count as an allocation of the frame.
        TextLayout text = new("[FFC42E]Prize[-] 2,000", 18) { Markup = true, Outline = 1, Shadow = new TextShadow(0, -1, 2, Colour.Black) };
        Texture picture = new(4, 4, Colour.White);
        ICustomDrawing ball = new Ball();
        int filled = 50;
        // The first run lets caches fill and code compile before anything is measured.
        PaintOften();
        Assert.Equal(0, Allocations.Of(PaintOften));

        void PaintOften()
        {
            for (int i = 0; i < 50; i++) Paint();
        }

        void Paint()
        {
            canvas.Begin();
            canvas.Plane(panel, Rect.Centred(300, 52));
            // The bar grows with each frame, from 50 to 99 in the first run and from 100 on when
            // measured, so even a size never seen before must not allocate.
            canvas.Plane(bar, Rect.Centred(36, filled++));
            canvas.PushClip(Rect.Centred(60, 60), new Vector2(0, 10));
            canvas.Text(text, Vector2.Zero, Colour.White);
            canvas.Texture(picture, Rect.Centred(50, 90), Colour.White, new Fill(FillKind.Clockwise, 0.7f));
            canvas.PopClip();
            canvas.Line(Vector2.Zero, new Vector2(30, 40), 2.5f, Colour.White);
            canvas.Custom(ball);
            canvas.End();
        }
    }

    sealed class Ball : ICustomDrawing
    {
        public void Draw(GL gl, in DrawingPlace place) { }
    }
}
