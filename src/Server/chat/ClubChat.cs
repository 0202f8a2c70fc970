using Felthaven.Server.Clubs;
using Felthaven.Server.Friends;
using Felthaven.Server.Profile;

namespace Felthaven.Server.Chat;

/// <summary>What the members of a club have written lately; kept under the club's serial.</summary>
[StorageName("ClubChat")]
public sealed class ClubChat : Entity
{
    const int Done = 0, NoClub = 1, TooFast = 2;

    /// <summary>Lines that are kept: as many as a client shows.</summary>
    const int Most = 50;

    /// <summary>Lines that fit into one message even if all are long.</summary>
    const int OnePage = 20;

    const int LongestLine = 200;

    /// <summary>Lines that a player may write without a pause.</summary>
    const int InARow = 10;

    /// <summary>As long as it takes to write a short line, so that nobody who tells a story has to wait.</summary>
    static readonly TimeSpan pause = TimeSpan.FromSeconds(2);

    /// <summary>The oldest first.</summary>
    public List<ChatLine> Lines { get; set; } = [];

    [Answers]
    public static void Write(RequestContext context, rq_guild_chat asked)
    {
        Player player = context.Player;
        if (player.Club is not { } club) throw new RefusedException(new rs_guild_chat { result = NoClub });
        Membership membership = player.Get<Membership>();
        membership.WroteUntil = RateLimit.Count(membership.WroteUntil, context.Now, pause, InARow)
            ?? throw new RefusedException(new rs_guild_chat { result = TooFast });
        ClubChat chat = context.Get<ClubChat>(club.Serial);
        context.Answer(new rs_guild_chat { result = Done });
        if (Clean(asked.message) is not { Length: > 0 } text) return;
        bool isFirst = chat.Lines.All(line => line.Player != player.Serial);
        chat.Say(club, player.Serial, text);
        ChattyMembers.Listen(club, isFirst);
    }

    /// <summary>Sends the lines that the client doesn't have yet. Without a club, the answer has it delete those that it has.</summary>
    [Answers]
    public static void List(RequestContext context, rq_guild_chat_list asked)
    {
        if (context.Player.Club is not { } club) throw new RefusedException(new rs_guild_chat_list_end { result = NoClub });
        int page = 0;
        // Lines of players who have deleted their accounts aren't shown.
        var news = context.Get<ClubChat>(club.Serial).Lines
            .Where(line => line.Serial > asked.chatSerial && FriendBook.Exists(context, line.Player));
        foreach (ChatLine[] lines in news.Chunk(OnePage)) context.Answer(Page(context, page++, lines));
        context.Answer(new rs_guild_chat_list_end { result = Done });
    }

    [Command("has another member of a player's club write something")]
    public static void ClubSays(RequestContext context, Player player, string text)
    {
        Club club = player.Club ?? throw new FormatException("The player is in no club.");
        long[] others = [.. club.Members.Select(static member => member.Player).Where(member => member != player.Serial)];
        if (others.Length == 0) throw new FormatException("The club has no other member.");
        ClubChat chat = context.Get<ClubChat>(club.Serial);
        chat.Say(club, others[chat.Lines.Count % others.Length], text);
    }

    /// <summary>Adds a line and sends it to all members who are connected, the writer included.</summary>
    internal void Say(Club club, long writer, string text)
    {
        ChatLine line = new(Context.NewSerial(), writer, text, Context.Seconds);
        Lines.Add(line);
        if (Lines.Count > Most) Lines.RemoveAt(0);
        rs_user_info who = PlayerInfo.Of(Context, writer);
        foreach (ClubMember member in club.Members)
            Context.Send(member.Player, new rs_send_chat
            {
                chatType = 4,
                chatIndex = 6,
                intArgs = [who.lv],
                strArgs = [who.profile, who.nickname, text],
                chatSerial = line.Serial,
            });
    }

    /// <summary>Removes control characters, line breaks among them, and cuts a text that is too long.</summary>
    static string Clean(string text)
    {
        string line = string.Concat(text.Where(static letter => !char.IsControl(letter))).Trim();
        if (line.Length <= LongestLine) return line;
        return line[..(char.IsHighSurrogate(line[LongestLine - 1]) ? LongestLine - 1 : LongestLine)];
    }

    static rs_guild_chat_list Page(RequestContext context, int number, ChatLine[] lines)
    {
        rs_guild_chat_list page = new() { pageIndex = number };
        foreach (ChatLine line in lines)
        {
            rs_user_info who = PlayerInfo.Of(context, line.Player);
            page.chatSerial.Add(line.Serial);
            page.nickname.Add(who.nickname);
            page.profile.Add(who.profile);
            page.message.Add(line.Text);
            page.level.Add(who.lv);
            page.elapseTime.Add(context.Seconds - line.When);
        }

        return page;
    }
}
