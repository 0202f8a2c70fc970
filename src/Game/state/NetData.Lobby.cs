namespace Felthaven.Game.State;

/// <summary>News and offers that wait for the player in the lobby.</summary>
public sealed partial class NetData
{
    /// <summary>Unread mails.</summary>
    public int PostCount
    {
        get;
        set
        {
            field = value;
            ReferenceManager.ReceivedPostCountUpdate();
            isCheckPost = true;
        }
    }

    /// <summary>Whether <see cref="PostCount"/> has been set.</summary>
    public bool isCheckPost { get; set; }

    /// <summary>Whether the player wants to visit the shop for chat sentences after the match.</summary>
    public bool QueueChatPackShop { get; set; }

    /// <summary>Parts of the lobby that the server has closed.</summary>
    public bool[] LobbyBlock { get; } = new bool[5];

    /// <summary>Whether new players can't enter the friend who invited them.</summary>
    public bool DisableInviteNickname { get; set; } = true;

    /// <summary>Key from the link by which the player came to the game; empty once the server has it.</summary>
    public string linkKeyValue { get; set; } = "";

    public rs_announce_data? queuedAnnounceData { get; set; }
    public List<string> queuedGlobalAnnounceDataTexts { get; } = [];
    public List<string> queuedLocalAnnounceDataTexts { get; } = [];
    public bool queuedGlobalAnnounceDataExists { get; set; }
    public bool queuedLocalAnnounceDataExists { get; set; }
    public int queuedAnnouncePlayedMessagesCount { get; set; }
    public int queuedAnnounceTotalPlayCount { get; set; }
}
