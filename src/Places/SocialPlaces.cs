/*
 * Builds places for menus that need a social network or a phone. Open puts a made-up network in
 * place, preloads the menu's resource, and arrives with a filled server and friends before it
 * shows the menu. Links and GamesService also replace the stage's host with a made-up phone.
 * GamesService needs no arrival, so it builds its own interface.
 */
namespace Felthaven.Game.Places;

/// <summary>
/// Menus that no player finds on a desktop. Most need a social network, or a phone's ways to share; a made-up network stands in.
/// </summary>
static class SocialPlaces
{
    [Place("invite-friends", "inviting friends of a social network who don't play yet", HasServer = true)]
    public static SceneObject Invite() =>
        Open("FullScreenMenu/AddFriendMenu", static () => UIControllerManager.Find<AddFriendMenuController>()!.ShowView());

    [Place(
        "gifts-network",
        "presents for friends in a social network, before the player signs in there; the server accepts no such login",
        HasServer = true)]
    public static SceneObject Gifts()
    {
        SceneObject place = Open("PopupMenu/ShareLinkPopup", ReferenceManager.ShowSendPostMenu);
        // Must follow Open, which sets the made-up network; an earlier logout would go to whatever
        // network was there before.
        FacebookPlatform.Instant.Logout();
        return place;
    }

    [Place("invite-links", "links that invite friends into the game; the console names the address", HasServer = true)]
    public static SceneObject Links()
    {
        // Replaced before Open, so that the popup finds a phone to share with when it is shown.
        Stage.Host = new MadeUpPhone();
        return Open("PopupMenu/ShareLinkPopup", static () =>
        {
            // Runs before the popup is shown, so that the server already knows of the invited
            // friends when the popup opens.
            ServerAccess.Current!.RunCommand("brought all 3");
            ReferenceManager.ShowShareLinkPopup();
        });
    }

    [Place("tell-of-win", "telling friends about a won match", HasServer = true)]
    public static SceneObject TellOfWin() => Open("PopupMenu/BoastMenu", static () =>
    {
        // The menu takes its text from this shared model, so the model is filled first. The room's
        // name comes from the table data, and room 1102 has to exist there.
        ShareInfoModel.Instant.SetWinnerInfo(GameMode.Mode8Ball, Texts.Get(TableUtil.Find<BS_GAMETABLE>(1102)!.game_RoomName), 950);
        ReferenceManager.ShowBoastMenu(true);
    });

    [Place("promotion", "an advertisement for another game, after the last room", HasServer = true)]
    public static SceneObject Promotion() => Open("PopupMenu/CrossBannerPopup", static () =>
    {
        PlayerSetting server = PlayerSetting.Instant;
        // The place's own server also delivers the pictures, so the address is put together from
        // its current host and port.
        string pictures = $"http://{server.GetServerIp()}:{server.GetServerPort()}/pictures/";
        ServerAccess.Current!.RunCommand($"tell all rs_cross_promotion types=1 param1=0 param2=0 beginDate=0 endDate=0 remainTime=0 imgUrl={pictures}promotion.jpg storeUrl=https://felthaven.example/ metaData=darts");
        // The list opens at the last room, beside which the promoted game's card lies.
        RoomUtils.SetGameInfo(TableUtil.Rooms.GameTable9Ball[^1].index);
        // Waits half a second before opening the list, with the last 9-ball room already chosen
        // above. The call hangs on the lobby scene, which therefore has to exist by now.
        LobbyScene.Instant!.CallLater(
            static () => ReferenceManager.ShowRoomSelectionMenu(RoomSelectionType.Room9Ball, EnterType.MatchingMenu), 0.5f);
    });

    [Place("free-edition", "an advertisement for a free edition of the game", HasServer = true)]
    public static SceneObject FreeEdition() => Open("PopupMenu/CrossBannerPopup", ReferenceManager.ShowCrossBannerPopup);

    [Place("games-service", "buttons for a phone's achievements and leaderboards; the console names what would open")]
    public static SceneObject GamesService()
    {
        Stage.Host = new MadeUpPhone();
        InterfaceRoot root = InterfaceRoot.WithCamera("Games service");
        root.Children =
        [
            new Panel
            {
                Children = [new Slab(Planes.Ground, Screen.UnitsWide, Screen.UnitsHigh), new GuiGoogleControler { At = new(-68f, 0f) }],
            },
        ];
        return new SceneObject { Children = [root] };
    }

    /// <summary>
    /// The path is relative to MenuList.Places. The network and the preloaded menu are both set up
    /// before the arrival begins, because the callback that shows the menu depends on them.
    /// </summary>
    static SceneObject Open(string menu, Action show)
    {
        FacebookPlatform.Instant.Network = new MadeUpNetwork();
        ResourceManager.Instant.AddPreloadData(MenuList.Places + menu);
        return Arrival.Begin(new Arrival { Nickname = "Mika", Commands = ["fill all", "friends all 11"], Then = show });
    }
}
