/*
 * Asks the server for a player's profile and shows it beside an invitation to the viewer's club.
 * InitData takes the serial from the pressed button, hides the content behind the loading sign and
 * sends the request. OnPlayer fills the pop-up and then asks for the club, whose name and emblem
 * arrive later in OnClub. The fields player and club hold what was asked for last, so that answers
 * about others are dropped. The loading sign is also state: while it is on, no profile has
 * arrived, and OnRefusal and ShowCue depend on that.
 */
namespace Felthaven.Game.Profiles;

/// <summary>
/// The profile of the player whose picture was pressed. The button holds the player's serial, in its name or else in its ID.
/// </summary>
[Menu("GUI/UI_Lobby/PopupMenu/ProfilePopup")]
sealed partial class ProfilePopupController : PopupController
{
    /// <summary>
    /// Centre of the right half. Its rows are 632 wide, so they run from -136 to 496, clear of the
    /// cloth on the left, which ends at -164.
    /// </summary>
    const int RightX = 180;

    /// <summary>Height of the row with the matches between the two players. The player's own profile has no such row.</summary>
    const float LineRoom = 96f;

    readonly ServerCall<rs_user_info> asking;
    readonly ServerCall<rs_guild_info> askingForClub;
    readonly ServerCall<rs_guild_invite> inviting;
    readonly Portrait own = new("", 50);
    readonly Label between = new("", TextStyles.Name.OnChalk())
    {
        Pivot = Pivot.Left,
        At = new(-230f, 3f),
        Sizing = TextSizing.Shrink,
        Size = (330, 26),
    };
    readonly Label score = new("", TextStyles.Countdown.OnChalk()) { Pivot = Pivot.Right, At = new(292f, 3f) };
    readonly SceneObject against, rest = new("Rest"), waiting = LoadingSign.Build(), right = new("Right");
    /// <summary>
    /// Three tiles of 200 with gaps of 16 make 632, the width of the row above and of the cue
    /// below.
    /// </summary>
    readonly WinTile eightBall = new(Say.EightBallInSentence, "UI_BALL_08", 200, isOnChalk: true) { At = new(-216f, 127f) };
    readonly WinTile nineBall = new(Say.NineBall, "UI_BALL_09", 200, isOnChalk: true) { At = new(0f, 127f) };
    readonly WinTile cushion = new(Say.Carom, "ball_red", 200, isOnChalk: true) { At = new(216f, 127f) };
    readonly Label series, prizes, rank;
    readonly PlayedCue cue = new();
    readonly PlayerSign sign = new();
    readonly MenuButton invite = new(Say.InviteToClub, ButtonKind.Primary, ButtonSize.Large) { Width = 296, At = new(-336f, -220f) };

    long player;
    /// <summary>
    /// Serial of the club asked for last; 0 if the player has none or the profile hasn't arrived
    /// yet.
    /// </summary>
    int club;
    bool isUnknown;

    public ProfilePopupController()
    {
        asking = new(this);
        // Reads the field when the call is lost, so the retry asks for the current club even if
        // the lost call was for an earlier one.
        askingForClub = new(this) { IfLost = () => AskForClub(club) };
        // Invite locks the button before it sends; without this a lost call would leave it locked
        // until the pop-up is opened again.
        inviting = new(this) { IfLost = () => invite.Usable = true };
        invite.Clicked = Invite;
        against = new Slab(Planes.RowOnChalk with { Face = 0xE6DFD0, Side = Palette.ChalkSide, Depth = 4f }, 632, 80)
        {
            Name = "Against",
            At = new(0f, 244f),
            Children = [own, between, score],
        };
        own.At = new(-268f, 2f);
        rest.Children =
        [
            eightBall, nineBall, cushion, .. Fact(Say.WinsInARow, -198f, out series),
            .. Fact(Say.GoldWonInMatches, 18f, out prizes), .. Fact(Say.TotalRank, 234f, out rank),
        ];
        right.Position = new(RightX, 0f, 0f);
        right.Children = [against, rest, cue];
        waiting.Position = new(-336f, 40f, 0f);
        Window =
        [
            new PopUpPlane(1056, 608) { With = [new HitArea()] },
            new TableBed(Palette.EightBall, 344, 560) { At = new(-336f, 4f) },
            sign, right, waiting, invite,
            new IconButton("icon_close") { Name = "Close", At = new(524f, 300f), Clicked = HideView },
        ];
    }

