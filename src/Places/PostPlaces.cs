namespace Felthaven.Game.Places;

/// <summary>Menus for posting videos of shots. The game itself doesn't use them, so only these places create them.</summary>
static class PostPlaces
{
    [Place("shot-posts", "saved shots whose videos can be posted", HasServer = true)]
    public static SceneObject Posts() => Open(ReferenceManager.ShowShotClipMenuPopup);

    [Place("shot-post", "posting a video of a saved shot", HasServer = true)]
    public static SceneObject Post() => Open(static () => ReferenceManager.ShowShotClipSavePopup(MyShotClipMenuModel.Instant.metaData[0]));

    static SceneObject Open(Action menu)
    {
        foreach (string name in new[] { "MyShotClipMenu", "MyShotClipSavePopup" })
            ResourceManager.Instant.AddPreloadData($"{MenuList.Places}PopupMenu/{name}");
        return Arrival.Begin(new Arrival
        {
            Nickname = "Mika",
            Commands = ["fill all"],
            Then = () =>
            {
                ShotPlaces.KeepSome();
                PAM.ParseConfigText("MOVIE_FACEBOOK_SERVICE\t1");
                MyShotClipMenuModel model = MyShotClipMenuModel.Instant;
                model.shotClipConfigData = new() { hashTag = "#felthaven", rewardType = 2, rewardAmount = 20 };
                model.LoadMetaData();
                Stage.Add(new ClipInfoCrier { Name = "Clip info" });
                menu();
            },
        });
    }
}

/// <summary>Reports to the menu that the server has answered, which the game itself doesn't do.</summary>
sealed partial class ClipInfoCrier : Component
{
    protected override void OnCreated() => Listen();

    protected override void OnDestroyed() => StopListening();

    [Hears] void OnInfo(rs_shot_clip_info message) => ReferenceManager.ReceiveShotClipInfo();
}
