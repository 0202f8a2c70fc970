/*
 * Opens the mailbox and the profile views on a server of the place's own. Each place gives Arrival
 * a nickname, the commands that fill the server where it needs any, and the menu to open. The
 * profile pop-up also has to learn whose profile to show, which OpenProfile arranges.
 */
namespace Felthaven.Game.Places;

/// <summary>Mails, what is in them, and who has sent them.</summary>
static class MailPlaces
{
    /// <summary>
    /// Shared by both views of the player's own profile, so that they show the same results.
    /// </summary>
    static readonly string[] games = ["games all 0 142 95", "games all 2 17 26", "games all 4 5 5", "games all 5 1 7"];

    [Place("mail", "the player's mails: some from other players, one with a box", HasServer = true)]
    public static SceneObject Mail() => Arrival.Begin(new Arrival
    {
        Nickname = "Mika",
        Commands =
        [
            "fill all", "endmail all", "coupon all 181001", "mail all money 5 3", "mail all money 2 20",
            "mail all cuepiece 5302 4", "present all 200 HazelWren", "present all 500 VelvetOtter",
        ],
        Then = ReferenceManager.ShowReceivePostMenu,
    });

    [Place("profile", "another player's profile", HasServer = true)]
    public static SceneObject Profile() => Arrival.Begin(new Arrival { Nickname = "Mika", Then = static () => OpenProfile(26) });

    /// <summary>
    /// The serial is read inside the lambda, when the action runs, because it isn't known while the
    /// scene is being built.
    /// </summary>
    [Place("profile-own", "the player's own profile, as other players see it", HasServer = true)]
    public static SceneObject OwnProfile() =>
        Arrival.Begin(new Arrival
        {
            Nickname = "Mika",
            Commands = ["fill all", .. games],
            Then = static () => OpenProfile(NetData.Instant.GetMySerialID()),
        });

    [Place("my-profile", "the player's own profile with all results", HasServer = true)]
    public static SceneObject MyProfile() =>
        Arrival.Begin(new Arrival { Nickname = "Mika", Commands = ["fill all", .. games], Then = ReferenceManager.ShowProfileMenu });

    /// <summary>Opens a profile as if the player had pressed somebody's picture.</summary>
    static void OpenProfile(long player)
    {
        // The pop-up takes no argument, so the player's ID travels in Button.Current. It is set
        // before the call and cleared after it, so that no later code mistakes it for a real
        // press.
        Button.Current = new UIButtonX { ID = player };
        ReferenceManager.ShowProfilePopup();
        Button.Current = null;
    }
}