    static NetData State => NetData.Instant;

    protected override void InitData()
    {
        UIButtonX? pressed = UIButtonX.current;
        // A name that is a number wins over the ID: "4711" gives 4711, while "Close" with ID 77
        // gives 77. Without a pressed button the serial is 0. RankCard uses the ID.
        player = long.TryParse(pressed?.Name, out long named) ? named : pressed?.ID ?? 0;
        sign.On = right.On = invite.On = isUnknown = false;
        waiting.On = invite.Usable = true;
        // Clears the club of the player shown before. With club at 0, OnClub also ignores a late
        // answer about that one.
        sign.ShowClub("", 0);
        club = 0;
        asking.On_rq_user_info(player);
    }

    /// <summary>Closes the pop-up if the server has refused the profile meanwhile: while a pop-up slides in, it can't close.</summary>
    protected override void AfterMoveIn()
    {
        if (isUnknown) HideView();
    }

    [Hears(nameof(ReferenceManager.OpenProfilePopup))] void Open() => ShowView();

    [Hears(nameof(ReferenceManager.MenusOutdated))]
    void Renew()
    {
        // The loading sign stays as it is, so a profile that is already shown remains visible
        // until OnPlayer overwrites it.
        if (IsActive) asking.On_rq_user_info(player);
    }

    [Hears]
    void OnPlayer(rs_user_info info)
    {
        if (!IsActive || info.userSerial != player) return;
        bool isOwn = State.isMySerialID(player);
        // Must come before ShowRecord, which ends in ShowCue: that returns without drawing while
        // the loading sign is on.
        waiting.On = false;
        sign.On = right.On = true;
        ShowInviting(info.guildSerial);
        ShowPerson(info);
        ShowRecord(info, isOwn);
        AskForClub(info.guildSerial);
    }

    [Hears]
    void OnRefusal(rs_error error)
    {
        // Counts only while the first answer is awaited. A refusal after Renew leaves the profile
        // on the screen.
        if (!IsActive || !waiting.On || error.cmd != (int)ERROR_CMD.ERROR_INVALID_FRIEND_SERIAL) return;
        // Set before HideView, because a pop-up that is still sliding in stays open and
        // AfterMoveIn then has to close it.
        isUnknown = true;
        HideView();
    }

    [Hears(nameof(ReferenceManager.OtherGuildData))]
    void OnClub(rs_guild_info info)
    {
        // Reset before the checks, so it returns to 0 even if the pop-up has closed or the answer
        // is about another club.
        State.othersClub = 0;
        if (IsActive && club != 0 && info.guildSerial == club) sign.ShowClub(info.guildName, info.guildEmblem);
    }

    [Hears(nameof(ReferenceManager.InviteGuildData))]
    void OnInvited(rs_guild_invite answer)
    {
        const int Done = 0;
        // Only a sent invitation keeps the button locked. This stands before the next check, which
        // leaves the method for results without a sentence.
        if (answer.result != Done) invite.Usable = true;
        if (!IsActive || answer.result is < 0 or > 3) return;
        // The result is the index here, so the order must match the server's codes: 2 tells that
        // the player is in a club already. The check above keeps the index within 0 to 3.
        string[] sentences =
            [Say.Form.YouHaveInvitedToYourClub, Say.YouCantInvitePlayers, Say.Form.IsInAClubAlready, Say.Form.HasAnInvitationAlready];
        PopupManager.Instant.AddToastMsg(null, Texts.Format(sentences[answer.result], State.UserInfo.nickname));
    }

    /// <summary>
    /// Also locks the button: the server would refuse a second invitation, and its refusal would hide that the first one was sent.
    /// </summary>
    void Invite()
    {
        invite.Usable = false;
        inviting.On_rq_guild_invite(player);
    }

