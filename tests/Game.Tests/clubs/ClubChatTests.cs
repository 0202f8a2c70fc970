/*
 * Checks the club's chat from the typed line to the stored history. ChatFilter cleans the text,
 * while GlobalChattingManager keeps lines by serial, saves them and asks the server for newer
 * ones. Enter puts the player into a club and ends the first question, Hear delivers pages and
 * live lines, and a save followed by AskForNews shows what was remembered.
 */
using Felthaven.Game.Tests.State;

namespace Felthaven.Game.Tests.Clubs;

public sealed class ClubChatTests : StateTest
{
    const string WordList = "Table/ChatFilter_English.txt";

    static GlobalChattingManager Chat => GlobalChattingManager.Instant;

    /// <summary>
    /// Offensive words are matched in any case and inside longer words, with a star for each
    /// letter. Tags are taken out in one pass: removing [-] from the last text leaves [FF0000],
    /// which stays although it now looks like a tag.
    /// </summary>
    [Theory]
    [InlineData("  hello   big world ", "hello big world")]
    [InlineData("BAD badminton Bad", "*** ***minton ***")]
    [InlineData("[b]hi[/b] [FF0000]red[-]", "hi red")]
    [InlineData("[url=http://x.y]here[/url]", "http://x.y]here")]
    [InlineData("[FF[-]0000]x", "[FF0000]x")]
    public void Chat_lines_lose_surplus_spaces_tags_and_offensive_words(string typed, string sent)
    {
        // Until there is a word list, the text comes back as typed, even with its spaces and tags.
        Assert.Equal(typed, ChatFilter.FilteringMessage(typed));
        // The file's last line is empty, and mustn't match every text.
        AddResource(WordList, "bad\r\n");
        Assert.Equal(sent, ChatFilter.FilteringMessage(typed));
    }

    [Fact]
    public void The_newest_fifty_lines_survive_a_restart_and_only_newer_ones_are_asked_for()
    {
        Enter(club: 7);
        // The pages hold 60 and 20 to 59, then 5 and 1 to 19. Serial 5 comes twice, so there are
        // 60 different lines, and 11 to 60 remain.
        Hear(Page(60, 20, 40), Page(5, 1, 19), new rs_guild_chat_list_end());
        Assert.Equal(Enumerable.Range(11, 50).Select(static serial => (long)serial), Serials());
        Chat.SaveMessageListAll();
        // Drops what the models hold, so the lines after this come from the store.
        MenuModels.Forget();
        Chat.AskForNews();
        Run(0.02);
        Assert.Equal(60, Request<rq_guild_chat_list>().chatSerial);
        Assert.Equal(50, Serials().Length);
        // Line 70 comes before the answer, when lines before it may still be missing, so it isn't added.
        Hear(Live(70), new rs_guild_chat_list_end(), Live(71), Live(71));
        Assert.Equal([59, 60, 71], Serials()[^3..]);
    }

    [Fact]
    public void A_clubs_chat_is_deleted_when_the_player_changes_the_club_or_the_server_or_another_player_signs_in()
    {
        foreach (Action change in new Action[] { static () => Account.guildSerial = 8, () => SignIn(Other), ChangeServer })
        {
            Enter(club: 7);
            Hear(Page(1, 1, 10), new rs_guild_chat_list_end());
            Chat.SaveMessageListAll();
            change();
            Chat.AskForNews();
            Run(0.02);
            Assert.Equal(0, Request<rq_guild_chat_list>().chatSerial);
            Assert.Empty(Chat.Lines);
            // The lines have to leave the store too, not just the list in memory.
            Assert.False(PrefsX.HasKey("ChatMessageSave_serial_9_highBits"));
        }
    }

    static long[] Serials() => [.. Chat.Lines.Select(static line => line.chatSerial)];

    static rs_send_chat Live(long serial) =>
        new() { chatType = 4, chatIndex = 6, intArgs = [1], strArgs = ["", "Ben", "Hello"], chatSerial = serial };

    /// <summary>A page of earlier lines, which needn't be in order.</summary>
    static rs_guild_chat_list Page(int first, int from, int count)
    {
        List<long> serials = [first, .. Enumerable.Range(from, count).Select(static serial => (long)serial)];
        List<string> texts = [.. serials.Select(static serial => $"Line {serial}")];
        return new()
        {
            chatSerial = serials,
            nickname = texts,
            profile = texts,
            message = texts,
            level = [.. serials.Select(static _ => 1)],
            elapseTime = serials,
        };
    }

    void Enter(int club)
    {
        Account.guildSerial = club;
        Chat.AskForNews();
        Hear(new rs_guild_chat_list_end());
    }
}
