/*
 * Lets the player pick badges for the shot in glbalSelectMyShotMetaData and sends it to the
 * server. A click on a cell describes its badge and adds it to the attached ones; a click in the
 * rack takes it off again. Price and remaining shares follow from the day's share count and the
 * price list, and are written anew when the server sends that count. The popup stays open after
 * sending, until a clip list shows that the shot is shared or the player closes it.
 */
namespace Felthaven.Game.Shots.Sharing;

/// <summary>
/// After players have watched one of their own shots, lets them share it, with up to three badges that say what is good about it.
/// </summary>
[Menu("GUI/UI_Lobby/PopupMenu/GlobalShareVideoPopup/GlobalShotVideoUploadPopup")]
sealed partial class GlobalShotVideoUploadController : PopupController
{
    const int PointsOfShot = 7, Cells = 12, PerLine = 6, CellSide = 58;
    const float CellStep = 74f, Edge = -368f, BadgesLeft = -98f;

    readonly ServerCall<rs_shot_clip_share> sharing;
    /// <summary>
    /// In the order of picking, without duplicates and never more than SharedShot.MostBadges. The
    /// rack shows this list, so a place in the rack is an index here.
    /// </summary>
    readonly List<BS_BESTSHOT_THUMB> attached = [];
    readonly ShotBadge[] badges;
    readonly BadgeRack rack = new(72) { At = new(0f, 4f) };
    readonly RackCloth cloth = new(228, 212) { At = new(-254f, 26f) };
    readonly Label name = new("", TextStyles.Item.OnChalk())
    {
        Name = "Badge name",
        Pivot = Pivot.Left,
        At = new(BadgesLeft, -34f),
        Sizing = TextSizing.Shrink,
        Size = (466, 28),
    };
    readonly Label words = new("", TextStyles.Body.OnChalk())
    {
        Name = "Badge words",
        Pivot = Pivot.Left,
        At = new(BadgesLeft, -64f),
        Sizing = TextSizing.Shrink,
        Size = (466, 26),
    };
    readonly Label points = new("", TextStyles.Item.OnChalk())
    {
        Name = "Points",
        At = new(-254f, -104f),
        Sizing = TextSizing.Shrink,
        Size = (228, 28),
    };
    readonly Label left = new("", TextStyles.Label.OnChalk().Quiet())
    {
        Name = "Left",
        Pivot = Pivot.Left,
        At = new(Edge, -172f),
        Sizing = TextSizing.Shrink,
        Size = (250, 26),
    };
    readonly Sprite coin = new("gold_single", 28, 28) { At = new(-84f, -172f) };
    readonly Label price = new("", TextStyles.Item.OnChalk()) { Name = "Price", Pivot = Pivot.Left };

    public GlobalShotVideoUploadController()
    {
        // A lost call doesn't tell whether the shot was shared, so the state is asked for instead
        // of sending the share again.
        sharing = new(this) { Covers = true, IfLost = SeeWhatIsShared };
        badges = [.. Enumerable.Range(0, Cells).Select(static cell => new ShotBadge(CellSide)
        {
            Name = $"Badge {cell + 1}",
            At = new(BadgesLeft + (CellSide / 2f) + (cell % PerLine * CellStep), 94f - (cell / PerLine * CellStep)),
        })];
        foreach (ShotBadge badge in badges) badge.Clicked = () => OnClickThumbIcon(badge);
        rack.Pressed = OnClickSelectedThumb;
        cloth.Children = [rack];
        Window =
        [
            new PopUpPlane(800, 456),
            new Label("", TextStyles.Title.OnChalk())
            {
                Key = Say.ShareThisShot,
                Pivot = Pivot.Left,
                At = new(Edge, 180f),
                Sizing = TextSizing.Shrink,
                Size = (380, 44),
            },
            new Label("", TextStyles.Label.OnChalk().Quiet())
            {
                Key = Say.PinUpToThreeBadges,
                Pivot = Pivot.Right,
                At = new(368f, 178f),
                Sizing = TextSizing.Shrink,
                Size = (340, 26),
            },
            cloth, .. badges, name, words, points, left, coin, price,
            new MenuButton(Say.Share, ButtonKind.Primary, ButtonSize.Large)
            {
                Name = "Share",
                Width = 300,
                At = new(218f, -170f),
                Clicked = OnClickUpLoadButton,
            },
            new IconButton("icon_close") { Name = "Close", At = new(392f, 220f), Clicked = HideView },
        ];
    }

    static SharedShots Model => SharedShots.Instant;

    /// <summary>
    /// Gold for the shares of a day, indexed by how many were made before; the length is also the
    /// daily limit. The first share is free, so entry 0 is never charged here.
    /// </summary>
    static List<int> Prices => NetData.Instant.shareGoldAmount;

    static int Shared => Model.globalShareShotBaseInfoConfig.shareCount;

    /// <summary>
    /// The argument isn't used: the popup reads the chosen shot from the model, which must hold it
    /// before this message comes.
    /// </summary>
    [Hears(nameof(ReferenceManager.OpenGlobalMyShotClipSavePopup))] void Open(GlbalSelectMyShotMetaData data) => ShowView();