    /// <summary>Shows the button only to leaders, and not for members of their own club.</summary>
    void ShowInviting(int hisClub)
    {
        // A player without a club has serial 0 and can be invited by a leader. On the leader's own
        // profile both serials are equal, which hides the button.
        invite.On = hisClub != State.AccountProfile.account.guildSerial && MyClubMenuModel.Instant.IsLeader;
        // Without the button the player's sign moves to the middle of the cloth.
        sign.At = new(-336f, invite.On ? 136f : 92f);
    }

    void ShowPerson(rs_user_info info)
    {
        MatchPlayerInfo rival = State.MatchPlayer;
        // A bot without a picture in the profile keeps the face and country that it had in the match.
        bool isMade = rival.aiPlayer && rival.serialID == player && info.profile == "";
        sign.Show(
            player, info.nickname, isMade ? rival.profileURL : info.profile, info.lv,
            NetData.LowByte(info.grade), isMade ? rival.aiLocation : info.location);
    }

    void ShowRecord(rs_user_info info, bool isOwn)
    {
        // On the player's own profile the hidden row of 80 and its gap of 16 are free, so what
        // stands below moves up by 96.
        float up = isOwn ? LineRoom : 0f;
        against.On = !isOwn;
        own.Face = DrawnFaces.Of(State.AccountProfile.account.serialID);
        own.League = LeagueArt.LeagueOf(State.AccountProfile.account.grade);
        State.DownloadPicture(State.AccountProfile.account.profileURL, own);
        between.Text = Say.YouAgainst(info.nickname);
        score.Text = $"{info.myWinCount}{Texts.Get(Say.Victories)} / {info.myLoseCount}{Texts.Get(Say.Losses)}";
        rest.Position = new(0f, up, 0f);
        // The tiles don't follow the order of the server's lists: they read the indices 0, 4 and
        // 2. Cups and races are not shown here.
        eightBall.Show(WinRate.Of(info.winCnt, info.playCnt, WinRate.EightBall));
        nineBall.Show(WinRate.Of(info.winCnt, info.playCnt, WinRate.NineBall));
        cushion.Show(WinRate.Of(info.winCnt, info.playCnt, WinRate.ThreeCushion));
        series.Text = $"{info.consWinCnt}";
        prizes.Text = AmountText.ConvertNumberText(info.wonPrize);
        rank.Text = info.totalRank == 0 ? Texts.Get(Say.PlayerWithoutRank) : $"#{info.totalRank}";
        // Grows only upwards: 256 high at -148 and 352 high at -100 both have their lower edge at
        // -276.
        cue.Size = (632, 256 + (int)up);
        cue.At = new(0f, -148f + up / 2f);
        ShowCue();
    }

    /// <summary>The trial of the player's cue may end while their own profile is open.</summary>
    [Hears(nameof(ReferenceManager.CueChangeData))]
    void ShowCue()
    {
        // A change of cue can be announced while the pop-up is closed or before the profile has
        // arrived.
        if (!IsActive || waiting.On) return;
        CueData? mine = State.isMySerialID(player) ? CueModel.MyEquippedCueData() : null;
        cue.Show(mine ?? CueModel.CreateProfileCueData(State.UserInfo));
    }

    void AskForClub(int serial)
    {
        club = serial;
        // Nothing is requested for 0, and since club is 0 now, a late answer about an earlier club
        // is dropped.
        if (serial == 0)
        {
            sign.ShowClub(Texts.Get(Say.NoClub), 0);
            return;
        }

        State.othersClub = serial;
        askingForClub.On_rq_guild_info(serial, "");
    }

    /// <summary>
    /// Builds a caption with its value below and hands out the value's label for ShowRecord to
    /// fill. Each x is a tile's centre plus 18, so the texts line up with those in the tiles: -198
    /// - 100 = -298, as -216 - 100 + 18.
    /// </summary>
    static SceneObject[] Fact(string caption, float x, out Label value) =>
    [
        new Label("", TextStyles.Detail.OnChalk())
        {
            Key = caption,
            Pivot = Pivot.Left,
            At = new(x - 100f, 34f),
            Sizing = TextSizing.Shrink,
            Size = (196, 22),
        },
        value = new Label("", TextStyles.SmallCard.OnChalk())
        {
            Pivot = Pivot.Left,
            At = new(x - 100f, 8f),
            Sizing = TextSizing.Shrink,
            Size = (196, 32),
        },
    ];
}
