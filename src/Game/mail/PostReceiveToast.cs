namespace Felthaven.Game.Mail;

/// <summary>What a mail has brought. Several may be on their way at once.</summary>
public sealed class PostReceiveToast : FloatingToast
{
    public PostReceiveToast(string text) : base(fadeIn: 0.25f, stay: 0.5f, leave: 1f)
    {
        Label words = new(text, Letters.Number.OnChalk()) { At = new(0f, 3f) };
        Children = [new Slab(Planes.Notice, words.Width + 56, 56), words];
    }

    protected override void End() => Object.Parent!.Destroy();
}
