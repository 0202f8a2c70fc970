namespace Felthaven.Game.Clubs.Chat;

/// <summary>The latest lines of the club's chat, which are also kept until the next run of the game.</summary>
public sealed class GlobalChattingManager : MenuModel<GlobalChattingManager>
{
    /// <summary>How many lines are kept; older ones are dropped.</summary>
    public const int Most = 50;

    const string Saved = "ChatMessageSave_", SavedCount = $"{Saved}count", SavedAccount = $"{Saved}account", SavedClub = $"{Saved}club",
        SavedServer = $"{Saved}server";

    readonly List<GuildChatMessageStruct> chatMessage = [];

    /// <summary>The account, the club and the server to which the lines belong.</summary>
    (long Account, int Club, string Server) owner;

    public GlobalChattingManager() => LoadMessageList();

    /// <summary>The oldest first.</summary>
    public IReadOnlyList<GuildChatMessageStruct> Lines => chatMessage;

    /// <summary>
    /// Whether the server has sent all earlier lines. Until then new ones aren't added, since the lines before them would be missing for
    /// good.
    /// </summary>
    public bool IsCurrent { get; set; }

    static (long Account, int Club, string Server) Player
    {
        get
        {
            ProfileAccount account = NetData.Instant.AccountProfile.account;
            return (account.serialID, account.guildSerial, PlayerSetting.Instant.NameEnd);
        }
    }

    /// <summary>
    /// Asks the server for the lines since the last stored one. If the stored ones belong to another club, account or server, they are
    /// deleted first.
    /// </summary>
    public void AskForNews()
    {
        if (owner != Player) DeleteMessageList();
        IsCurrent = false;
        NetworkSession.Instant.On_rq_guild_chat_list(chatMessage.Count == 0 ? 0 : chatMessage[^1].chatSerial);
    }

    /// <summary>Starts anew if the player is in another club now, or in none.</summary>
    public void CheckClub()
    {
        if (owner != Player) AskForNews();
    }

    /// <summary>Adds a page of earlier lines.</summary>
    public void CollectMessageList(rs_guild_chat_list page)
    {
        for (int i = 0; i < page.chatSerial.Count; i++)
            Add(new(
                page.chatSerial[i], page.profile[i], page.nickname[i], page.level[i],
                Texts.Translate(page.message[i]), ServerTime.In(-page.elapseTime[i])));
    }

    /// <summary>Called when all pages of earlier lines have arrived.</summary>
    public void SortMessageList()
    {
        IsCurrent = true;
        chatMessage.Sort(static (one, other) => one.chatSerial.CompareTo(other.chatSerial));
        if (chatMessage.Count > Most) chatMessage.RemoveRange(0, chatMessage.Count - Most);
    }

    /// <summary>Returns false for a line that is known already, or will come with the earlier ones.</summary>
    public bool AddMessageList(GuildChatMessageStruct line)
    {
        if (!IsCurrent || !Add(line)) return false;
        if (chatMessage.Count > Most) chatMessage.RemoveAt(0);
        return true;
    }

    /// <summary>Stores the lines for the next run of the game.</summary>
    public void SaveMessageListAll()
    {
        if (chatMessage.Count == 0) return;
        PrefsX.SetLong(SavedAccount, owner.Account);
        PrefsX.SetInt(SavedClub, owner.Club);
        PrefsX.SetString(SavedServer, owner.Server);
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

    /// <summary>Deletes the lines here and on the disk.</summary>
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
        owner = (PrefsX.GetLong(SavedAccount), PrefsX.GetInt(SavedClub), PrefsX.GetString(SavedServer));
        for (int i = 0; i < PrefsX.GetInt(SavedCount); i++)
        {
            if (PrefsX.GetLong($"{Saved}serial_{i}") is not (not 0 and var serial)) continue;
            chatMessage.Add(new(
                serial, PrefsX.GetString($"{Saved}profileURL_{i}"), PrefsX.GetString($"{Saved}nickName_{i}", "NoName"),
                PrefsX.GetInt($"{Saved}level_{i}", 1), PrefsX.GetString($"{Saved}msg_{i}"),
                new DateTime(PrefsX.GetLong($"{Saved}time_{i}"))));
        }
    }

    bool Add(GuildChatMessageStruct line)
    {
        if (chatMessage.Exists(known => known.chatSerial == line.chatSerial)) return false;
        chatMessage.Add(line);
        return true;
    }
}
