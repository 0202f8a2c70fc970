using Felthaven.Game.Friends.Notices;

namespace Felthaven.Game.Ui.Popups;

/// <summary>Banners, which appear even where boxes and toasts are blocked, and the rows in which they and toasts stand.</summary>
public sealed partial class PopupManager
{
    const string RaceBegins = Say.TheRaceEventHasBegun;
    const string ClubBattleBegins = Say.TheClubBattleHasBegun;

    const float FromRowToRow = 66f;

    /// <summary>Height of the first row in menus, level with the title.</summary>
    public const float BesideTitle = 322f;

    /// <summary>How far notices stay away from the money, and how far from the middle of the screen they may reach.</summary>
    internal const float FromMoney = 12f, Edge = 608f;

    AnnouncementPopup? battleEventAnnouncementPopup;
    NewPostPopup? envelope;

    /// <summary>The notice in each row, from the first row on. A notice that is gone leaves its row to a new one.</summary>
    readonly List<Component> rows = [];

    /// <summary>
    /// Height of the first row, where notices cover nothing important: the upper rail of the table in a match, the lower one on the screen
    /// where an opponent is found, and in menus the height of the title, or below friends' notices if those cover it.
    /// </summary>
    static float FirstRow
    {
        get
        {
            const float Rail = 226f, BelowNotices = 144f;
            if (GameScene.Instant != null) return Rail;
            if (BackButtonManager.Instant is { ActiveMatchingMenus.Count: > 0 }) return -Rail;
            return FriendPopupMenu.Instant is { CoversTitle: true } ? BelowNotices : BesideTitle;
        }
    }

    /// <summary>Moves the toast out of the way of a notice that has just appeared.</summary>
    public void MoveToast()
    {
        if (compToast.IsAlive()) compToast.Row = TakeRow(compToast);
    }

    /// <summary>Left edge of the leftmost money label beside a title.</summary>
    internal static float FindMoney()
    {
        const float BesideMoney = 280f, TopOfScreen = 360f;
        return Stage.FindAll<MoneyLabel>()
            .Where(static money => money.Object.Active)
            .Select(static money => (Place: money.Object.ScenePosition * Screen.UnitsPerScene, money.Width))
            .Where(static money => money.Place is { X: > 0f and < Edge, Y: > BesideMoney and < TopOfScreen })
            .Select(static money => money.Place.X - money.Width / 2f)
            .DefaultIfEmpty(Edge).Min();
    }

    /// <summary>
    /// Returns the height of a notice's row: the one it has already, or else the first free one. Further rows lie nearer to the middle of
    /// the screen.
    /// </summary>
    internal float TakeRow(Component newcomer)
    {
        int row = rows.IndexOf(newcomer);
        if (row < 0) row = rows.FindIndex(static one => !one.IsAlive());
        if (row < 0) rows.Add(newcomer);
        else rows[row] = newcomer;
        float first = FirstRow;
        return first - MathF.Sign(first) * FromRowToRow * (row < 0 ? rows.Count - 1 : row);
    }

    /// <summary>Announces new mail. Mails that come together share one envelope.</summary>
    public NewPostPopup? AddNewPostPopup()
    {
        if (envelope.IsAlive()) return envelope;
        envelope = Create<NewPostPopup>("NewPostPopup");
        envelope?.Below = MathF.Abs(TakeRow(envelope) - FirstRow);
        return envelope;
    }

    /// <summary>Shows a text that runs across the screen. Several can run at the same time.</summary>
    public AnnouncementPopup? AddAnnouncementMsg(string announcementText)
    {
        AnnouncementPopup? banner = Create<AnnouncementPopup>("AnnouncementPopup");
        banner?.SetText(announcementText);
        banner?.Row = TakeRow(banner);
        return banner;
    }

    /// <summary>Null if the last event's banner is still running.</summary>
    public AnnouncementPopup? AddRaceAnnouncementMsg() =>
        battleEventAnnouncementPopup.IsAlive() ? null : AddBattleEvent(RaceBegins, isRace: true);

    /// <summary>Replaces the last event's banner, if that is still running.</summary>
    public AnnouncementPopup? AddClubBattleAnnouncementMsg()
    {
        if (GlobalUIRoot.Instant == null) return null;
        battleEventAnnouncementPopup?.Object.Destroy();
        return AddBattleEvent(ClubBattleBegins, isRace: false);
    }

    AnnouncementPopup? AddBattleEvent(string text, bool isRace)
    {
        battleEventAnnouncementPopup = Create<AnnouncementPopup>("AnnouncementRacePopup");
        battleEventAnnouncementPopup?.SetText(Texts.Get(text));
        battleEventAnnouncementPopup?.SetAsRace(isRace);
        battleEventAnnouncementPopup?.Row = TakeRow(battleEventAnnouncementPopup);
        return battleEventAnnouncementPopup;
    }
}
