namespace Felthaven.Game.Clubs.Chat;

/// <summary>A line of the chat: the writer, the time, and the text in a speech bubble.</summary>
sealed class ChatMessageRow : Widget
{
    public const int RowWidth = 516;

    const float BubbleAt = 184f, Side = 18f, Foot = 4f, Above = 12f;
    const int TipSide = 10;

    static readonly PlaneStyle bubble = Planes.Chalk with { Radius = 16f, Depth = Foot };

    readonly Portrait face = new("", 46);
    readonly Label name = new("", new TextStyle(17, Weight.Bold, Palette.Chalk))
    {
        Name = "Writer",
        Pivot = Pivot.Left,
        Sizing = TextSizing.Shrink,
        Size = (108, 22),
    };
    readonly Label info = new("", TextStyles.Caption) { Pivot = Pivot.Left, Sizing = TextSizing.Shrink, Size = (120, 20) };
    readonly Label text = new("", new TextStyle(17, Weight.Medium, Palette.Ink0, LineHeight: 1.41f))
    {
        Name = "Line",
        Pivot = Pivot.TopLeft,
    };
    readonly int textWidth, mostLines;

    GuildChatMessageStruct line;

    /// <param name="mostLines">A longer text ends with an ellipsis.</param>
    public ChatMessageRow(int width = RowWidth, int mostLines = int.MaxValue)
    {
        Width = width;
        textWidth = (int)(width - BubbleAt - 2f * Side - 6f);
        this.mostLines = mostLines;
        With = [new HitArea(), new DragHelper()];
        Children = [face, name, info, text];
    }

    public void Show(GuildChatMessageStruct shown)
    {
        line = shown;
        name.Text = line.nickName;
        Refresh();
        NetData.Instant.DownloadPicture(line.profileURL, face);
        text.WriteShort(line.msg, textWidth, mostLines);
        Height = (int)MathF.Ceiling(MathF.Max(text.Writing.Height + 2f * Above + Foot, 50f));
        Object.Get<HitArea>()!.Size = new(Width, Height);
        Arrange();
    }

    /// <summary>
    /// Shows the drawn face of the writer, which is only known once the members have arrived, and how long ago the line was written.
    /// </summary>
    public void Refresh()
    {
        face.Face = FaceOf(line.nickName);
        info.Text = $"{LevelText.Of(line.level)} · {line.GetTimeString()}";
    }

    /// <summary>Puts the parts in their places for the row's new height.</summary>
    void Arrange()
    {
        Rect area = Area;
        face.At = new(area.Left + 23f, area.Top - 23f);
        name.At = new(area.Left + 58f, area.Top - 14f);
        info.At = new(area.Left + 58f, area.Top - 35f);
        text.At = new(area.Left + BubbleAt + Side, area.Top - Above);
    }

    protected override void Paint(Canvas canvas)
    {
        Rect area = Area;
        float left = area.Left + BubbleAt, high = text.Writing.Height + 2f * Above + Foot;
        canvas.Plane(bubble, new Rect(left, area.Top - high, text.Writing.Width + 2f * Side, high), Colour);
        canvas.Sprite("tip_left", new Rect(left - TipSide + 1f, area.Top - 30f, TipSide, 2f * TipSide), Palette.Chalk.Faded(Colour.Alpha));
    }

    /// <summary>For writers without a picture: the same drawn face as in the list of members.</summary>
    static string FaceOf(string nickName)
    {
        ProfileAccount own = NetData.Instant.AccountProfile.account;
        if (nickName == own.nickName) return DrawnFaces.Of(own.serialID);
        ClubMemberData? writer = MyClubMenuModel.Instant.MyClubMembers.FirstOrDefault(member => member.Name == nickName);
        return DrawnFaces.Of(writer?.UserSerial ?? 0);
    }
}
