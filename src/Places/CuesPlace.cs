/*
 * Shows the belongings of a player with many goods, and for comparison those of a new one. Visit
 * gives the goods at login, asks the server to put the best cue in use, and opens the menu half a
 * second later. The new player skips all this and goes straight to the menu.
 */
namespace Felthaven.Game.Places;

/// <summary>The cues and other belongings of a player after some weeks.</summary>
static class CuesPlace
{
    /// <summary>
    /// Has to be among the goods, because First throws if the player owns no cue with this index.
    /// </summary>
    const int Best = 1501;

    static readonly string[] goods =
    [
        "cue all 1501 4", "cue all 1401 4", "cue all 1402 3", "cue all 1302 3", "cue all 1105 3", "cue all 1307 2 5",
        "piece all 5401 40", "piece all 5403 26", "piece all 5303 20", "piece all 5304 13", "piece all 5306 4",
        "character all 3405 9 0", "character all 3401 7 0", "character all 3403 6 0", "team all 3405 3401 3403",
        "material all 2000 12", "material all 2001 3", "material all 2100 1", "pack all 100010", "pack all 100020",
    ];

    [Place("cues", "everything that a player owns: cues, pieces of cues, messages, materials", HasServer = true)]
    public static SceneObject Cues() => Visit(ReferenceManager.ShowMyEquipmentMenu);

    /// <summary>
    /// Avoids Visit, which would look for the best cue among cues that this player wasn't given.
    /// </summary>
    [Place("cues-one", "the cues of a new player, who has only one", HasServer = true)]
    public static SceneObject OneCue() => Arrival.Begin(new Arrival { Nickname = "Mika", Then = ReferenceManager.ShowMyEquipmentMenu });

    [Place("cue", "the card of one cue", HasServer = true)]
    public static SceneObject Cue() => Visit(static () =>
    {
        ReferenceManager.ShowMyEquipmentMenu();
        ReferenceManager.ShowCueDetaiFromCueData(CueModel.MyCueData.Values.First(static cue => cue.Index == Best));
    });

    /// <summary>
    /// Both values are set before the menu opens, so that it starts with the messages.
    /// </summary>
    [Place("message-packs", "the messages that a player can send in a match", HasServer = true)]
    public static SceneObject Messages() => Visit(static () =>
    {
        UIDefine.isEquipmentDetailFlow = true;
        UIDefine.EquipmentDetailFlow = UIDefine.EquipmentDetailFlowType.Equipment_Emoji;
        ReferenceManager.ShowMyEquipmentMenu();
    });

    static SceneObject Visit(Action menu) => Arrival.Begin(new Arrival
    {
        Nickname = "Mika",
        Commands = goods,
        Then = () =>
        {
            // The request wants the Serial of the player's own cue, while Index names the kind of
            // cue; hence the search by Index first.
            NetworkSession.Instant.On_rq_cue_change(CueModel.MyCueData.Values.First(static cue => cue.Index == Best).Serial);
            // By then the server has confirmed the change of cue.
            UIControllerManager.Instant!.CallLater(menu, 0.5f);
        },
    });
}
