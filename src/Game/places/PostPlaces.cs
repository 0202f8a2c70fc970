using Felthaven.Game.Shots.Posts;

namespace Felthaven.Game.Places;

/// <summary>Menus for posting videos of shots. The game has others, so they are only made here.</summary>
static class PostPlaces
{
    [Place("shot-posts", "saved shots, for players who post videos of them", HasServer = true)]
    public static SceneObject Posts() => Open(ReferenceManager.ShowShotClipMenuPopup);

    static SceneObject Open(Action menu)
    {
        ResourceManager.Instant.AddPreloadData($"{MenuList.Places}PopupMenu/MyShotClipMenu");
        return Arrival.Begin(new Arrival
        {
            Nickname = "Mika",
            Orders = ["fill all"],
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

/// <summary>Tells the menu what the server says; the game itself keeps that for its own menus.</summary>
sealed partial class ClipInfoCrier : Component
{
    protected override void OnCreated() => Listen();

    protected override void OnDestroyed() => StopListening();

    [Hears] void OnInfo(rs_shot_clip_info message) => ReferenceManager.ReceiveShotClipInfo();
}
