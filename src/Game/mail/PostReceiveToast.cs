namespace Felthaven.Game.Mail;

/// <summary>A text that floats up and names a gift from a mail. Several may be visible at once.</summary>
public sealed class PostReceiveToast : FloatingToast
{
    public PostReceiveToast(string text) : base(fadeIn: 0.25f, stay: 0.5f, leave: 1f) => Children = [new Notice(text)];

    protected override void End() => Object.Parent!.Destroy();
}
