namespace Felthaven.Game.Clubs.Chat;

/// <summary>The last two lines of the chat, on the club's own page. A press opens the whole chat.</summary>
sealed partial class ClubChatBox : Pressable
{
    const int BoxWidth = 792, BoxHeight = 84;
    const float Gap = 10f;

    readonly (Label Name, Label Text)[] rows = [NewRow(14f), NewRow(-13f)];

    readonly Label prompt = new("", Letters.Detail) { Key = Say.WriteToYourClub, Pivot = Pivot.Left, At = new(-322f, 0f) };

    public ClubChatBox()
    {
        Size = (BoxWidth, BoxHeight);
        Clicked = ReferenceManager.ShowClubChat;
        Children = [new Sprite("icon_chat", 32, 32) { At = new(-360f, 0f) }, prompt, .. rows.SelectMany(static row => new SceneObject[] { row.Name, row.Text })];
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
        for (int i = 0; i < rows.Length; i++)
        {
            int place = Math.Max(0, lines.Count - rows.Length) + i;
            (Label name, Label text) = rows[i];
            name.Text = place < lines.Count ? lines[place].nickName : "";
            text.At = name.At + new Vector2(name.Writing.Width + Gap, 0f);
            text.WriteShort(place < lines.Count ? lines[place].msg : "", (int)(BoxWidth / 2f - 24f - text.At.X));
        }

        prompt.On = lines.Count == 0;
    }

    protected override void Paint(Canvas canvas) => canvas.Plane(Planes.Input, Area, Colour.MixedWith(Colour.Black with { A = Colour.A }, Sunk * 0.3f));

    static (Label, Label) NewRow(float y)
    {
        Label name = new("", Letters.Label with { Colour = Palette.GoodLight, Weight = Weight.Bold }) { Name = "Writer", Pivot = Pivot.Left, At = new(-322f, y) };
        Label text = new("", Letters.Detail with { Colour = Palette.Chalk }) { Name = "Line", Pivot = Pivot.Left };
        name.Writing.Markup = text.Writing.Markup = false;
        return (name, text);
    }
}
