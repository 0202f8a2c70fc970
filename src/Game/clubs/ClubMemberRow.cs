namespace Felthaven.Game.Clubs;

/// <summary>A member of the player's club: name, points earned for the club, and whether they have checked in today.</summary>
sealed class ClubMemberRow : ListRow
{
    public const int RowWidth = 792, RowHeight = 62;
    public const float Step = 70f;

    const float Upper = 20f, Lower = 42f, Middle = 30f;
    const int PointsWidth = 116, NameRoom = 178;

    static readonly Sheet sheet = new(RowWidth, RowHeight);
    static readonly PlaneStyle chosen = Planes.Chalk with { Radius = Corner.Medium };

    readonly MemberFace face = new() { At = sheet.Place(35, Middle) };
    readonly Label name = Text(TextStyles.Name with { Weight = Weight.Bold }, 72, Upper, 0);
    readonly Sprite league = new("", 17, 20);
    readonly Badge leader = new() { Face = Palette.Chalk, Ring = 0f, Height = 22, Pivot = Pivot.Left };
    readonly Label title = Text(TextStyles.Caption, 72, Lower, 200);
    readonly Sprite flag = new("", 30, 20) { At = sheet.Place(299, Middle) };
    readonly Slab dot = new(Planes.White, 14, 14) { Colour = Palette.GoodLight, At = sheet.Place(342, Middle) };
    readonly Label presence = Text(TextStyles.Detail, 356, Middle, 76);
    readonly Label week = Text(TextStyles.Value, 530, Upper, PointsWidth, Pivot.Right),
        total = Text(TextStyles.Value, 654, Upper, PointsWidth, Pivot.Right);
    readonly Label weekCaption = Text(TextStyles.Caption, 530, Lower, PointsWidth, Pivot.Right),
        totalCaption = Text(TextStyles.Caption, 654, Lower, PointsWidth, Pivot.Right);
    readonly MenuButton checkIn = new(Say.CheckIn, ButtonKind.Primary, ButtonSize.Small)
    {
        Name = "Check in",
        Width = 110,
        At = sheet.Place(725, 29),
    };
    readonly Sprite token = new(UIDefine.GuildPointSprite, 30, 30) { At = sheet.Place(692, Middle) },
        tick = new("icon_check", 26, 26) { Colour = Palette.GoodLight, At = sheet.Place(731, Middle) };
    readonly Hollow hollow = new() { At = sheet.Place(692, Middle) };
    readonly Label notYet = Text(TextStyles.Caption, 715, Middle, 70);

    public ClubMemberRow()
    {
        Size = (RowWidth, RowHeight);
        ChosenPlane = chosen;
        Strong = [name, week, total];
        Quiet = [title, weekCaption, totalCaption, notYet];
        leader.Label.Style = TextStyles.Badge with { Colour = Palette.Ink0 };
        (weekCaption.Key, totalCaption.Key, notYet.Key) = (Say.ThisWeek, Say.InTotal, Say.NotYet);
        Clicked = ReferenceManager.ShowProfilePopup;
        checkIn.Clicked = hollow.Clicked = CheckIn;
        Children =
        [
            face, name, league, leader, title, flag, dot, presence, week, total,
            weekCaption, totalCaption, checkIn, token, tick, hollow, notYet,
        ];
    }

    /// <summary>Called when the player checks in.</summary>
    public Action? CheckedIn { get; init; }

    /// <summary>Gets the member's serial when the row is pressed. If it isn't set, a press opens the member's profile.</summary>
    public Action<long>? Chosen
    {
        init => Clicked = () => value?.Invoke(Button.ID);
    }

    /// <summary>Fills a row of the list that every member can open.</summary>
    public void Show(ClubMemberData member)
    {
        ShowPerson(member, isLeader: member is { IsClubMaster: true, IsAttendanceDone: true });
        IsChosen = member.IsMyData;
        ShowPresence(member);
        token.On = tick.On = member.IsAttendanceDone;
        checkIn.On = !member.IsAttendanceDone && member.IsMyData;
        hollow.On = notYet.On = !member.IsAttendanceDone && !member.IsMyData;
    }

