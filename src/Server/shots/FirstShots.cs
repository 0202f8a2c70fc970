using System.Buffers.Binary;
using System.Collections.Concurrent;
using System.Text;
using System.Text.RegularExpressions;
using Felthaven.Server.Profile;
using Felthaven.Server.World;
using ICSharpCode.SharpZipLib.BZip2;

namespace Felthaven.Server.Shots;

/// <summary>
/// Shots of made-up players, so that there is something to watch from the first day on. Each file in the folder <c>first</c> holds what a
/// client sends to share a shot; the file's name tells the game, the player and the badges.
/// </summary>
static partial class FirstShots
{
    /// <summary>Between two shots of the same game.</summary>
    const int MinutesBetween = 80;

    static readonly (string Name, SharedGame Game, long Player, int Badges)[] all =
    [
        .. typeof(FirstShots).Assembly.GetManifestResourceNames()
            .Where(static name => name.EndsWith(".shot", StringComparison.Ordinal)).Order(StringComparer.Ordinal).Select(ReadName),
    ];

    /// <summary>
    /// Packed recordings by file, with the players' descriptions in them. Packing takes long, and clients may ask again and again.
    /// </summary>
    static readonly ConcurrentDictionary<string, (Dictionary<string, string> Players, byte[] Packed)> made = [];

    /// <summary>Has bots share every second of these shots, in each game one after the other. The next round gets the rest.</summary>
    public static void Begin(ShotRound round)
    {
        int[] shared = new int[Enum.GetValues<SharedGame>().Length];
        for (int i = round.Round % 2; i < all.Length; i += 2)
            Share(round, i, round.Began.AddMinutes(shared[(int)all[i].Game]++ * MinutesBetween));
    }

    /// <summary>Shares this many shots at once, as if one had been shared in each of the last minutes.</summary>
    public static void Share(ShotRound round, int amount)
    {
        for (int i = 0; i < amount; i++) Share(round, i % all.Length, round.Context.Now.AddMinutes(-i));
    }

    /// <summary>Returns a recording as clients expect it: the length of its text, then the text itself, packed.</summary>
    public static byte[] Read(RequestContext context, string recording)
    {
        if (made.TryGetValue(recording, out var last) && last.Players.All(player => player.Value == DescribeNow(context, player.Key)))
            return last.Packed;
        Dictionary<string, string> players = [];
        using Stream file = typeof(FirstShots).Assembly.GetManifestResourceStream(recording)!;
        file.Position = sizeof(int);
        using MemoryStream text = new(), packed = new();
        BZip2.Decompress(file, text, isStreamOwner: false);
        string recorded = Encoding.UTF8.GetString(text.ToArray());
        string current = Seated().Replace(recorded, player => players[player.Value] = DescribeNow(context, player.Value));
        byte[] content = Encoding.UTF8.GetBytes(current);
        packed.Write(new byte[sizeof(int)]);
        BZip2.Compress(new MemoryStream(content), packed, isStreamOwner: false, level: 9);
        byte[] whole = packed.ToArray();
        BinaryPrimitives.WriteInt32LittleEndian(whole, content.Length);
        made[recording] = (players, whole);
        return whole;
    }

    /// <summary>Describes a recorded player anew: league, level and picture have changed since the recording.</summary>
    static string DescribeNow(RequestContext context, string player)
    {
        if (Bot.Find(Seated().Match(player).Groups[1].Value) is not { } bot) return player;
        rs_user_info now = PlayerInfo.Of(context, bot.Serial);
        return $"""
            "nick_name":"{now.nickname}", "grade":"{now.grade}", "lv":"{now.lv}", "user_profile":"{now.profile}"
            """;
    }

    [GeneratedRegex("""
        "nick_name":"([^"]*)", "grade":"\d+", "lv":"\d+"
        """)]
    private static partial Regex Seated();

    static void Share(ShotRound round, int place, DateTime time)
    {
        (string name, SharedGame game, long player, int badges) = all[place];
        SharedShot shot = round.Context.Get<SharedShot>(round.Context.NewSerial());
        (shot.Player, shot.Game, shot.Badges, shot.Time, shot.Recording) = (player, game, badges, time, name);
        round.Add(shot);
    }

    static (string, SharedGame, long, int) ReadName(string name)
    {
        string[] parts = Path.GetFileNameWithoutExtension(name).Split(' ');
        return (name, Enum.Parse<SharedGame>(parts[0]), Bot.Find(parts[1])!.Serial, int.Parse(parts[2], CultureInfo.InvariantCulture));
    }
}
