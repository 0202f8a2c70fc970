namespace Felthaven.Game.Clubs.Chat;

/// <summary>
/// The last two lines of the chat, on the club's own page. If a short list leaves space above the box, it grows, and shows more lines in
/// speech bubbles. A press opens the whole chat.
/// </summary>
sealed partial class ClubChatBox : Pressable
{
    const int BoxWidth = 792, BoxHeight = 84;
    const float Gap = 10f;

    /// <summary>Height of the part below the speech bubbles, and distance of the bubbles from the edges and from each other.</summary>
    const int Foot = 60, Inside = 16, Between = 10;

    /// <summary>With less free space than this, the box stays low.</summary>
    const int Least = 100;

    /// <summary>The most lines in a speech bubble. Even one that high fits into any box that has grown.</summary>
    const int BubbleLines = 3;

    readonly (Label Name, Label Text)[] rows = [NewRow(14f), NewRow(-13f)];
    readonly List<ChatMessageRow> bubbles = [];
    readonly Sprite sign = new("icon_chat", 32, 32);
    readonly Label prompt = new("", TextStyles.Detail) { Key = Say.WriteToYourClub, Pivot = Pivot.Left };
    readonly Label nothing = new("", TextStyles.Body) { Key = Say.NobodyHasWrittenAnythingYet, At = new(0f, Foot / 2f) };
    readonly Slab seam = new(Planes.White, BoxWidth - 2 * Inside, 2) { Colour = Palette.Ink3 };

    public ClubChatBox()
    {
        Size = (BoxWidth, BoxHeight);
        // Without its own panel, the list above would take the presses on the part that has grown into it.
        With = [new Panel()];
        Clicked = ReferenceManager.ShowClubChat;
        Children = [sign, prompt, nothing, seam, .. rows.SelectMany(static row => new SceneObject[] { row.Name, row.Text })];
    }

    /// <summary>Middle of the box while it is low.</summary>
    public required Vector2 LowAt { get; init; }

    bool IsHigh => Height > BoxHeight;

    /// <summary>Lets the box grow upwards.</summary>
    /// <param name="free">Height of the free space above it.</param>
    public void Grow(int free)
    {
        int more = free < Least ? 0 : free;
        Height = BoxHeight + more;
        At = LowAt + new Vector2(0f, more / 2f);
        if (ActiveAndEnabled) ShowLast();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Listen();
        ShowLast();
    }

    protected override void OnDisabled()
    {
        StopListening();
        base.OnDisabled();
    }

    [Hears(nameof(ReferenceManager.ClubChatLine))] void OnLine(GuildChatMessageStruct line) => ShowLast();

    [Hears(nameof(ReferenceManager.ClubChatHistory))]
    void ShowLast()
    {
        IReadOnlyList<GuildChatMessageStruct> lines = GlobalChattingManager.Instant.Lines;
        float foot = IsHigh ? Area.Bottom + Foot / 2f : 0f;
        sign.At = new(-360f, foot);
        prompt.At = new(-322f, foot);
        seam.At = new(0f, Area.Bottom + Foot);
        prompt.On = IsHigh || lines.Count == 0;
        nothing.On = IsHigh && lines.Count == 0;
        seam.On = IsHigh;
        foreach (ChatMessageRow bubble in bubbles) bubble.On = false;
        foreach ((Label name, Label text) in rows) name.On = text.On = !IsHigh;
        if (IsHigh) ShowBubbles(lines);
        else ShowTwo(lines);
    }

    /// <summary>Shows as many of the latest lines as there is space for.</summary>
    void ShowBubbles(IReadOnlyList<GuildChatMessageStruct> lines)
    {
        int shown = 0;
        float room = Height - Foot - 2f * Inside + Between;
        for (; shown < lines.Count; shown++)
        {
            if (shown == bubbles.Count)
            {
                bubbles.Add(new ChatMessageRow(BoxWidth - 2 * Inside, BubbleLines) { On = false });
                Children = [bubbles[shown]];
                // Otherwise the bubble would take the presses that open the chat.
                bubbles[shown].Object.Get<HitArea>()!.Enabled = false;
            }

            bubbles[shown].Show(lines[^(shown + 1)]);
            room -= bubbles[shown].Height + Between;
            if (room < 0f) break;
            bubbles[shown].On = true;
        }

        float top = Area.Top - Inside;
        for (int i = shown - 1; i >= 0; i--)
        {
            bubbles[i].At = new(0f, top - bubbles[i].Height / 2f);
            top -= bubbles[i].Height + Between;
        }
    }

    void ShowTwo(IReadOnlyList<GuildChatMessageStruct> lines)
    {
        for (int i = 0; i < rows.Length; i++)
        {
            int place = Math.Max(0, lines.Count - rows.Length) + i;
            (Label name, Label text) = rows[i];
            name.Text = place < lines.Count ? lines[place].nickName : "";
            text.At = name.At + new Vector2(name.Writing.Width + Gap, 0f);
            text.WriteShort(place < lines.Count ? lines[place].msg : "", (int)(BoxWidth / 2f - 24f - text.At.X));
        }
    }

    protected override void Paint(Canvas canvas) =>
        canvas.Plane(Planes.Input, Area, Colour.MixedWith(Colour.Black with { A = Colour.A }, Sunk * 0.3f));

    static (Label, Label) NewRow(float y)
    {
        Label name = new("", TextStyles.Label with { Colour = Palette.GoodLight, Weight = Weight.Bold })
        {
            Name = "Writer",
            Pivot = Pivot.Left,
            At = new(-322f, y),
        };
        Label text = new("", TextStyles.Detail with { Colour = Palette.Chalk }) { Name = "Line", Pivot = Pivot.Left };
        return (name, text);
    }
}