    [Hears(nameof(ReferenceManager.CloseGlobalMyShotClipSavePopup))] void Close() => HideView();

    /// <summary>The menu may have opened before the server has sent how many shots were shared today.</summary>
    [Hears] void OnState(rs_shot_clip_info message) => SetShareCount();

    protected override void InitData()
    {
        BS_BESTSHOT_THUMB[] all = [.. TableUtil.All<BS_BESTSHOT_THUMB>().OrderBy(static badge => badge.Display_Order)];
        // Cells beyond the table's end are switched off and emptied; badges beyond the twelfth in
        // display order have no cell.
        for (int i = 0; i < badges.Length; i++)
        {
            badges[i].On = i < all.Length;
            badges[i].Set(i < all.Length ? all[i] : null);
        }

        cloth.Cloth = SharedGames.DisciplineOf(Model.glbalSelectMyShotMetaData.clipType).Colour;
        attached.Clear();
        ShowAttached();
        // Describes the first badge without attaching it, so that the texts don't keep what was
        // chosen for an earlier shot.
        SetThumbInfo(badges[0]);
        SetShareCount();
    }

    void OnClickThumbIcon(ShotBadge badge)
    {
        SetThumbInfo(badge);
        // The description has changed by now, even if the badge is already attached or the rack is
        // full; only the attaching is skipped.
        if (badge.infoData is not { } data || attached.Contains(data) || attached.Count == SharedShot.MostBadges) return;
        attached.Add(data);
        ShowAttached();
    }

    void OnClickSelectedThumb(int place)
    {
        attached.RemoveAt(place);
        ShowAttached();
    }

    /// <summary>
    /// Must follow each change of the attached list, as rack and points don't watch it. Two badges
    /// give 7 + 2 = 9 points.
    /// </summary>
    void ShowAttached()
    {
        rack.Show(attached);
        points.Text = Say.PlusPoints(PointsOfShot + attached.Count);
    }

    void SetThumbInfo(ShotBadge chosen)
    {
        foreach (ShotBadge badge in badges) badge.IsChosen = badge == chosen;
        name.Text = Texts.Get($"{chosen.infoData?.Icon_Title}");
        words.Text = Texts.Get($"{chosen.infoData?.Icon_Desc}");
    }

    /// <summary>
    /// With five prices and two shares made, this shows (3/5) and the third price, Prices[2]. After
    /// five shares it shows (0/5) without coin, price or points. The count is kept from going below
    /// 0 in case more shares were made than there are prices.
    /// </summary>
    void SetShareCount()
    {
        bool isFree = Shared == 0;
        left.Text = $"{Texts.Get(Say.SharesLeft)}({Math.Max(0, Prices.Count - Shared)}/{Prices.Count})";
        coin.On = !isFree && Shared < Prices.Count;
        price.Text = isFree ? Texts.Get(Say.Free) : coin.On ? AmountText.ConvertNumberText(Prices[Shared], isConvert: false) : "";
        // Needs coin.On from above. Beside the coin the price starts 8 past its right edge;
        // without it, the text starts where the coin's left edge would be.
        price.At = new(coin.On ? coin.At.X + 22f : coin.At.X - 14f, coin.At.Y);
        points.On = Shared < Prices.Count;
    }

    void OnClickUpLoadButton()
    {
        GlbalSelectMyShotMetaData shot = Model.glbalSelectMyShotMetaData;
        // The order matters: the limit is checked first, so that Prices[Shared] in the next check
        // is within the list. A first share passes both, as it costs nothing.
        string? refusal = Shared > 0 && Shared >= Prices.Count ? Say.YouCantShareMoreShotsToday
            : Shared > 0 && NetData.Instant.AccountProfile.money.Coin < Prices[Shared] ? Say.GoldIsShortForSharing
            : shot.selectRecordMetaData.Count == 0 ? Say.TheDataCouldNotBeFound
            : null;
        if (refusal != null)
        {
            PopupManager.Instant.AddToastMsg(null, Texts.Get(refusal));
            return;
        }

        sharing.On_rq_shot_clip_share(shot.selectShotClipId, SharedShot.MaskOf(attached), shot.clipType, shot.selectRecordMetaData);
    }

    static void SeeWhatIsShared()
    {
        // The clip list tells whether the shot is shared after all, in which case OnStates closes
        // the popup; the second request brings the share count and with it the price up to date.
        SharedShots.RequestMyClips();
        NetworkSession.Instant.On_rq_shot_clip_info();
    }

    [Hears]
    void OnStates(rs_shot_clip_list message)
    {
        // Takes the state from the model, not from the message, so SetMyClips must have stored
        // this list before. A shot that the list doesn't name counts as None and leaves the popup
        // open.
        if (IsActive && Model.StateOf(Model.glbalSelectMyShotMetaData.selectShotClipId) != SharedState.None) HideView();
    }

    /// <summary>The cloth under the chosen badges, in the colour of the game.</summary>
    sealed class RackCloth : Slab
    {
        public RackCloth(int width, int height) => Size = (width, height);

        public Colour Cloth
        {
            set => Style = Planes.Cloth(value, 24f);
        }
    }
}
