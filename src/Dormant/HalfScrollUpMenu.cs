// Dormant until practice and small games share a dock of their own in the lobby.
namespace Felthaven.Game.Dormant;

/// <summary>A dock whose buttons raise a sheet half-way up the lobby: tables to practise at, or small games.</summary>
sealed class HalfScrollUpMenu : Controller
{
    const float Time = 0.4f, Dark = 0.6f;

    static readonly Vector3 halfScrollUpOutside = new(0f, -540f, 0f), halfScrollUpInside = new(0f, -52f, 0f);

    readonly PositionTween slide = new() { Enabled = false };
    readonly AlphaTween fade = new() { Enabled = false };
    readonly Dimmer blackout;
    readonly SceneObject background, practice, games;
    readonly Sprite triangle = new("tip", 28, 16) { Colour = Palette.ChalkSide, At = new(0f, -150f) };

    /// <summary>
    /// Turns true when the sheet starts to rise and false when it starts to sink, so slide.Enabled
    /// has to tell whether it is still on its way.
    /// </summary>
    bool halfScrollActive;

    public HalfScrollUpMenu()
    {
        blackout = new Dimmer { On = false, With = [fade, new TouchListener { WhenClicked = Close }] };
        practice = new SceneObject("PracticeMenu")
        {
            Children =
            [
                Card(0, Say.EightBall, Palette.EightBall, "card_8ball", 270f, static () => SingleModePopupController.Play(1301)),
                Card(1, Say.NineBall, Palette.NineBall, "card_9ball", 180f, static () => SingleModePopupController.Play(4301)),
            ],
        };
        games = new SceneObject("MinigameMenu")
        {
            Children =
            [
                Card(0, Say.RouletteGame, Palette.Missions, "reel_cherry", 150f, ReferenceManager.ShowRouletteMinigame),
                Card(1, Say.HiLoGame, Palette.ClubBattle, UIDefine.TypeSpadeSprite, 150f, ReferenceManager.ShowHiloMinigame),
            ],
        };
        background = new SceneObject("ScrollUpBackground")
        {
            On = false,
            Components = [slide],
            Children = [triangle, new ChalkPlane(632, 288), practice, games],
        };
        // The buttons get their real actions afterwards, since these need the button itself to
        // line up the triangle with it.
        DockButton practiceButton = new("place_practice", Say.Practice, static () => { }),
            minigameButton = new("reel_joker", Say.SmallGames, static () => { });
        practiceButton.Clicked = () => Press(practiceButton, practice);
        minigameButton.Clicked = () => Press(minigameButton, games);
        Children = [blackout, background, new Dock(464, practiceButton, minigameButton) { At = new(0f, -265f) }];
    }

    /// <summary>Only the sheet closes; the dock stays.</summary>
    public override void HideView() => Close();

    /// <summary>Opens the sheet above this button, or closes it. Ignored while the sheet slides.</summary>
    void Press(DockButton button, SceneObject content)
    {
        // A press during the closing slide would otherwise open the sheet, and the action waiting
        // for that slide's end could then hide it.
        if (slide.Enabled) return;
        // Either button closes an open sheet, so going from practice to games takes two presses.
        if (halfScrollActive)
        {
            Close();
            return;
        }

        halfScrollActive = blackout.On = background.On = true;
        BackButtonManager.Instant.ActiveMenus.Add(this);
        (practice.On, games.On) = (content == practice, content == games);
        // The sheet and the dock both stand at X 0, so the button's X in the dock fits the sheet
        // as well.
        triangle.At = triangle.At with { X = button.At.X };
        TweenUtils.TweenAlphaFadeIn(fade, Dark);
        TweenUtils.Set(slide, halfScrollUpOutside, halfScrollUpInside, Time, Curve.EaseIn);
    }

    void Close()
    {
        // HideView, the dimmer and the buttons all end up here. The test lets only the first call
        // through, so the menu leaves ActiveMenus once for each time it entered.
        if (slide.Enabled || !halfScrollActive) return;
        halfScrollActive = false;
        BackButtonManager.Instant.ActiveMenus.Remove(this);
        TweenUtils.TweenAlphaFadeOut(fade, Dark);
        TweenUtils.Set(slide, halfScrollUpInside, halfScrollUpOutside, Time, Curve.EaseOut);
        // The sheet stays visible until it is down. The action runs only once, or it would also
        // hide the sheet at the end of the next opening.
        slide.Finished.AddOnce(() => blackout.On = background.On = false);
    }

    /// <summary>
    /// Places 0 and 1 give X -152 and 152. Cards 288 wide then leave 16 between them and 20 at each
    /// side of the plane of 632.
    /// </summary>
    static ModeCard Card(int place, string name, Colour cloth, string picture, float width, Action open) =>
        new(name, cloth, picture, 288, 240)
        {
            Name = picture,
            PictureWidth = width,
            At = new(place * 304f - 152f, 0f),
            Clicked = open,
        };
}
