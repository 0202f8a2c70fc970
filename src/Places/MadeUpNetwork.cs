/*
 * Answers the calls of a social network from memory, with no connection. Login and Logout only
 * switch a flag, and requests get ready-made answers. Each callback runs before the method
 * returns, so callers see the answer earlier than they would from a real network.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace Felthaven.Game.Places;

/// <summary>A social network of a dozen made-up people, to try the menus that need one.</summary>
sealed class MadeUpNetwork : SocialNetwork
{
    static readonly string[] names = ["Otto", "Ines", "Rosa", "Emil", "Tariq", "Lena", "Bruno", "Yuna", "Zola", "Paula", "Igor", "Nils"];

    bool isLoggedIn = true;

    public override bool IsThere => true;

    public override bool IsLoggedIn => isLoggedIn;

    public override bool MayPublish => true;

    public override (string Token, string User) Access => ("", "1");

    public override void Login(string permission, Action<SocialAnswer> then)
    {
        // Set before the callback, so that code in it already finds the player logged in.
        isLoggedIn = true;
        then(new SocialAnswer());
    }

    public override void Logout() => isLoggedIn = false;

    public override void Get(string path, Action<SocialAnswer> then)
    {
        // Ids count from 1, so Otto is "1" and Nils is "12". The path is ignored: each request
        // gets the same twelve people.
        JsonArray people =
        [
            .. names.Select(static (name, place) =>
                new JsonObject { ["id"] = (place + 1).ToString(CultureInfo.InvariantCulture), ["name"] = name }),
        ];
        then(new SocialAnswer { Data = new JsonObject { ["invitable_friends"] = new JsonObject { ["data"] = people } } });
    }

    public override void Post(string message, Action<SocialAnswer> then) => then(new SocialAnswer());

    public override void Ask(string friend, string message, Action<SocialAnswer> then) =>
        then(new SocialAnswer { Data = new JsonObject { ["to"] = friend } });
}
