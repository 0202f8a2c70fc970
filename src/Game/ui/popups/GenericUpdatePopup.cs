namespace Felthaven.Game.Ui.Popups;

/// <summary>Asks for a newer version. A help button opens the makers' web page, if there is one.</summary>
public sealed class GenericUpdatePopup : GenericPopup
{
    public GenericUpdatePopup() =>
        Buttons.Children = [HelpButton = new IconButton("icon_help") { On = PAM.Instant.MakersPageURL != "", Clicked = OnClickHelpButton }];

    public IconButton HelpButton { get; }

    [Template("GUI/UI_Global/GenericUpdatePopup")]
    public static new SceneObject Build() => new GenericUpdatePopup();

    static void OnClickHelpButton() => Stage.Links.Open(PAM.Instant.MakersPageURL);
}
