namespace Felthaven.Game.Clubs.Chat;

/// <summary>What the members of the player's club have written lately, also before this run.</summary>
public sealed class GlobalChattingManager : MenuModel<GlobalChattingManager>
{
    /// <summary>The newest lines; older ones are forgotten.</summary>
    public const int Most = 50;

    const string Saved = "ChatMessageSave_", SavedCount = $"{Saved}count", SavedAccount = $"{Saved}account", SavedClub = $"{Saved}club";

    readonly List<GuildChatMessageStruct> chatMessage = [];

    /// <summary>Whose the lines are.</summary>
    (long Account, int Club) owner;

    public GlobalChattingManager() => LoadMessageList();

    /// <summary>The oldest first.</summary>
    public IReadOnlyList<GuildChatMessageStruct> Lines => chatMessage;

    /// <summary>All that was written so far is here. Until the server has told it a new line would leave a gap before it.</summary>
    public bool IsCurrent { get; set; }

    static (long Account, int Club) Player => (NetData.Instant.AccountProfile.account.serialID, NetData.Instant.AccountProfile.account.guildSerial);

    /// <summary>Asks the server for what was written meanwhile. Whoever has changed the club begins anew.</summary>
    public void AskForNews()
    {
        if (owner != Player) DeleteMessageList();
        IsCurrent = false;
        NetworkSession.Instant.On_rq_guild_chat_list(chatMessage.Count == 0 ? 0 : chatMessage[^1].chatSerial);
    }

    /// <summary>The player may have another club now, or none.</summary>
    public void CheckClub()
    {
        if (owner != Player) AskForNews();
    }

    /// <summary>A page of older lines.</summary>
    public void CollectMessageList(rs_guild_chat_list page)
    {
        for (int i = 0; i < page.chatSerial.Count; i++)
            Add(new(page.chatSerial[i], page.profile[i], page.nickname[i], page.level[i], Texts.Told(page.message[i]), ServerTime.In(-page.elapseTime[i])));
    }

    /// <summary>All pages have come.</summary>
    public void SortMessageList()
    {
        IsCurrent = true;
        chatMessage.Sort(static (one, other) => one.chatSerial.CompareTo(other.chatSerial));
        if (chatMessage.Count > Most) chatMessage.RemoveRange(0, chatMessage.Count - Most);
    }

    /// <summary>False for one that is there already, or comes with the others.</summary>
    public bool AddMessageList(GuildChatMessageStruct line)
    {
        if (!IsCurrent || !Add(line)) return false;
        if (chatMessage.Count > Most) chatMessage.RemoveAt(0);
        return true;
    }

    /// <summary>For the next run.</summary>
    public void SaveMessageListAll()
    {
        if (chatMessage.Count == 0) return;
        PrefsX.SetLong(SavedAccount, owner.Account);
        PrefsX.SetInt(SavedClub, owner.Club);
        for (int i = 0; i < chatMessage.Count; i++)
        {
            GuildChatMessageStruct line = chatMessage[i];
            PrefsX.SetLong($"{Saved}serial_{i}", line.chatSerial);
            PrefsX.SetString($"{Saved}nickName_{i}", line.nickName);
            PrefsX.SetString($"{Saved}profileURL_{i}", line.profileURL);
            PrefsX.SetInt($"{Saved}level_{i}", line.level);
            PrefsX.SetString($"{Saved}msg_{i}", line.msg);
            PrefsX.SetLong($"{Saved}time_{i}", line.time.Ticks);
        }

        PrefsX.SetInt(SavedCount, chatMessage.Count);
    }

    /// <summary>Nothing remains, neither here nor on the disk.</summary>
    public void DeleteMessageList()
    {
        owner = Player;
        chatMessage.Clear();
        for (int i = PrefsX.GetInt(SavedCount) - 1; i >= 0; i--)
        {
            foreach (string number in new[] { "serial", "time" }) PrefsX.DeleteLong($"{Saved}{number}_{i}");
            foreach (string part in new[] { "nickName", "profileURL", "level", "msg" }) PrefsX.DeleteKey($"{Saved}{part}_{i}");
        }

        PrefsX.DeleteKey(SavedCount);
    }

    void LoadMessageList()
    {
        owner = (PrefsX.GetLong(SavedAccount), PrefsX.GetInt(SavedClub));
        for (int i = 0; i < PrefsX.GetInt(SavedCount); i++)
        {
            if (PrefsX.GetLong($"{Saved}serial_{i}") is not (not 0 and var serial)) continue;
            chatMessage.Add(new(
                serial, PrefsX.GetString($"{Saved}profileURL_{i}"), PrefsX.GetString($"{Saved}nickName_{i}", "NoName"), PrefsX.GetInt($"{Saved}level_{i}", 1),
                PrefsX.GetString($"{Saved}msg_{i}"), new DateTime(PrefsX.GetLong($"{Saved}time_{i}"))));
        }
    }

    bool Add(GuildChatMessageStruct line)
    {
        if (chatMessage.Exists(known => known.chatSerial == line.chatSerial)) return false;
        chatMessage.Add(line);
        return true;
    }
}
