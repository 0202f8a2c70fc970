using Felthaven.Core.Data;
using Felthaven.Server.Accounts;
using Felthaven.Server.World;

namespace Felthaven.Server.Profile;

/// <summary>Every player has a name, and nobody else has the same.</summary>
static class Names
{
    const int Done = 1;
    const int Taken = 2;
    const int WrongLength = 3;
    const int WrongLetters = 4;
    const int Blocked = 5;
    const int Shortest = 2;
    const int Longest = 16;

    [Answers]
    public static void Choose(RequestContext context, rq_create_nickname asked)
    {
        string name = asked.nickName.Trim();
        int result = Judge(context, name);
        if (result == Done) Give(context.Player, name);
        context.Answer(new rs_create_nickname { result = result, nickName = name });
    }

    [Command("gives a player another nickname; the game shows it after the next login")]
    public static void Nickname(RequestContext context, Player player, string name)
    {
        if (Find(context, name) is { } other && other.Serial != player.Serial)
            throw new FormatException($"There is a player \"{name}\" already.");
        Give(player, name);
    }

    /// <summary>The player with this name, real or made up; upper and lower case are the same.</summary>
    public static Player? Find(RequestContext context, string name) =>
        context.Find<Account>(MarkOf(name)) ?? FindGuest(context, name)
        ?? (Bot.Find(name) is { } bot ? context.PlayerOf(bot.Serial) : null);

    /// <summary>Finds a guest by a name like "Guest12", unless the player has chosen another one since.</summary>
    static Player? FindGuest(RequestContext context, string name) =>
        GuestName.Find(name) is { } serial && context.PlayerOf(serial) is var player && GuestName.IsMadeUp(player.Account.Name)
            ? player
            : null;

    static void Give(Player player, string name)
    {
        Account account = player.Account;
        account.Unmark(MarkOf(account.Name));
        account.Name = name;
        account.Mark(MarkOf(name));
    }

    static int Judge(RequestContext context, string name)
    {
        if (name.Length is < Shortest or > Longest) return WrongLength;
        // Commands take digits for a player's number, and "all" for everybody.
        if (NicknameLetters.ContainsWrongChar(name) || NicknameLetters.IsDigit(name)) return WrongLetters;
        if (name.Equals(CommandArguments.Everybody, StringComparison.OrdinalIgnoreCase)) return Taken;
        if (context.Data.BlockedWords.Holds(name)) return Blocked;
        // Otherwise a player could pose as a guest.
        if (GuestName.Find(name) != null) return Taken;
        return Find(context, name) is { } other && other.Serial != context.Player.Serial ? Taken : Done;
    }

    static string MarkOf(string name) => "name " + name.ToUpperInvariant();
}
