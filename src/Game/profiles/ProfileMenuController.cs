/*
 * Shows the player's own account: face and club, level and experience, win rates by kind of game,
 * and single facts. InitData draws what NetData already holds and then asks the server for newer
 * data. Answers and changes come in through the methods marked Hears, which draw again: ShowPlayer
 * for the sign and the level, ShowRecord for the tiles and facts. Both read Account and not the
 * message that called them.
 */
namespace Felthaven.Game.Profiles;

/// <summary>The player's own profile: name, level, and what they have won in each game.</summary>
[Menu("GUI/UI_Lobby/FullScreenMenu/ProfileMenu")]
sealed partial class ProfileMenuController : MenuController
{
    const int TileWidth = 275, FactHeight = 100;
    /// <summary>
    /// A tile's width of 275 and a gap of 16.
    /// </summary>
    const float Step = 291f;

    /// <summary>
    /// The index is also the tile's place in rows of three, so each cup or race must stand three
    /// entries after its game.
    /// </summary>
    static readonly (int Kind, string Game, string Ball)[] games =
    [
        (WinRate.EightBall, Say.EightBallInSentence, "UI_BALL_08"), (WinRate.NineBall, Say.NineBall, "UI_BALL_09"),
        (WinRate.ThreeCushion, Say.Carom, "ball_red"), (WinRate.EightBallCup, Say.EightBallCup, "UI_BALL_08"),
        (WinRate.NineBallRace, Say.NineBallRace, "UI_BALL_09"), (WinRate.CushionRace, Say.CaromRace, "ball_red"),
    ];

    /// <summary>
    /// Matched by index with the values in ShowRecord, so a caption that is moved or added here
    /// needs the same change there.
    /// </summary>
    static readonly string[] captions =
        [Say.GoldWonInMatches, Say.WinsInARow, Say.TotalRank, Say.PottedAtEightBall, Say.PottedAtNineBall, Say.CaromPoints];

    readonly PlayerSign sign = new() { At = new(0f, 152f) };
    readonly Label level = new("", TextStyles.Item) { Pivot = Pivot.Left, At = new(-410f, 12f) };
    readonly Label title = new("", TextStyles.Detail)
    {
        Name = "Title",
        Pivot = Pivot.Left,
        At = new(-410f, -15f),
        Sizing = TextSizing.Shrink,
        Size = (168, 22),
    };
    readonly ThinRail experience = new(266) { At = new(-96f, 0f) };
    readonly Label progress = new("", TextStyles.Value) { Pivot = Pivot.Left, At = new(54f, 0f) };
    readonly Label number = new("", TextStyles.Detail) { Pivot = Pivot.Right, At = new(410f, 0f) };
    readonly WinTile[] tiles = [.. Enumerable.Range(0, games.Length).Select(NewTile)];
    /// <summary>
    /// The width leaves 18 free on both sides of a plane: 275 - 36 = 239.
    /// </summary>
    readonly Label[] facts =
    [
        .. captions.Select(static _ =>
            new Label("", TextStyles.SmallCard) { Pivot = Pivot.Left, Sizing = TextSizing.Shrink, Size = (TileWidth - 36, 32) }),
    ];

    /// <summary>
    /// Tiles stand at heights 203 and 203 - 138 = 65, facts at -62 and -62 - 116 = -178. Field
    /// initializers run before this body, so the tiles and labels exist when Window takes them.
    /// </summary>
    public ProfileMenuController() => Window =
    [
        new ClubWatch(),
        new TitleBar(Say.Profile)
        {
            Back = HideView,
            Money = OwnMoney.Labels(ServerMoneyType.Gold, ServerMoneyType.Diamond, ServerMoneyType.Crystal),
        },
        new ClothPlane(Palette.EightBall, 344, 592)
        {
            At = new(-436f, -32f),
            Children =
            [
                sign,
                new MenuButton(Say.ChangeNickname)
                {
                    Name = "Nickname",
                    Width = 296,
                    At = new(0f, -194f),
                    Clicked = ReferenceManager.ShowNicknameRegisterPopup,
                },
                new MenuButton(Say.LevelRewards)
                {
                    Name = "Level rewards",
                    Width = 296,
                    At = new(0f, -254f),
                    Clicked = ReferenceManager.ShowLevelUpRewardPopup,
                },
            ],
        },
        .. tiles,
        .. facts.Select(static (fact, place) => FactPlane(fact, captions[place], Place(place, -62f, FactHeight + 16f))),
        new Slab(Planes.Row, 857, 84) { At = new(181f, -286f), Children = [level, title, experience, progress, number] },
    ];

    /// <summary>
    /// Read anew at each use, so an account object that has been replaced meanwhile is not missed.
    /// </summary>
    static ProfileAccount Account => NetData.Instant.AccountProfile.account;

