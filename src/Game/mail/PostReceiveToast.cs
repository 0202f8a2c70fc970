namespace Felthaven.Game.Mail;

/// <summary>What a mail has brought. Several may be on their way at once.</summary>
public sealed class PostReceiveToast : FloatingToast
{
    public PostReceiveToast(string text) : base(fadeIn: 0.25f, stay: 0.5f, leave: 1f) => Children = [new Notice(text)];

    protected override void End() => Object.Parent!.Destroy();
}
