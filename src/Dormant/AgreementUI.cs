// Dormant until players have to agree with the rules before they see the title.
namespace Felthaven.Game.Dormant;

/// <summary>Shows the house rules and the privacy policy side by side. The title screen opens once the player has agreed to both.</summary>
sealed class AgreementUI : Component
{
    const float SlideTime = 0.3f;

    /// <summary>Distance from the middle of the screen to the middle of each page.</summary>
    const float Aside = (Screen.UnitsWide / 2f - Space.Edge + Space.Near) / 2f;

    readonly WebPage[] pages = [new WebPage(), new WebPage()];
    readonly MenuButton[] buttons;
    readonly bool[] agreed = new bool[2];

    AgreementUI()
    {
        With = [new PositionTween { From = new(0f, -Screen.UnitsHigh, 0f), Duration = SlideTime, Curve = Curve.EaseIn }];
        buttons =
        [
            .. pages.Select((_, i) =>
                new MenuButton(Say.IAgree) { Width = 272, At = new(i == 0 ? -Aside : Aside, -290), Clicked = () => Toggle(i) }),
        ];
        Children =
        [
            new Label("", TextStyles.Title) { Key = Say.HouseRules, At = new(-Aside, 318) },
            new Label("", TextStyles.Title) { Key = Say.YourData, At = new(Aside, 318) },
            .. pages, .. buttons,
        ];
    }

    public static SceneObject Build()
    {
        InterfaceRoot root = InterfaceRoot.WithCamera("Agreement");
        root.Children = [new Panel { Children = [new Slab(Planes.Ground, Screen.UnitsWide, Screen.UnitsHigh), new AgreementUI()] }];
        return new SceneObject { Children = [root] };
    }

    protected override void OnCreated() => Screen.Resized += Fit;

    protected override void OnDestroyed() => Screen.Resized -= Fit;

    protected override void OnStart()
    {
        Fit();
        HouseRules.Write(pages);
        foreach (WebPage page in pages) page.Show();
    }

    void Fit()
    {
        float unit = Screen.PixelsPerUnit;
        int half = Screen.Width / 2, top = (int)(80 * unit), bottom = (int)(150 * unit),
            outside = (int)(Space.Edge * unit), inside = (int)(Space.Near * unit);
        pages[0].SetInsets(outside, top, half + inside, bottom);
        pages[1].SetInsets(half + inside, top, outside, bottom);
    }

    void Toggle(int page)
    {
        agreed[page] = !agreed[page];
        buttons[page].Kind = agreed[page] ? ButtonKind.Primary : ButtonKind.Secondary;
        buttons[page].Icon = agreed[page] ? "icon_check" : "";
        if (!agreed[0] || !agreed[1]) return;
        PrefsX.SetBool("agreement", true);
        KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.TitleScene);
    }
}
