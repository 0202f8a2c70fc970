/*
 * Shows the lines held by GlobalChattingManager in a sliding popup and sends what the player
 * types. InitData fills the header and rebuilds the list through ShowHistory, which hands each
 * stored line to AddChatMessage; lines heard later take the same path. OnReceiveSubmit only sends
 * a line and doesn't add it to the list, while OnAnswer and OnFailure can give a refused one back
 * to the field. The rows are pooled and used in turn, with chatCount picking the next. The manager
 * owns the lines; this class tells it when to ask for news, check the club or save.
 */
namespace Felthaven.Game.Clubs.Chat;

/// <summary>The club's chat: what was written lately, and a field to write in. It opens in the lobby and over the table.</summary>
[Menu("GUI/UI_Global/LocalChattingBar")]
sealed partial class GlobalChattingController : PopupController
{
    const int Wide = 576, High = 656, ListHigh = 486;
    const float Darkness = 0.62f;

    /// <summary>
    /// A line submitted less than 0.2 after the last sent one is ignored; the list jumps to its end
    /// 0.1 after a line was added.
    /// </summary>
    const float BetweenLines = 0.2f, BeforeScroll = 0.1f;

    /// <summary>Characters in one line.</summary>
    const int Limit = 200;

    static readonly Sheet sheet = new(Wide, High);
    static readonly PlaneStyle plane = Planes.Panel with { Radius = 32f, Side = 0x0F121A, Depth = 6f };

    readonly Sprite emblem = new("", 48, 48) { At = sheet.Place(46, 40) };
    readonly Label club = new("", TextStyles.SmallCard)
    {
        Name = "Club",
        Pivot = Pivot.Left,
        At = sheet.Place(82, 40),
        Sizing = TextSizing.Shrink,
        Size = (200, 34),
    };
    readonly InputField input = new(Say.WriteToYourClub, 536)
    {
        Name = "Line",
        Height = 52,
        Limit = Limit,
        Indent = 18f,
        Letters = TextStyles.Body with { Colour = Palette.Chalk },
        At = sheet.Place(288, 604),
    };
    readonly ScrollArea area = new(Wide, ListHigh)
    {
        At = sheet.Place(288, 329),
        View = { Margin = new(0f, 12f) },
        Panel = { Softness = new(0f, 8f) },
    };
    readonly TableLayout table = new() { Gap = 12f };
    readonly SceneObject lines = new("Lines") { Position = new(-8f, 0f, 0f) };
    readonly Label nothing = new("", TextStyles.Body) { Key = Say.NobodyHasWrittenAnythingYet, At = sheet.Place(288, 340) };
    /// <summary>
    /// Rows are switched off rather than removed when the list is rebuilt, so the pool only grows,
    /// up to GlobalChattingManager.Most.
    /// </summary>
    readonly List<ChatMessageRow> pool = [];
    readonly Panel main = new() { Name = "Main" };

    /// <summary>
    /// Lines added since the last rebuild. It runs on past Most, since its remainder decides which
    /// row is next.
    /// </summary>
    int chatCount;
    float sent;
    /// <summary>
    /// The last line sent, as typed and not as filtered, so that ReturnLine can give back the
    /// player's own words.
    /// </summary>
    string sentText = "";

    public GlobalChattingController()
    {
        FromPos = new(Wide + Space.Edge, 0f, 0f);
        PositionMoveTime = 0.22f;
        AlphaFadeValue = Darkness;
        input.Submitted = OnReceiveSubmit;
        lines.Components = [table];
        area.Children = [lines];
        main.At = new(320f, 0f);
        main.Children =
        [
            new Slab(plane, Wide, High) { With = [new HitArea()] }, emblem, club,
            new StrengthRail { Name = "See-through", At = sheet.Place(384, 42), Changed = SetPanelAlpha },
            new IconButton("icon_close") { Name = "Close", At = sheet.Place(530, 42), Clicked = HideView },
            new Slab(Planes.White, 536, 2) { Colour = Palette.Ink3, At = sheet.Place(288, 85) },
            nothing, area, new ScrollTrack(area, ListHigh - 28) { At = sheet.Place(558, 330) }, input,
        ];
        Window = [main];
        With = [new ClubWatch()];
        Veil.With = [new TouchListener { WhenClicked = HideView }];
    }

    public static bool IsOpen => BackButtonManager.Instant.ActivePopups.Exists(static popup => popup is GlobalChattingController);

    static GlobalChattingManager Chat => GlobalChattingManager.Instant;

    /// <summary>Called when a lobby or a match begins.</summary>
    public override void Subscribe()
    {
        base.Subscribe();
        Chat.AskForNews();
    }

    public override void Unsubscribe()
    {
        Chat.SaveMessageListAll();
        base.Unsubscribe();
    }

    protected override void InitData()
    {
        int own = NetData.Instant.AccountProfile.account.guildSerial;
        // The details are requested only if the model holds another club or no members. What is
        // known already is shown below without waiting, and OnClub renews the header when the
        // answer comes.
        if (MyClubMenuModel.Instant.MyClubData.GuildSerial != own || MyClubMenuModel.Instant.MyClubMembers.Count == 0)
            NetworkSession.Instant.On_rq_guild_info(own);
        ShowClub();
        ShowHistory();
    }

    protected override void AfterMoveIn() => input.Input.Focused = true;

    protected override void ResetData() => Chat.SaveMessageListAll();

