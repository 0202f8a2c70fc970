namespace Felthaven.Game.News;

/// <summary>One or two cues that a player should know of, and a button that leads to them.</summary>
abstract class CueNoticeController : PopupController
{
    const int Most = 2;
    const float CardScale = 0.8f, Apart = 172f, ClothHeight = 438f;

    readonly SceneObject cards = new("Cues") { Position = new Vector3(0f, 14f, 0f) };

    /// <param name="title">Text key of the title.</param>
    /// <param name="way">Text key of the button.</param>
    protected CueNoticeController(string title, string way) => Window =
    [
        new PopUpPlane(480, 656),
        new Label("", TextStyles.Title.OnChalk()) { Key = title, At = new(0f, 272f), Sizing = TextSizing.Shrink, Size = (340, 44) },
        cards,
        new MenuButton(way, ButtonKind.Primary, ButtonSize.Large) { Name = "ToShop", Width = 248, At = new(0f, -258f), Clicked = GoOn },
        new IconButton("icon_close") { Name = "Close", At = new(236f, 316f), Clicked = HideView },
    ];

    protected abstract IReadOnlyList<CueData> Cues { get; }

    /// <summary>The price of a cue, or how long it is lent, with the sprite before it. Null shows nothing.</summary>
    protected abstract (string Sign, string Text)? TermsOf(CueData cue);

    protected abstract void GoOn();

    protected override void InitData()
    {
        cards.DestroyChildren();
        CueData[] shown = [.. Cues.Take(Most)];
        for (int i = 0; i < shown.Length; i++)
        {
            OfferedCueCard card = new(shown[i], TermsOf(shown[i]), ClothHeight, CardScale)
            {
                At = new(Apart * (i - (shown.Length - 1) / 2f), 0f),
            };
            card.Object.Scale = new Vector3(CardScale, CardScale, 1f);
            cards.Add(card.Object);
        }
    }
}
