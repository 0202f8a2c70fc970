namespace Felthaven.Game.News;

/// <summary>A page whose picture is downloaded. Until the picture has come, and if it never does, the page shows its words.</summary>
sealed class PicturePage : Widget
{
    const float Edge = 40f, PatienceSeconds = 10f;
    const int TextWide = 640;

    readonly Textures? holder;
    readonly Picture picture = new() { Name = "Picture", Size = (PageTable.Wide, PageTable.High) };
    readonly Label heading;
    readonly SceneObject words = new("Words"), waiting = LoadingSign.Build();
    float waited;

    /// <param name="title">In large letters.</param>
    /// <param name="text">Below the title.</param>
    /// <param name="holder">Receives the picture; null for a page without one.</param>
    public PicturePage(string title, string text, Textures? holder)
    {
        this.holder = holder;
        Size = (PageTable.Wide, PageTable.High);
        With = [new DragHelper()];
        heading = new Label(title, TextStyles.Reward)
        {
            Pivot = Pivot.TopLeft,
            At = new(Edge - PageTable.Wide / 2f, 156f),
            LineWidth = TextWide,
        };
        words.Children =
        [
            heading,
            new Label(text, TextStyles.Item with { LineHeight = 1.4f })
            {
                Pivot = Pivot.TopLeft,
                At = heading.At - new Vector2(0f, heading.Height + 24f),
                LineWidth = TextWide,
            },
        ];
        waiting.Position = new Vector3(380f, 0f, 0f);
        Children = [picture, words, waiting];
        Refresh();
    }

    /// <summary>
    /// Whether the words stay over the picture, for pictures without words of their own. A title of several lines then gets smaller
    /// letters.
    /// </summary>
    public bool KeepsWords
    {
        get;
        init
        {
            field = value;
            if (value && heading.Height > 1.5f * TextStyles.Reward.Size)
                (heading.Style, heading.LineWidth) = (TextStyles.Title, PageTable.Wide - 2 * Edge);
        }
    }

    /// <summary>Called when the page is pressed. Without it the page can't be pressed.</summary>
    public Action? Clicked
    {
        init
        {
            if (value != null) With = [new HitArea(), new TouchListener { WhenClicked = value }];
        }
    }

    protected override void OnFrame()
    {
        waited += Clock.RealDelta;
        Refresh();
    }

    protected override void Paint(Canvas canvas) { }

    void Refresh()
    {
        Texture? come = holder?.Texture == UIDefine.WhiteTexture ? null : holder?.Texture;
        waiting.On = holder != null && come == null && waited < PatienceSeconds;
        words.On = come == null || KeepsWords;
        if (picture.Texture == come) return;
        picture.Texture = come;
        picture.Source = Middle(come!);
    }

    /// <summary>Returns the part that remains when a picture is cut to the page's proportions.</summary>
    public static Rect Middle(Texture shown)
    {
        float share = shown.Width / (float)shown.Height * PageTable.High / PageTable.Wide;
        return share > 1f ? new Rect((1f - 1f / share) / 2f, 0f, 1f / share, 1f) : new Rect(0f, (1f - share) / 2f, 1f, share);
    }
}
