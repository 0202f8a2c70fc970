namespace Felthaven.Game.Clubs.Chat;

/// <summary>Receives the chat of the player's club.</summary>
sealed partial class ChatAnswers : Answers
{
    const int ClubChat = 4, Line = 6;

    static GlobalChattingManager Chat => GlobalChattingManager.Instant;

    /// <summary>After each login, the lines that were written while the connection was lost are still missing.</summary>
    [Hears] void SignIn(rs_login message) => Chat.IsCurrent = false;

    [Hears]
    void Live(rs_send_chat message)
    {
        if (message is not { chatType: ClubChat, chatIndex: Line, intArgs.Count: > 0, strArgs.Count: > 2 }) return;
        GuildChatMessageStruct line = new(
            message.chatSerial, message.strArgs[0], message.strArgs[1], message.intArgs[0],
            Texts.Translate(message.strArgs[2]), ServerTime.Clock());
        if (Chat.AddMessageList(line)) ReferenceManager.ReceivedClubChatLine(line);
    }

    [Hears] void Earlier(rs_guild_chat_list message) => Chat.CollectMessageList(message);

    /// <summary>Called after the last page of earlier lines. A player who is no longer in the club loses the stored ones.</summary>
    [Hears]
    void All(rs_guild_chat_list_end message)
    {
        const int Done = 0, NoMember = 1, NotAllowed = 2;
        if (message.result == Done) Chat.SortMessageList();
        else if (message.result is NoMember or NotAllowed) Chat.DeleteMessageList();
        else return;
        ReferenceManager.ReceivedClubChatHistory();
    }
}
