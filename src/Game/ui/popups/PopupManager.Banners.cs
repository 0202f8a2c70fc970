namespace Felthaven.Game.Ui.Popups;

/// <summary>Banners come whatever else is shown.</summary>
public sealed partial class PopupManager
{
    const string RaceBegins = "22000394";
    const string ClubBattleBegins = "22000699";

    AnnouncementPopup? battleEventAnnouncementPopup;

    /// <summary>New mail.</summary>
    public NewPostPopup? AddNewPostPopup() => Create<NewPostPopup>("NewPostPopup");

    /// <summary>Several may run across the screen at the same time.</summary>
    public AnnouncementPopup? AddAnnouncementMsg(string announcementText)
    {
        AnnouncementPopup? banner = Create<AnnouncementPopup>("AnnouncementPopup");
        banner?.SetText(announcementText);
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
        return battleEventAnnouncementPopup;
    }
}