    /// <summary>Fills a row of the leader's list, in which one member can be chosen.</summary>
    public void Show(ClubMemberData member, bool isChosen)
    {
        ShowPerson(member, member.IsClubMaster);
        IsChosen = isChosen;
        ShowPresence(member);
        token.On = !member.IsClubMaster;
        tick.On = checkIn.On = hollow.On = notYet.On = false;
    }

    void ShowPerson(ClubMemberData member, bool isLeader)
    {
        Name = $"Member {member.Name}";
        Button.ID = member.UserSerial;
        face.Show(member);
        leader.Text = isLeader ? Texts.Get(Say.Leader) : "";
        // Long names shrink before they reach the flag.
        name.Write(member.Name, NameRoom - (isLeader ? leader.Width + 8 : 0), 22);
        league.Picture = SpriteNames.GradeSprite(member.Grade);
        league.At = name.At + new Vector2(name.Width + 18f, 0f);
        leader.At = league.At + new Vector2(18f, 0f);
        title.Text = $"{member.Lvl} {Texts.Get(TableUtil.Find<BS_LVLTABLE>(member.Lvl)?.lvl_Title)}";
        flag.Picture = TableUtil.Find<BS_COUNTRY_TABLE>(member.Location == 0 ? UIDefine.ClubDefaultFlag : member.Location)?.FlagName ?? "";
        week.Text = Say.PointsOfMember(AmountText.ConvertNumberText(member.ThisWeekScore));
        total.Text = Say.PointsOfMember(AmountText.ConvertNumberText(member.TotalScore));
    }

    void ShowPresence(ClubMemberData member)
    {
        dot.On = member.IsLoggedIn;
        presence.At = sheet.Place(member.IsLoggedIn ? 356 : 335, Middle);
        presence.Text = member.IsLoggedIn ? Texts.Get(Say.Online) : RemainingTime.Past(member.LastLoginTime);
        presence.Colour = IsChalk ? Palette.Ink0 : member.IsLoggedIn ? Palette.Chalk : Palette.QuietOnInk;
    }

    /// <summary>Always checks the player in, even if the empty circle in another member's row was pressed.</summary>
    void CheckIn()
    {
        UIButtonX.current?.TempDisable();
        // The answer hides the button, and the second press of a double click would then open the profile.
        Button.TempDisable();
        CheckedIn?.Invoke();
    }

    static Label Text(TextStyle style, float right, float down, int width, Pivot pivot = Pivot.Left) =>
        new("", style) { Pivot = pivot, At = sheet.Place(right, down), Sizing = TextSizing.Shrink, Size = (width, 22) };

    /// <summary>The member's picture. A press opens the profile.</summary>
    sealed class MemberFace : Pressable
    {
        readonly Portrait portrait = new("", 42);

        public MemberFace()
        {
            Size = (50, 50);
            Clicked = ReferenceManager.ShowProfilePopup;
            Children = [portrait];
        }

        public void Show(ClubMemberData member)
        {
            Button.ID = member.UserSerial;
            portrait.Face = DrawnFaces.Of(member.UserSerial);
            portrait.League = LeagueArt.LeagueOf(member.Grade);
            NetData.Instant.DownloadPicture(member.ProfileImgURL, portrait);
        }

        protected override void Paint(Canvas canvas) { }
    }

    /// <summary>An empty circle, in place of the token, for a member who hasn't checked in yet.</summary>
    sealed class Hollow : Pressable
    {
        public Hollow() => Size = (30, 30);

        protected override void Paint(Canvas canvas)
        {
            canvas.Plane(Planes.White, Area, Palette.Ink4.Faded(Colour.Alpha));
            canvas.Plane(Planes.White, Area.Grown(-2f), Palette.Well.Faded(Colour.Alpha));
        }
    }
}