    protected override void InitData()
    {
        // Drawing comes before asking, so the menu has contents while the answers are under way.
        // ShowPlayer draws only if IsActive is already true at this point.
        ShowPlayer();
        ShowRecord();
        NetworkSession.Instant.On_rq_user_info(Account.serialID);
        // The leader may have given the club another name or emblem.
        if (Account.guildSerial != 0) NetworkSession.Instant.On_rq_guild_info(Account.guildSerial);
    }

    [Hears(nameof(ReferenceManager.OpenProfileMenu))] void Open() => ShowView();

    [Hears(nameof(ReferenceManager.MenusOutdated))]
    void Renew()
    {
        if (IsActive) InitData();
    }

    /// <summary>
    /// ShowPlayer hears the same event and draws the name that is held, while this method asks for
    /// the account again.
    /// </summary>
    [Hears(nameof(ReferenceManager.NicknameChange))] void AskAgain() => NetworkSession.Instant.On_rq_user_info(Account.serialID);

    [Hears(nameof(ReferenceManager.NicknameChange))]
    [Hears(nameof(ReferenceManager.UserUpdateData))]
    void ShowPlayer()
    {
        if (!IsActive) return;
        ProfileAccount account = Account;
        sign.Show(account.serialID, account.nickName, account.profileURL, account.lv, account.grade, account.location);
        // Name and emblem are decided separately: an empty name gives the text for players without
        // a club, and serial 0 gives emblem 0, for which ShowClub hides the picture.
        sign.ShowClub(
            account.guildName == "" ? Texts.Get(Say.PlayerWithoutClub) : account.guildName,
            account.guildSerial == 0 ? 0 : MyClubMenuModel.Instant.MyClubData.Emblem);
        level.Text = LevelText.Of(account.lv);
        BS_LVLTABLE? row = TableUtil.Find<BS_LVLTABLE>(account.lv);
        title.Text = Texts.Get(row?.lvl_Title);
        // A level without a row counts as needing 0, which leaves the rail empty and the progress
        // blank and avoids a division by zero.
        int needed = row?.lvl_NeedEXP ?? 0;
        // The cast keeps the fraction: 150 of 600 gives 0.25, where whole numbers would give 0.
        experience.Value = needed > 0 ? account.lvExp / (float)needed : 0f;
        progress.Text = needed > 0 ? $"{AmountText.ConvertNumberText(account.lvExp)} / {AmountText.ConvertNumberText(needed)}" : "";
        number.Text = Say.Player(account.userID);
    }

    /// <summary>
    /// The message is not read. Account and MyClubMenuModel must hold the club's new data before
    /// this runs, or the old name and emblem are drawn again.
    /// </summary>
    [Hears(nameof(ReferenceManager.GuildData))] void OnClub(rs_guild_info message) => ShowPlayer();

    [Hears] void OnRemoved(rs_leave_guild message) => ShowPlayer();

    [Hears]
    void OnRecord(rs_user_info info)
    {
        // An answer about another user is passed over, as is one that comes when the menu is
        // closed.
        if (IsActive && info.userSerial == Account.serialID) ShowRecord();
    }

    void ShowRecord()
    {
        ProfileAccount account = Account;
        for (int i = 0; i < tiles.Length; i++) tiles[i].Show(WinRate.Of(account.winCnt, account.playCnt, games[i].Kind));
        // In the order of captions. A total rank of 0 means none and is shown as a text.
        string[] values =
        [
            AmountText.ConvertNumberText(account.wonPrize, isConvert: false), $"{account.consWinCnt}",
            account.totalRank == 0 ? Texts.Get(Say.PlayerWithoutRank) : $"{account.totalRank}",
            $"{account.inPocketCnt8Ball}", $"{account.inPocketCnt9Ball}", $"{account.successCushion}",
        ];
        // Runs over the labels, so fewer values than captions would end in an index error.
        for (int i = 0; i < facts.Length; i++) facts[i].Text = values[i];
    }

    /// <summary>The first row has the games for two players; below each is its cup or race.</summary>
    static WinTile NewTile(int place) =>
        new(games[place].Game, games[place].Ball, TileWidth, isOnChalk: false) { At = Place(place, 203f, 138f) };

    /// <summary>
    /// The value label is one of facts and is only put in place here, so ShowRecord can go on
    /// writing to it.
    /// </summary>
    static Slab FactPlane(Label value, string caption, Vector2 at)
    {
        // Measured from the plane's middle: 18 - 137.5 = -119.5, which is 18 inside its left edge.
        const float Left = 18f - TileWidth / 2f;
        value.At = new(Left, -14f);
        return new Slab(Planes.Row, TileWidth, FactHeight)
        {
            At = at,
            Children =
            [
                new Label("", TextStyles.Detail)
                {
                    Key = caption,
                    Pivot = Pivot.Left,
                    At = new(Left, 20f),
                    Sizing = TextSizing.Shrink,
                    Size = (TileWidth - 36, 22),
                },
                value,
            ],
        };
    }

    /// <summary>Place of a tile in rows of three.</summary>
    static Vector2 Place(int place, float first, float down) => new(-110f + place % 3 * Step, first - place / 3 * down);
}
