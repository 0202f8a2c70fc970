namespace Felthaven.Game.State;

/// <summary>What waits for the player in the lobby.</summary>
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

    /// <summary>A number of mails has arrived that the lobby doesn't show yet.</summary>
    public bool isCheckPost { get; set; }

    /// <summary>The lobby opens the shop of chat sentences when it comes next.</summary>
    public bool QueueChatPackShop { get; set; }

    /// <summary>Parts of the lobby that the server has closed.</summary>
    public bool[] LobbyBlock { get; } = new bool[5];

    /// <summary>Nobody can be named as the friend who brought the player here.</summary>
    public bool DisableInviteNickname { get; set; } = true;

    /// <summary>From the link that led the player here; waits to be told to the server.</summary>
    public string linkKeyValue { get; set; } = "";

    public rs_announce_data? queuedAnnounceData { get; set; }
    public List<string> queuedGlobalAnnounceDataTexts { get; } = [];
    public List<string> queuedLocalAnnounceDataTexts { get; } = [];
    public bool queuedGlobalAnnounceDataExists { get; set; }
    public bool queuedLocalAnnounceDataExists { get; set; }
    public int queuedAnnouncePlayedMessagesCount { get; set; }
    public int queuedAnnounceTotalPlayCount { get; set; }
}
