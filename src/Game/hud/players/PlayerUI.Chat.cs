namespace Felthaven.Game.Hud.Players;

/// <summary>Shows a player's chat message in place of the panel, for a moment.</summary>
public sealed partial class PlayerUI
{
    const string ChatSound = "POOL_MSG_ALARM";

    internal SceneObject ChatMsg { get; set; } = null!;
    internal Picture ChatIcon { get; set; } = null!;
    internal Label ChatText { get; set; } = null!;

    /// <summary>Shows one of the ready-made messages. An unknown number shows nothing.</summary>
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
