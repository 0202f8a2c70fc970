namespace Felthaven.Game.Hud.Players;

/// <summary>What the player says appears in place of his panel, for a moment.</summary>
public sealed partial class PlayerUI
{
    const string ChatSound = "POOL_MSG_ALARM";

    internal SceneObject ChatMsg { get; set; } = null!;
    internal Picture ChatIcon { get; set; } = null!;
    internal Label ChatText { get; set; } = null!;

    /// <summary>One of the messages that can be bought; an unknown one says nothing.</summary>
    public void ShowChatMsg(int msgIndex)
    {
        if (TableUtil.Find<BS_MESSAGETABLE>(msgIndex) is not { } message) return;
        ChatIcon.Texture = AssetFiles.Instant.LoadAsset<Texture>(message.message_IconFile);
        ShowChatMsg(Texts.Get(msgIndex));
        ProfileRoot.On = false;
        JukeBox.Instant.Play(ChatSound, false);
    }

    public void ShowChatMsg(string msg)
    {
        ChatMsg.On = true;
        ChatText.Text = msg;
        ChatMsg.RestartTweens();
    }

    internal void OnChatMsgFinish()
    {
        ProfileRoot.On = true;
        ChatMsg.On = false;
    }
}