    protected override void MoveOutAnimation()
    {
        // So that the chat can be opened again while it still slides out.
        InFocus = false;
        base.MoveOutAnimation();
    }

    [Hears(nameof(ReferenceManager.OpenClubChat))]
    void Open()
    {
        if (NetData.Instant.AccountProfile.account.guildSerial == 0) PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.JoinAClubToUse));
        else ShowView();
    }

    /// <summary>
    /// Also called after each sign-in. After a lost connection the missed lines have to be requested here, since no new scene begins.
    /// </summary>
    [Hears(nameof(ReferenceManager.GuildData))]
    void OnClub(rs_guild_info message)
    {
        // While IsCurrent is false the manager turns new lines away, so the request has to be
        // repeated until the earlier ones have arrived.
        if (!Chat.IsCurrent) Chat.AskForNews();
        ShowClub();
    }

    void ShowClub()
    {
        ClubData own = MyClubMenuModel.Instant.MyClubData;
        emblem.Picture = SpriteNames.ClubEmblemSprite(own.Emblem);
        club.Text = own.Name;
    }

    /// <summary>
    /// Called every few seconds while the chat is open: by now the writers' faces are known, and the lines are older. They stay where the
    /// player has scrolled them to.
    /// </summary>
    [Hears]
    void OnMembers(rs_guild_member_list_end message)
    {
        // Rebuilding with ShowHistory wouldn't do here, because each line it adds also moves the
        // scroll position.
        foreach (ChatMessageRow row in pool) row.Refresh();
    }

    /// <summary>
    /// CheckClub compares the owner of the lines with the player's present club, so a reply that
    /// changed nothing leaves the lines alone.
    /// </summary>
    [Hears(nameof(ReferenceManager.CreateGuildData))] void OnFounded(rs_create_guild message) => Chat.CheckClub();

    [Hears(nameof(ReferenceManager.JoinGuildData))] void OnJoined(rs_join_guild message) => Chat.CheckClub();

    [Hears(nameof(ReferenceManager.LeaveGuildData))]
    void OnLeft(rs_leave_guild message)
    {
        Chat.CheckClub();
        // Only result 0 closes the chat; after any other the view stays open.
        if (message.result == 0) HideView();
    }

    [Hears(nameof(ReferenceManager.ClubChatHistory))]
    void ShowHistory()
    {
        // Nothing is drawn while the chat is closed. InitData comes through here again and reads
        // all lines from the manager.
        if (!On) return;
        foreach (ChatMessageRow row in pool) row.On = false;
        // Starting from 0 makes the existing rows be used again from the first, before any new one
        // is created.
        chatCount = 0;
        nothing.On = Chat.Lines.Count == 0;
        foreach (GuildChatMessageStruct line in Chat.Lines) AddChatMessage(line);
    }

    [Hears(nameof(ReferenceManager.ClubChatLine))]
    void AddChatMessage(GuildChatMessageStruct line)
    {
        if (!On) return;
        // The rows form a ring: with 50 rows, line number 50 gets place 0, the row of the oldest
        // line, and number 51 gets place 1.
        int place = chatCount % GlobalChattingManager.Most;
        // True only while the pool is still growing: with 3 rows and chatCount 3 a fourth is
        // created. The place is at most 49, so a full pool of 50 never gets another.
        if (place == pool.Count)
        {
            pool.Add(new ChatMessageRow());
            lines.Add(pool[place].Object);
        }

        ChatMessageRow row = pool[place];
        row.Name = $"ChatMsgNo_{chatCount:0000}";
        // A reused row still stands where its old line was. Moving it behind all others keeps the
        // newest line last.
        row.Object.Place = lines.Children.Count - 1;
        row.On = true;
        row.Show(line);
        // Laid out at once, so that the height compared below includes the new row.
        table.LayOutNow();
        nothing.On = false;
        chatCount++;
        // Lines that still fit stay at the start; only a list higher than the area is scrolled to
        // its end.
        if (area.View.Content.Height > ListHigh) CallLater(ScrollToEnd, BeforeScroll);
        else area.View.ToStart();
    }

    /// <summary>Also gives the input field its focus back, which the press has taken away.</summary>
    void SetPanelAlpha(float strength)
    {
        main.Alpha = strength;
        input.Input.Focused = true;
    }

    void ScrollToEnd() => area.View.Progress = new Vector2(0f, 1f);

    void OnReceiveSubmit(string text)
    {
        // The field is cleared only after this check, so a line that is empty, offline or too
        // early stays where it is.
        if (text == "" || !NetworkSession.isConnected || Clock.Game - sent < BetweenLines) return;
        sent = Clock.Game;
        input.Value = "";
        sentText = text;
        NetworkSession.Instant.On_rq_guild_chat(ChatFilter.FilteringMessage(text));
    }

    [Hears]
    void OnAnswer(rs_guild_chat message)
    {
        const int TooFast = 2;
        if (message.result != TooFast) return;
        PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.ThatWasALotAtOnce));
        ReturnLine();
    }

    [Hears]
    void OnFailure(rs_error message)
    {
        // An rs_error can concern other requests too, so param has to name the chat request before
        // a line is returned.
        if ((PROTOCOL)message.param == PROTOCOL.RQ_GUILD_CHAT) ReturnLine();
    }

    /// <summary>The refused line returns to the field, unless there is new text in it.</summary>
    void ReturnLine()
    {
        if (input.Value == "") input.Value = sentText;
    }
}
