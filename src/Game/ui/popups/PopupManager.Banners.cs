using Felthaven.Game.Friends.Notices;

namespace Felthaven.Game.Ui.Popups;

/// <summary>Banners come whatever else is shown.</summary>
public sealed partial class PopupManager
{
    const string RaceBegins = Say.TheRaceEventHasBegun;
    const string ClubBattleBegins = Say.TheClubBattleHasBegun;

    const float FromRowToRow = 66f;

    /// <summary>The first row of menus.</summary>
    public const float BesideTitle = 322f;

    /// <summary>How far what comes by itself stays from money, and from the middle of the screen.</summary>
    internal const float FromMoney = 12f, Edge = 608f;

    AnnouncementPopup? battleEventAnnouncementPopup;
    NewPostPopup? envelope;

    /// <summary>Who stands or runs in which row.</summary>
    readonly List<Component> rows = [];

    /// <summary>
    /// Where what comes by itself covers nothing that is read: on the upper rail of a table, on the lower one while its players are
    /// introduced, in menus between title and money or below what friends want.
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

    /// <summary>Something has come where a toast may stand.</summary>
    public void MoveToast()
    {
        if (compToast.IsAlive()) compToast.Row = TakeRow(compToast);
    }

    /// <summary>Where the leftmost amount beside a title begins.</summary>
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

    /// <summary>Whoever comes while the first row is taken gets the next one, towards the middle of the screen.</summary>
    internal float TakeRow(Component newcomer)
    {
        int row = rows.IndexOf(newcomer);
        if (row < 0) row = rows.FindIndex(static one => !one.IsAlive());
        if (row < 0) rows.Add(newcomer);
        else rows[row] = newcomer;
        float first = FirstRow;
        return first - MathF.Sign(first) * FromRowToRow * (row < 0 ? rows.Count - 1 : row);
    }

    /// <summary>New mail; one envelope tells of all that come together.</summary>
    public NewPostPopup? AddNewPostPopup()
    {
        if (envelope.IsAlive()) return envelope;
        envelope = Create<NewPostPopup>("NewPostPopup");
        envelope?.Below = MathF.Abs(TakeRow(envelope) - FirstRow);
        return envelope;
    }

    /// <summary>Several may run across the screen at the same time.</summary>
    public AnnouncementPopup? AddAnnouncementMsg(string announcementText)
    {
        AnnouncementPopup? banner = Create<AnnouncementPopup>("AnnouncementPopup");
        banner?.SetText(announcementText);
        banner?.Row = TakeRow(banner);
        return banner;
    }

    /// <summary>Null as long as the last one still runs.</summary>
    public AnnouncementPopup? AddRaceAnnouncementMsg() =>
        battleEventAnnouncementPopup.IsAlive() ? null : AddBattleEvent(RaceBegins, isRace: true);

    /// <summary>In place of the last one.</summary>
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
